import type {KeyringAccount} from '@/core/accounts/Account'

/** Who asks for a signature, and of whom. */
export interface RequestProps {
  origin: string
  originLogo?: string
  account: KeyringAccount
}
