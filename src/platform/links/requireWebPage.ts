/** A system hands any other address to whatever app claims it. */
export function requireWebPage(address: string): string {
  if (!/^https?:\/\//i.test(address)) throw new Error(`not a web page: ${address}`)
  return address
}
