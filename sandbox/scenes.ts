/*
 * Draws a sample picture of a building site as SVG text. A hash of the name seeds the random
 * number generator, which sets the towers, colours and crane, so the same name gives the same
 * picture. Small helpers return path strings, which the final template stacks from back to front:
 * sky, hills, towers, crane, ground and caption.
 */
import { seededRandom } from './responses'

/** Draws a building site as SVG, a different one for each name. */
export function siteSvg(name: string) {
  const random = seededRandom(
    [...name].reduce((all, letter) => all * 31 + letter.codePointAt(0)!, 7) % 1e6,
  )
  const box = (fill: string, ...[x, y, width, height]: number[]) =>
    `<path d="M${x} ${y}h${width}v${height}h-${width}z" fill="${fill}"/>`
  const tower = (x: number, floors: number, wall: string) =>
    Array.from({ length: floors }, (_, i) => {
      // Floors stack upwards from the ground at 372, so floor 0 starts at 338 and floor 1 at 304.
      const y = 372 - 34 * (i + 1)
      const windows = [14, 50, 86, 122].map(at => box('#6d8299', x + at, y + 9, 20, 17))
      // The top floors have no walls yet.
      const pillars = [4, 48, 92, 136].map(at => box('#8d8f94', x + at, y + 6, 8, 28))
      // With 5 floors, indexes 0 to 2 get walls, while 3 and 4 get a slab and pillars.
      return i < floors - 2
        ? box(wall, x, y, 150, 34) + windows.join('')
        : box('#a9abb0', x - 4, y, 158, 6) + pillars.join('')
    }).join('')
  const [left, right] = [random(4, 8), random(3, 7)]
  const mast = random(270, 330)
  const walls = ['#e6d9c3', '#d9dee5', '#dcc3ae', '#cfd8cf']
  // The template draws random numbers from left to right: an added or moved call changes the
  // values after it. The caption drops characters that would break the markup.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480" width="640" height="480">
    <defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="hsl(${random(200, 214)} 62% ${random(62, 76)}%)"/><stop offset="1" stop-color="#f3ead9"/></linearGradient></defs>
    <rect width="640" height="480" fill="url(#sky)"/>
    <path d="M0 330 Q120 ${random(230, 300)} 260 320 T640 ${random(270, 320)} V380 H0Z" fill="#a9bfb3"/>
    ${tower(random(40, 90), left, walls[random(0, 3)]!)}${tower(random(380, 440), right, walls[random(0, 3)]!)}
    <path d="M${mast} 372V70M${mast + 12} 372V70M${mast - 70} 84H${mast + 210}M${mast + 6} 48L${mast - 60} 84M${mast + 6} 48L${mast + 190} 84M${mast + 150} 84V${random(130, 220)}" stroke="#e0a21b" stroke-width="5" fill="none"/>
    ${box('#b99f7d', 0, 372, 640, 108)}${box('#3f7fc4', 0, 396, 640, 22)}${box('#f2f4f7', 0, 418, 640, 4)}
    <text x="20" y="460" font-size="24" font-family="sans-serif" fill="#fff">${name.replace(/[<&]/g, '')}</text></svg>`
}
