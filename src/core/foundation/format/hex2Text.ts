/** The text whose UTF-8 bytes a message holds as hex digits. Anything else comes back as it is. */
export function hex2Text(message: string): string {
  if (!message.startsWith('0x')) return message
  try {
    return decodeURIComponent(message.slice(2).replace(/[0-9a-f]{2}/gi, '%$&'))
  } catch {
    return message
  }
}
