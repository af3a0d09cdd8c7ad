/** Large numbers, which JSON lacks, are written as decimal texts. */
export function jsonText(value: unknown, indent: number): string {
  return JSON.stringify(value, (_, member) => (typeof member === 'bigint' ? member.toString() : member), indent) ?? ''
}
