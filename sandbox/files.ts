import type { Hono } from 'hono'
import { ok } from './responses'
import { siteSvg } from './scenes'

/** The upload endpoints. A feature can replace one with its own, as features add their routes first. */
const uploadPaths = [
  '/gcgl/api/file/upload',
  '/gcgl/api/file/uploadGcPicMarkSingle',
  '/gcgl/api/signUpload',
  '/gcgl/file/upload',
  '/dev-api/gcgl/file/upload',
  '/dev-api/gcgl/file/uploadWatermarkApp',
  '/dev-api/gcgl/file/uploadWatermarkOwnerApp',
  '/colligate/api/commonRequest/upload',
  '/dev-api/colligate/colligate/api/commonRequest/upload',
  '/dev-api/colligate/uploadFile/upload',
  '/dev-api/smart-park-api/api/meterInfo/roomMeterEditPic',
  '/dev-api/wx/file/upload',
  '/suggestion/api/file/upload',
  '/meet/api/file/upload',
  '/kq/api/leave/upload',
  '/kq/api/epidemic/upload',
  '/kq/api/personalBusiness/writeoff/upload',
]

/** Keeps uploads in memory and serves them again. Any name below /files/photos returns a generated picture. */
export function addFiles(app: Hono) {
  const files: File[] = []
  for (const path of uploadPaths)
    app.post(path, async c => {
      const uploaded = [...(await c.req.formData()).values()].find(
        value => typeof value !== 'string',
      )
      const file = (uploaded ?? new File([], 'empty')) as File
      const fileNumber = files.push(file)
      return ok({
        url: `/files/${fileNumber}/${encodeURIComponent(file.name)}`,
        name: `${fileNumber}-${file.name}`,
        originalName: file.name,
      })
    })
  app.get('/files/photos/:name', c =>
    c.body(siteSvg(c.req.param('name').replace(/\.\w+$/, '')), 200, {
      'Content-Type': 'image/svg+xml',
    }),
  )
  app.get('/files/:number/:name', async c => {
    const file = files[Number(c.req.param('number')) - 1]
    return file
      ? c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type })
      : c.notFound()
  })
}
