/*
 * Wraps a keyring in an object that carries a short list of its reading methods, each still
 * running on the keyring behind it.
 */
import type {Keyring} from '../Keyring'

type ShownMember = 'getAccounts' | 'activeAccounts' | 'getFirstPage' | 'getNextPage' | 'unlock' | 'getAccountsWithBrand'

/**
 * The type is gone at run time, so the constructor loops over this list; a name added to the type
 * alone would never be copied.
 */
const SHOWN_MEMBERS: readonly ShownMember[] = [
  'getAccounts',
  'activeAccounts',
  'getFirstPage',
  'getNextPage',
  'unlock',
  'getAccountsWithBrand',
]

/** What screens may see of a keyring: nothing that signs, exports, stores or removes. */
export class DisplayKeyring implements Partial<Pick<Keyring, ShownMember>> {
  readonly type: string = ''
  readonly getAccounts?: Keyring['getAccounts']
  readonly activeAccounts?: Keyring['activeAccounts']
  readonly getFirstPage?: Keyring['getFirstPage']
  readonly getNextPage?: Keyring['getNextPage']
  readonly unlock?: Keyring['unlock']
  readonly getAccountsWithBrand?: Keyring['getAccountsWithBrand']

  constructor(keyring: Partial<Keyring> | DisplayKeyring) {
    // biome-ignore lint/correctness/noConstructorReturn: a view is never wrapped twice
    if (keyring instanceof DisplayKeyring) return keyring
    this.type = keyring.type ?? ''
    for (const name of SHOWN_MEMBERS) {
      const member: unknown = keyring[name]
      // Binding keeps `this` on the real keyring. Methods that the keyring lacks stay undefined,
      // so callers must test for them.
      if (typeof member === 'function') Object.assign(this, {[name]: member.bind(keyring)})
    }
  }
}
