/*
 * Draws an SVG swatch for an article, coloured by words in its name and jointed according to its
 * size, and hands it back as a File.
 */
import type { Goods } from '../company/records'

/**
 * The first match wins, so the order counts: a name with 胡桃木 must meet 胡桃 before the plain 木.
 */
const colours: [part: string, colour: string][] = [
  ['黑', '#3a3b3f'], ['胡桃', '#6e4d36'], ['烟熏', '#7d6a58'], ['木', '#b58f66'], ['橡', '#c4a27a'], ['米', '#e7dcc0'], ['沙', '#dccdb2'], ['蓝', '#6f95a5'],
  ['灰', '#b7bcbe'], ['水泥', '#a9adac'], ['石', '#cfd1cf'], ['白', '#f1efe9'],
]

/** A swatch of the goods: its colour, with joints for what is laid. */
export function pictureOf({ spmc, spgg, bzgg }: Goods): File {
  const colour = colours.find(([part]) => spmc.includes(part))?.[1] ?? '#dcd6cb'
  const [width = 1, height = 1] = spgg.split('*').map(Number)
  // 600*1200 gives 100, while 900*150 gives 8.3 and is raised to 25. A size that isn't numeric
  // makes NaN, which has to become 1 before the limits, as they would pass it on.
  const tall = bzgg ? Math.min(100, Math.max(25, 50 * (height / width || 1))) : 100
  const joints = bzgg ? `<path d="M50 0V100M0 ${tall}H100M0 ${tall * 2}H100" stroke="#0002" fill="none"/>` : ''
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="${colour}"/>
    <path d="M-5 70Q30 40 55 62T110 30M-5 30Q25 12 60 28T110 5" stroke="#fff5" stroke-width="3" fill="none"/>${joints}</svg>`
  return new File([svg], 'picture.svg', { type: 'image/svg+xml' })
}
