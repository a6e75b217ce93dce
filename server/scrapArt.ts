// Steel scrap, drawn for the stand-in's listings: what lies there and how follows from a number.

type Random = (limit: number) => number

const steel = ['#8b97a5', '#a3aebb', '#6f7b89', '#c2cad3']
const rust = ['#b8683c', '#94502e', '#a85c36']
/**
 * Four steel tones to three of rust, so an even pick from here gives slightly more steel.
 */
const mixed = [...steel, ...rust]

/**
 * A multiplicative generator modulo 2^31 - 1. Adding 13 keeps seed 0 from starting at state 0,
 * where it would stay for good. Each call moves the state on, so one more or one fewer draw
 * changes whatever is drawn after it.
 */
const randomFrom = (seed: number): Random => {
  let state = seed * 7919 + 13
  return (limit) => (state = (state * 48271) % 2147483647) % limit
}

/**
 * Draws strictly by rising index, which the pictures rely on, since their pieces share one
 * generator.
 */
const many = (count: number, draw: (index: number) => string): string => Array.from({ length: count }, (_, index) => draw(index)).join('')

/** Rows that get shorter towards the top, as a stack must. */
const stack = (rows: number, longest: number, draw: (column: number, row: number, inRow: number) => string): string =>
  many(rows, (row) => many(longest - row, (column) => draw(column, row, longest - row)))

const cutPieces = (next: Random): string =>
  many(46, (index) => {
    // Nine pieces to a row: indexes 0 to 44 fill rows 0 to 4, and 45 lies alone on top.
    const row = Math.floor(index / 9)
    // Each row is 9 per cent narrower and begins 16 further right, so the heap tapers. Row 0
    // spreads from 20 to 319, row 5 from 100 to about 264.
    const x = 20 + next(300) * (1 - row * 0.09) + row * 16
    const y = 214 - row * 26 - next(18)
    const [width, height] = [
      [74, 15],
      [52, 24],
      [96, 9],
      [34, 34],
    ][next(4)]!
    // The plate is drawn around the origin, so that it turns about its own middle, by -35 to 34
    // degrees.
    return `<g transform="translate(${x} ${y}) rotate(${next(70) - 35})"><rect x="${-width! / 2}" y="${-height! / 2}" width="${width}" height="${height}" rx="2" fill="${mixed[next(mixed.length)]}"/><path d="M${-width! / 2} ${-height! / 2 + 2}h${width}" stroke="#fff" stroke-opacity=".35" stroke-width="2"/></g>`
  })

const bales = (next: Random): string =>
  stack(3, 5, (column, row, inRow) => {
    // Bales are 69 wide and 72 apart. Half of the row's length is taken off to centre it: five
    // start at 0, four at 36, so each upper bale rests across two lower ones.
    const x = 180 + (column - inRow / 2) * 72 + next(5)
    const y = 166 - row * 54
    const creases = many(9, () => `M${x + 6 + next(50)} ${y + 6 + next(36)}l${next(16) - 8} ${4 + next(8)}`)
    return `<rect x="${x}" y="${y}" width="69" height="53" rx="5" fill="${mixed[next(mixed.length)]}"/><path d="M${x + 3} ${y + 3}h62" stroke="#fff" stroke-opacity=".4" stroke-width="3"/><path d="${creases}" stroke="#2d3640" stroke-opacity=".32" stroke-width="3" stroke-linecap="round"/>`
  })

const pipes = (next: Random): string =>
  stack(6, 10, (column, row, inRow) => {
    // The added 0.5 is there because a circle is placed by its centre: the first of ten is at
    // 22.5. Rows rise by 30 though pipes are 35 apart, as each pipe sinks between two below.
    const place = `cx="${180 + (column + 0.5 - inRow / 2) * 35}" cy="${203 - row * 30}"`
    return `<circle ${place} r="16.500" fill="${mixed[next(mixed.length)]}"/><circle ${place} r="${9 + next(3)}" fill="#333c47"/><circle ${place} r="15" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="2"/>`
  })

