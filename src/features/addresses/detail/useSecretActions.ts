/*
 * Leads to an account's secrets, either to a backup screen or to the other addresses of its seed
 * phrase. Both public hooks go through `useSecretAccess`, which fixes the order: authenticate, ask
 * for a passphrase if the type calls for it, read, check again, show. They differ only in what
 * they read and where they take it. The secret passes from `read` to `show` without being kept in
 * React state.
 */
import {useTranslation} from 'react-i18next'
import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService} from '@/core/container'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {type Secret, secretOf} from '@/core/keyring/accountKinds'
import {generateKeyringWithMnemonic, getMnemonicByAddress} from '@/core/keyring/apis/apiMnemonic'
import {getPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {type HeldSecret, secretHolder} from '@/core/keyring/secretHolder'
import {toastUnlessGivenUp, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'

/** What adding further addresses of a seed phrase needs. */
interface OpenedSeedPhrase {
  secret: HeldSecret
  keyringId: number
}

interface Backup {
  title: 'page.addressDetail.backup-seed-phrase' | 'page.addressDetail.backup-private-key'
  screen: 'BackupMnemonic' | 'BackupPrivateKey'
  read: (account: KeyringAccount, passphrase: string) => Promise<HeldSecret>
}

const SEED_PHRASE: Backup = {
  title: 'page.addressDetail.backup-seed-phrase',
  screen: RootNames.BackupMnemonic,
  // The passphrase is kept with the words, because the words alone do not lead to the same
  // addresses when one was used.
  read: async ({address}, passphrase) => ({mnemonics: await getMnemonicByAddress(address), passphrase}),
}
const PRIVATE_KEY: Backup = {
  title: 'page.addressDetail.backup-private-key',
  screen: RootNames.BackupPrivateKey,
  // Ignores the passphrase, though an account from a seed phrase is still asked for it, as the
  // question depends on the account's type and not on the backup.
  read: async account => ({privateKey: await getPrivateKey(account)}),
}
/**
 * The order here is the order of the rows: an account from a seed phrase offers the phrase and
 * then its private key, an imported key only itself.
 */
const BACKUPS: Readonly<Record<Secret, readonly Backup[]>> = {
  seedPhrase: [SEED_PHRASE, PRIVATE_KEY],
  privateKey: [PRIVATE_KEY],
}

/** The backups that the account has. `onLeave` runs just before the screen of one opens. */
export function useBackups(account: KeyringAccount, onLeave?: () => void) {
  const {t} = useTranslation()
  const withSecret = useSecretAccess(account)
  const secretKind = secretOf(account.type)

  // The route receives what `secretHolder.put` returns, not the secret. `onLeave` comes first, so
  // the sheet is told to close before the next screen opens.
  function open(screen: Backup['screen'], secret: HeldSecret) {
    onLeave?.()
    navigate(RootNames.StackAddress, {screen, params: {secret: secretHolder.put(secret)}})
  }
  // An account whose type holds no secret gives an empty list, by which the caller knows to draw
  // no card.
  return (secretKind ? BACKUPS[secretKind] : []).map(({title, screen, read}) => ({
    title: t(title),
    start: () =>
      withSecret(
        t(title),
        passphrase => read(account, passphrase),
        secret => open(screen, secret),
      ),
  }))
}

/** Gives the function that leads to the other addresses of the account's seed phrase. */
export function useManageSeedPhrase(account: KeyringAccount, open: (phrase: OpenedSeedPhrase) => void) {
  const {t} = useTranslation()
  const withSecret = useSecretAccess(account)

  // The keyring is generated from words and passphrase together, since another passphrase would
  // mean a keyring with other addresses. Its id goes along for the popup.
  async function read(passphrase: string): Promise<OpenedSeedPhrase> {
    const mnemonics = await getMnemonicByAddress(account.address)
    const {keyringId} = await generateKeyringWithMnemonic(mnemonics, passphrase)
    return {secret: {mnemonics, passphrase}, keyringId}
  }
  return () => withSecret(t('page.addressDetail.manage-seed-phrase'), read, open)
}

/** Nothing is read before the person has confirmed, with the password and the passphrase where the wallet has them. */
function useSecretAccess({type, address}: KeyringAccount) {
  const enterPassphrase = useEnterPassphraseModal('address')
  const getVisit = useVisit()
  const access = useAction((work: () => Promise<void>) => work(), {onError: toastUnlessGivenUp})

  // The type parameter `Secret` hides the imported type of the same name in here. It stands for
  // whatever `read` yields, a `HeldSecret` or an `OpenedSeedPhrase`.
  return <Secret>(title: string, read: (passphrase: string) => Promise<Secret>, show: (secret: Secret) => void) => {
    // Taken at the press, before the dialog opens, so the check after reading concerns the visit
    // in which the person asked.
    const visit = getVisit()
    async function readAndShow() {
      // Only accounts of the HD keyring are asked for a passphrase. If the question is given up,
      // the rejection ends the work before `read` starts.
      const secret = await read(type === KEYRING_TYPE.HdKeyring ? await enterPassphrase(address) : '')
      // Deriving a key takes time, in which the wallet may have locked.
      if (keyringService.isUnlocked() && !visit.aborted) show(secret)
    }
    // The work goes through `access.run`, so a rejection in it reaches `toastUnlessGivenUp`.
    // Called directly, it would be an unhandled rejection.
    void AuthenticationModal.show({title, onFinished: () => void access.run(readAndShow)})
  }
}
