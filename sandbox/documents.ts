import { existing } from './responses'
import type { Application } from './world'

const hex = (text: string) =>
  [...text].map(letter => letter.codePointAt(0)!.toString(16).padStart(4, '0')).join('')
const line = (text: string, size: number, x: number, y: number) =>
  `BT /F1 ${size} Tf ${x} ${y} Td <${hex(text)}> Tj ET`

/** Creates an A4 PDF without an embedded Chinese font, like many real documents: the viewer has to provide one. */
function pdf(title: string, pages: string[][]) {
  const objects: string[] = []
  const add = (body: string) => objects.push(body)
  add('<< /Type /Catalog /Pages 2 0 R >>')
  const kids = pages.map((_, i) => `${6 + i * 2} 0 R`).join(' ')
  add(`<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`)
  add(
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [4 0 R] >>',
  )
  add(
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 5 0 R /DW 1000 ' +
      '/W [1 95 500] /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 4 >> >>',
  )
  add(
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 ' +
      '/Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  )
  pages.forEach((lines, i) => {
    const text = [
      '0.38 0.52 1 rg 56 770 483 3 re f 0.14 0.15 0.18 rg',
      line(title, 20, 56, 786),
      ...lines.map((each, row) => line(each, 12, 56, 735 - row * 24)),
      line(`第 ${i + 1} 页，共 ${pages.length} 页`, 10, 260, 40),
    ].join('\n')
    const fonts = '/Resources << /Font << /F1 3 0 R >> >>'
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] ${fonts} /Contents ${7 + i * 2} 0 R >>`,
    )
    add(`<< /Length ${text.length} >>\nstream\n${text}\nendstream`)
  })

  let file = '%PDF-1.4\n'
  const offsets = objects.map((body, i) => {
    const offset = file.length
    file += `${i + 1} 0 obj\n${body}\nendobj\n`
    return `${String(offset).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`
  return file
}

/** Responds with a one-page PDF. */
export const pdfPage = (title: string, lines: string[]) =>
  new Response(pdf(title, [lines]), { headers: { 'Content-Type': 'application/pdf' } })
/** Responds with an application as a PDF. */
export function applicationPdf(title: string, application: Application | undefined) {
  const { person, department, filedAt } = existing(application)
  return pdfPage(title, [`申请人：${person}`, `申请部门：${department}`, `申请时间：${filedAt}`])
}

/** Draws a sheet of paper with a title and some lines, as SVG. */
export function sheetSvg(title: string, colour = '#6185ff') {
  const lines = Array.from({ length: 16 }, (_, i) => {
    const width = 300 + ((i * 97) % 180)
    return `<rect x="50" y="${170 + i * 34}" width="${width}" height="10" rx="5" fill="#dfe3ec"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 595 842" width="595" height="842">
    <rect width="595" height="842" fill="#fff"/><rect x="50" y="120" width="495" height="4" fill="${colour}"/>
    <text x="50" y="96" font-size="26" font-family="sans-serif" fill="#23262f">${title}</text>${lines.join('')}</svg>`
}

const documentTypes: [kind: RegExp, type: string, write: (title: string) => string][] = [
  [/^(jpe?g|png|bmp|gif|svg)$/, 'image/svg+xml', title => sheetSvg(title)],
  [
    /^(docx?|xlsx?)$/,
    'application/msword',
    title => `<html><meta charset="utf-8"><h1>${title}</h1><p>本文件用于演示。</p></html>`,
  ],
  [
    /^pdf$/,
    'application/pdf',
    title =>
      pdf(
        title,
        ['一、总则', '二、范围', '三、附则'].map(part => [
          part,
          ...Array.from(
            { length: 18 },
            (_, i) => `${i + 1}. 各部门按职责分工落实，完成情况于每月 ${i + 3} 日前报送。`,
          ),
        ]),
      ),
  ],
]
/** Creates a sample document for a file name, used for all attachments. Returns undefined for an unknown type. */
export function sampleDocument(name: string) {
  const [, title = name, extension = ''] = /^(.*)\.(\w+)$/.exec(name) ?? []
  const [, type, write] = documentTypes.find(([kind]) => kind.test(extension.toLowerCase())) ?? []
  const safeTitle = title.replace(/[<&]/g, '')
  return write && type && new Response(write(safeTitle), { headers: { 'Content-Type': type } })
}
