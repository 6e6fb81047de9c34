/**
 * Draws the introduction slides as SVG images, each with a phone that shows a few sample rows, a
 * title and two lines of text below. The texts stand in a list of slides, and draw turns each into
 * a File when the module is loaded, so importers share the finished images. lines is a pair
 * because the drawing has exactly two places for it.
 */
interface Slide {
  title: string
  lines: [string, string]
  /** What is drawn on the phone of the slide */
  rows: [name: string, figure: string][]
}

const slides: Slide[] = [
  {
    title: '开单不用回办公室', lines: ['在店里、在客户家，', '订货、出库、收款随手就办'],
    rows: [['订货单', '￥12,860'], ['出库单', '36 箱'], ['收款单', '￥5,000']],
  },
  {
    title: '库存价格一查就有', lines: ['可售、预留、在途，', '报价前先看清楚'],
    rows: [['灰色地砖', '可售 428'], ['橡木地板', '可售 96'], ['淋浴花洒', '在途 20']],
  },
  {
    title: '该办的事不会漏', lines: ['审批、任务、考勤，', '都在消息里等着您'],
    rows: [['待审批', '3'], ['今日任务', '2'], ['打卡', '08:26']],
  },
]

function draw({ title, lines, rows }: Slide): File {
  // Rows are 62 high and start 78 apart from y = 250, so the third ends at 468. The phone reaches
  // down to 550, which leaves room for a fourth but not a fifth.
  const row = ([name, figure]: [string, string], index: number) => `<g transform="translate(95 ${250 + index * 78})">
    <rect width="200" height="62" rx="12" fill="#f2f4f5"/><circle cx="28" cy="31" r="11" fill="#0b7a6f"/>
    <text x="50" y="36" font-size="13">${name}</text><text x="188" y="36" font-size="13" font-weight="600" text-anchor="end">${figure}</text></g>`
  // The view starts at y = 120 and ends at 700; all positions count from 0, not from the top edge
  // of the picture.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 120 390 580" font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" fill="#1b2326">
    <circle cx="195" cy="350" r="190" fill="#e2f2f0"/>
    <rect x="75" y="160" width="240" height="390" rx="30" fill="#fff" stroke="#cfe3e0" stroke-width="2"/>
    <rect x="160" y="178" width="70" height="6" rx="3" fill="#e6e9eb"/><rect x="95" y="208" width="90" height="14" rx="7" fill="#0b7a6f"/>
    ${rows.map(row).join('')}
    <text x="195" y="612" font-size="26" font-weight="700" text-anchor="middle">${title}</text>
    <g font-size="15" fill="#68757b" text-anchor="middle"><text x="195" y="646">${lines[0]}</text><text x="195" y="670">${lines[1]}</text></g></svg>`
  return new File([svg], 'guide.svg', { type: 'image/svg+xml' })
}

/** What a new user sees first. */
export const guideSlides = slides.map(draw)
