import {getDefaultStore, useAtom} from 'jotai'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import {spelling} from '@/core/keyring/vault/encryptor'
import {t} from '@/i18n'
import {procedureAtom} from './procedureAtom'
import {useFirstPassword} from './useFirstPassword'

/** What `typedData` is. */
export enum ProcDataType {
  Seed = 1,
  PrivateKey = 2,
  Hardware = 3,
}

export interface AccountToCreate extends IndexedAddress {
  aliasName: string
}

interface CreateAddressProc {
  type: ProcDataType
  typedData: string
  addressList: readonly AccountToCreate[]
  /** Chosen, but set only when the phrase has been backed up. */
  passwordForm: {password: string; confirmPassword: string; enableBiometrics: boolean}
}

function newProc(): CreateAddressProc {
  return {
    type: ProcDataType.Seed,
    typedData: '',
    addressList: [],
    passwordForm: {password: '', confirmPassword: '', enableBiometrics: false},
  }
}

/** In memory only: it holds the seed phrase and the password. */
const createAddressProcAtom = procedureAtom(newProc)

/** What the steps of a creation hand on to each other. Whoever stores the wallet resets it, and whoever gives up. */
export function useCreateAddressProc() {
  const [{type, typedData, addressList, passwordForm}, setProc] = useAtom(createAddressProcAtom)
  const setFirstPassword = useFirstPassword()
  const isSeed = type === ProcDataType.Seed
  const update = (fields: Partial<CreateAddressProc>) => setProc(proc => ({...proc, ...fields}))

  return {
    seedPharseData: isSeed ? typedData : '',
    addressList: isSeed ? addressList : null,
    startCreateAddressProc: (newType: ProcDataType, newData = '') => update({type: newType, typedData: newData}),
    storeSeedPharse: (phrase: string) => update({typedData: phrase}),
    storeAddressList: (list: readonly AccountToCreate[]) => update({addressList: list}),
    storePassword: (fields: Partial<CreateAddressProc['passwordForm']>) =>
      setProc(proc => ({...proc, passwordForm: {...proc.passwordForm, ...fields}})),
    resetCreateAddressProc: () => setProc(newProc()),
    /** At this very moment. A wizard that was left has forgotten its phrase, and another one may have begun. */
    isCreating: (phrase: string) => getDefaultStore().get(createAddressProcAtom).typedData === phrase,

    /** The vault does not know the password yet. */
    isCorrectPassword: (text: string) => spelling(text) === spelling(passwordForm.password),

    /** The chosen password becomes the wallet's. False when nothing may follow, which the person has been told. */
    confirmPassword: (visit: AbortSignal) =>
      setFirstPassword({...passwordForm, biometricsFailed: t('page.newAddress.biometricsFailed')}, visit),
  }
}
