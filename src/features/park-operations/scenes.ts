/*
 * Builds a form that picks a village, collects rows of a description with a photo, and sends them
 * together as one JSON string. The village choices load during setup, and the first of them is
 * filled in both then and after a successful submission. `record` holds what the user entered, and
 * `send` reshapes it for the back-end.
 */
import { photos, select, rows, readOnly, text, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { commitVillageScence, initVillageList } from './api'
import { captionedPhotos } from './inspections/photos'

/** The URL that the back-end expects for a scene without a photo. */
const emptyImg = '/static/smart-park/emptyImg.png'

/**
 * `photo` is a list because the photo field edits lists, but only its first file is sent.
 */
interface Scene {
  imgDes: string
  photo: StoredFile[]
}

/** The form for current photos of a village, each with a description. */
export default defineForm({
  initialValues: () => ({
    villageId: undefined as number | undefined,
    scenes: [] as Scene[],
  }),
  expires: ['scenes.photo'],
  setup(record, { fill }) {
    const villages = choicesFrom(initVillageList, toChoices('id', 'name'))
    // Looked up at each call, as the list has no villages until `load` is done. It gives undefined
    // if there are none.
    const first = () => villages.list[0]?.value as number | undefined
    void villages.load().then(() => fill({ villageId: first() }))
    return {
      staysOpen: true,
      fields: () => [
        select('villageId', '小区名称', villages),
        rows('scenes', '园区实景图', {
          addButtons: { 添加图片: () => ({ imgDes: '', photo: [] }) },
          removable: true,
          question: '是否删除该行？',
          // A row that has a photo keeps its photo field even if the description is emptied, so
          // the photo stays within reach.
          fields: row => [
            text('imgDes', '图片描述'),
            // The description is printed on the photo, so it must be entered first.
            row.imgDes.trim() || row.photo.length
              ? photos('photo', '图片', {
                  ...captionedPhotos(row.imgDes),
                  question: '是否删除该图片',
                })
              : readOnly('图片', '请输入图片描述后上传图片'),
          ],
        }),
      ],
      checks: () => [
        ['villageId', '请选择小区'],
        ['scenes', '请上传图片'],
      ],
      // A row with the description 大门 and no photo becomes
      // `{"url":"/static/smart-park/emptyImg.png","imgDes":"大门"}`, as JSON drops the undefined
      // `name`.
      send: () =>
        commitVillageScence({
          villageId: record.villageId,
          fileObj: JSON.stringify(
            record.scenes.map(({ imgDes, photo: [photo] }) => ({
              url: photo?.url ?? emptyImg,
              imgDes,
              name: photo?.name,
            })),
          ),
          villageName: villages.list.find(({ value }) => value === record.villageId)?.text ?? '',
        }),
      // The form stays open, so it has to be emptied here for the next village.
      onSuccess() {
        void successToast('提交成功！', 2000)
        fill({ villageId: first(), scenes: [] })
      },
      onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
    }
  },
})