const beams = (next: Random): string =>
  stack(5, 8, (column, row, inRow) => {
    const x = 180 + (column + 0.5 - inRow / 2) * 44
    // Rust two times in three, steel otherwise.
    const tone = (next(3) ? rust : steel)[next(3)]
    return `<path d="M${x - 20} ${220 - row * 36}v-8h15v-18h-15v-8h40v8h-15v18h15v8z" fill="${tone}"/><path d="M${x - 20} ${187 - row * 36}h40" stroke="#fff" stroke-opacity=".4" stroke-width="2"/>`
  })

const shavings = (next: Random): string =>
  `<path d="M0 240c30-60 66-66 96-104 30-36 66-48 96-40 42 10 60 44 90 70 30 24 54 40 78 74z" fill="#828d99"/>` +
  many(240, () => {
    const x = 16 + next(328)
    // The heap is highest at x = 176, where its top is at y = 94, and slopes down to both sides.
    // The 0.12 keeps at least 17.5 of height at the edges.
    const peak = 240 - 146 * Math.max(0.12, 1 - Math.abs(x - 176) / 186)
    // Somewhere between the heap's surface and its foot. The limit is kept at 1 or more, because a
    // remainder by 0 is not a number.
    const y = peak + next(Math.max(1, Math.round(236 - peak)))
    const size = 5 + next(7)
    return `<path d="M${x} ${y}a${size} ${size} 0 1 1 ${size} ${size}a${size / 2} ${size / 2} 0 0 1 0 ${-size}" fill="none" stroke="${[...steel, '#dfe5ea', rust[0]][next(6)]}" stroke-width="2.600"/>`
  })

/**
 * scrapPile picks by the remainder of the seed, so the order here decides which seed shows what.
 * Seeds divisible by five give the same picture as scrapHeap.
 */
const kinds = [cutPieces, bales, pipes, beams, shavings]
const skies = ['#cfe3f5', '#dfe6ec', '#f3e3cf']

const yard = (seed: number, pile: string): string =>
  `<defs><linearGradient id="s" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${skies[seed % 3]}"/><stop offset="1" stop-color="#f1f4f6"/></linearGradient></defs><rect width="360" height="240" fill="url(#s)"/><path d="M0 150l46-22v22l46-22v22l46-22v46H0zM250 174V66h10v108zM196 66h150v9H196zM318 75v26" fill="#9fb1c2" fill-opacity=".38" stroke="#9fb1c2" stroke-opacity=".38" stroke-width="2"/><rect y="196" width="360" height="44" fill="#9a8f84"/>${pile}`

/** 360 × 240: plates and offcuts, as the slider's pictures use them too. */
export const scrapHeap = (seed: number): string => yard(seed, cutPieces(randomFrom(seed)))

/** 360 × 240: any kind of scrap. */
export const scrapPile = (seed: number): string => yard(seed, kinds[seed % kinds.length]!(randomFrom(seed)))

/** A company's sign, 120 × 120. */
export function companySign(seed: number): string {
  // Six tones and five signs share no divisor, so 30 seeds in a row give 30 different pairs. Seed
  // 7 takes the second tone and the third sign.
  const tone = ['#2b7de0', '#17725a', '#c2571f', '#5a4bb5', '#1d2a3f', '#b8323a'][seed % 6]
  const signs = [
    '<path d="M30 84l30-50 30 50z"/><path d="M46 84l14-24 14 24"/>',
    '<circle cx="60" cy="60" r="27"/><path d="M33 60h54M60 33v54"/>',
    '<path d="M32 40h56v12H68v24h20v12H32V76h20V52H32z"/>',
    '<path d="M32 82V50l28-18 28 18v32M48 82V62h24v20"/>',
    '<path d="M32 72c14-30 20-30 28-12s14 18 28-12"/><path d="M32 86h56"/>',
  ]
  return `<rect width="120" height="120" fill="${tone}"/><g fill="none" stroke="#fff" stroke-width="8" stroke-linejoin="round" stroke-linecap="round">${signs[seed % 5]}</g>`
}
