// A page of Chinese text as a PDF. The reader's own song typeface draws it, so that none has to be packed in.

const hex = (text: string): string => Buffer.from(text, 'utf16le').swap16().toString('hex')

export interface PrintedLine {
  text: string
  size: number
  x: number
  /** From the top, in points, as `x`. */
  y: number
}

/**
 * The height of an A4 page in points, used both for the page's box and to turn y around.
 */
const HEIGHT = 842

export function pdf(lines: PrintedLine[]): Buffer {
  // PDF counts y from the bottom, so 72 from the top becomes 770. Tm sets an absolute position, so
  // no line depends on the one before.
  const text = lines.map(({ text, size, x, y }) => `/F ${size} Tf 1 0 0 1 ${x} ${HEIGHT - y} Tm <${hex(text)}> Tj`).join('\n')
  const content = `BT\n${text}\nET`
  // The position in this list is the object's number: references such as "7 0 R" break when an
  // entry is moved or inserted.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 ${HEIGHT}]/Resources<</Font<</F 4 0 R>>>>/Contents 7 0 R>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[5 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>/FontDescriptor 6 0 R/DW 1000/W[1 95 500]>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    `<</Length ${content.length}>>\nstream\n${content}\nendstream`,
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((body, index) => {
    // Taken before the object is appended, since the table lists where each one starts. The text
    // is written as hex, so everything is ASCII and the string's length equals its bytes.
    const place = file.length
    file += `${index + 1} 0 obj\n${body}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  // One more than the objects, for the free entry 0 that opens the table.
  const count = objects.length + 1
  return Buffer.from(`${file}xref\n0 ${count}\n0000000000 65535 f \n${places.join('')}trailer\n<</Size ${count}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`, 'latin1')
}
