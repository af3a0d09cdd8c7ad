/** Screens recognise it by name and show the address, which is the whole message. */
export class DuplicateAccountError extends Error {
  override name = 'DuplicateAccountError'

  constructor(address: string) {
    super(address)
  }
}
