export function copyText(text: string): Promise<void> {
  return navigator.clipboard.writeText(text)
}

/** The browser asks the person first. */
export function readCopiedText(): Promise<string> {
  return navigator.clipboard.readText()
}
