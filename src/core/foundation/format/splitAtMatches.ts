/** The text in parts, of which every second is one of the words, in any letter case. Empty words are ignored. */
export function splitAtMatches(text: string, words: readonly string[]): string[] {
  const patterns = words.filter(Boolean).map(word => word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'))
  return patterns.length ? text.split(new RegExp(`(${patterns.join('|')})`, 'i')) : [text]
}
