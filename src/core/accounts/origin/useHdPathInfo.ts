import {useQuery} from '@tanstack/react-query'
import {keyringService} from '@/core/container'
import {DeviceKeyring} from '@/core/hardware/keyring/DeviceKeyring'
import {getMnemonicAddressInfo} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import type {KeyringAccount} from '../Account'

export const LedgerHDPathTypeLabel: Readonly<Record<LedgerHDPathType, string>> = {
  LedgerLive: 'Ledger Live',
  BIP44: 'BIP44',
  Legacy: 'Ledger Legacy',
}

interface HdPosition {
  /** Counts from 1. */
  index: number
  hdPathType: LedgerHDPathType
}

/** Where an account lies on its derivation path. Nothing for an account that is not derived, or while it is unknown. */
export function useHdPathInfo({type, address}: Pick<KeyringAccount, 'type' | 'address'>) {
  const {data} = useQuery({queryKey: ['hdPosition', address, type], queryFn: () => readPosition(type, address)})
  return data ? {address, ...data, hdPathTypeLabel: LedgerHDPathTypeLabel[data.hdPathType]} : undefined
}

async function readPosition(type: string, address: string): Promise<HdPosition | null> {
  const keyring = keyringService.getKeyringByType(type)
  if (keyring instanceof DeviceKeyring) return keyring.getAccountInfo(address) ?? null
  if (type !== KEYRING_TYPE.HdKeyring) return null
  const info = await getMnemonicAddressInfo(address)
  return info && {index: info.index + 1, hdPathType: info.hdPathType}
}
