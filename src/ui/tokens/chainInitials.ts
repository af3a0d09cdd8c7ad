/** By character: half an emoji would not be a text. */
export function chainInitials(name: string): string {
  return [...name].slice(0, 3).join('').replace(/\s/g, '')
}
