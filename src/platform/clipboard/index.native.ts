import {getStringAsync, setStringAsync} from 'expo-clipboard'

export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('the clipboard took no text')
}

export function readCopiedText(): Promise<string> {
  return getStringAsync()
}
