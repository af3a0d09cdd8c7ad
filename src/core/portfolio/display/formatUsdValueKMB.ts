const UNITS = [
  {size: 1e9, letter: 'B'},
  {size: 1e6, letter: 'M'},
  {size: 1e3, letter: 'K'},
]

/** A market figure in short, such as "$2.50M". A negative one is "-". */
export function formatUsdValueKMB(value: number): string {
  if (value < 0) return '-'
  const {size, letter} = UNITS.find(unit => value >= unit.size) ?? {size: 1, letter: ''}
  return `$${(value / size).toFixed(2)}${letter}`
}

/** A profit or a loss in short, such as "-$1.50K". */
export function formatUsdValueKMBWithSign(value: number): string {
  return `${value < 0 ? '-' : '+'}${formatUsdValueKMB(Math.abs(value))}`
}
