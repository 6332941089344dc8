/*
 * Builds the form that records one meter reading, with an optional photo, and reports to its page
 * through callbacks. The record holds the typed degree and its date, which a watcher keeps in
 * step. The difference from the meter's last degree feeds both the check against a falling reading
 * and the question.
 */
import { watch } from 'vue'
import { textOf, type Unchecked } from '@/backend/response'
import { date, number, photos, readOnly, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { fourMegabytes } from '@/engines/form/uploads'
import { subtract } from '@/platform/figures'
import { moveToastToTop, successToast, toast } from '@/platform/notices'
import { saveReading, type Meter, type MeterType } from '../api'

interface Options {
  meter: Unchecked<Meter>
  meterType: MeterType
  /** The date of the previous reading on this page, or today. */
  editDate: string
  onDateChange: (day: string) => void
  /** Called with true while there is a draft that hasn't been sent. */
  onDraftChange: (isAny: boolean) => void
  /** Called at a submission. `rest` resolves when the reading is stored or has failed. */
  onSubmit: (rest: Promise<void>) => void
  onSaved: (degree: string) => void
  close: () => void
}

/** The form for the reading of a meter, with a photo. */
export const meterReading = ({
  meter,
  meterType,
  editDate,
  onDateChange,
  onDraftChange,
  onSubmit,
  onSaved,
  close,
}: Options) =>
  defineForm({
    initialValues: () => ({ meterDegree: '', editDate, readOn: '', photo: [] as StoredFile[] }),
    expires: ['photo'],
    setup(record, { reset }) {
      // A reading that couldn't be sent yesterday keeps yesterday's date.
      if (record.readOn) record.editDate = record.readOn
      // Starts from the option even when a draft brings its own `readOn`, so changing the degree
      // of such a draft dates it anew.
      let readingDate = editDate
      // `readOn` holds a date only while there is a degree; clearing the field empties it too, so
      // an empty draft doesn't carry an old day over.
      watch(
        () => record.meterDegree,
        degree => Object.assign(record, { editDate: readingDate, readOn: degree && readingDate }),
      )
      // With a last degree of 300, typing 320 gives 20, and typing 290 gives -10, which the last
      // check refuses.
      const used = () => subtract(record.meterDegree, meter.lastDegree)
      // A degree or a photo alone is enough for a draft. `immediate` reports the state at setup,
      // without waiting for a change.
      watch(() => Boolean(record.meterDegree || record.photo.length), onDraftChange, {
        immediate: true,
      })
      // Any type other than '1' is worded as electricity.
      const [resource, unit] = meterType === '1' ? ['水', '吨'] : ['电', '度']
      return {
        heading: '抄表',
        fields: () => [
          readOnly(
            [meter.buildName, meter.unitName, meter.roomNum].map(textOf).filter(Boolean).join(' '),
            `上次读数 ${textOf(meter.lastDegree) || '无'}`,
          ),
          number('meterDegree', '仪表读数', { placeholder: '请输入当前读数' }),
          photos('photo', '上传图片', {
            ...fourMegabytes,
            to: '/dev-api/smart-park-api/api/meterInfo/roomMeterEditPic',
            compress: true,
            cameraOnly: true,
            toEntry: ({ url, originalName }) => ({ url, name: originalName }),
            urlOf: ({ url }) => url,
            successText: '上传成功',
            errorText: '照片上传失败',
          }),
          date('editDate', '抄表日期', {
            // The picked day must go into `readingDate` too, or the next change of the degree
            // would put the earlier day back.
            onChange(selected) {
              readingDate = record.readOn = selected
              onDateChange(selected)
            },
          }),
        ],
        // `Number('')` is 0, so the second check catches only text that isn't a number and leaves
        // an empty field to the first.
        checks: () => [
          ['meterDegree', '请输入仪表读数'],
          [Number.isNaN(Number(record.meterDegree)), '请输入仪表读数', 'meterDegree'],
          [used() < 0, '本次读数不能小于上次读数', 'meterDegree'],
        ],
        // A getter, so that the usage is worked out from the degree at the moment the question is
        // read.
        get question() {
          return `距上次抄表后用${resource}共 ${used()} ${unit}`
        },
        onBackgroundSend: onSubmit,
        submitText: '确定',
        buttons: [
          {
            text: '取消',
            tap() {
              reset()
              close()
            },
          },
        ],
        // One code goes out as both `meterType` and `billType`. Without a photo, `meterPic` is
        // left out altogether.
        send: () =>
          saveReading({
            roomId: meter.roomId,
            roomNum: meter.roomNum,
            roomMeterId: meter.roomMeterId,
            meterType,
            meterNum: meter.meterNum,
            meterDegree: record.meterDegree,
            editDate: record.editDate,
            billType: meterType,
            ...(record.photo[0] && { meterPic: record.photo[0].url }),
          }),
        onSuccess() {
          void successToast('抄表成功！', 2000)
          moveToastToTop() // so that it doesn't cover the next meters
          onSaved(record.meterDegree)
        },
        onRefused: ({ msg }) => toast(`抄表失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
