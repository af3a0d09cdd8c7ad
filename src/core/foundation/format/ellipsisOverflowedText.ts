/** Shortens long names, symbols and prices. `dropsTrailingComma` is for numbers that would end in a separator. */
export function ellipsisOverflowedText(text: string, maxLength = 5, dropsTrailingComma = false): string {
  if (text.length <= maxLength) return text
  const part = text.slice(0, maxLength)
  return `${dropsTrailingComma && part.endsWith(',') ? part.slice(0, -1) : part}...`
}
