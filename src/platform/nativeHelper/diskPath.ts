/** Path of a "file://" address, for those who take no address. */
export function diskPath(uri: string): string {
  return decodeURI(uri)
    .replace(/^file:\/\//, '')
    .replace(/\/$/, '')
}
