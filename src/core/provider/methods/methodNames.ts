/** "eth_signTypedData_v4" is handled by `ethSignTypedDataV4`. */
export function underline2Camelcase(text: string): string {
  return text.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase())
}

export function resemblesETHAddress(text: string): boolean {
  return text.length === 42
}
