let content = ''

export async function copyText(text: string): Promise<void> {
  content = text
}

/** Rejects where the system refuses to let the app read. */
export async function readCopiedText(): Promise<string> {
  return content
}
