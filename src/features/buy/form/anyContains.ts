/** Whether a search finds one of the texts, in any letter case. The remote API leaves some names out. */
export function anyContains(texts: readonly (string | null | undefined)[], keyword: string): boolean {
  return texts.some(text => text?.toLowerCase().includes(keyword.toLowerCase()))
}
