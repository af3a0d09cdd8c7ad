import {settings} from '@/platform/settings'
import type {ChainEnum} from '../chains/Chain'

const depositAddresses: Record<ChainEnum, string> = JSON.parse(settings.FERNO_GAS_ACCOUNT_DEPOSIT_ADDRESSES)

/** Where people send money for their gas account, by chain. The addresses in this file are in lower case. */
export const L2_DEPOSIT_ADDRESS_MAP: Readonly<Record<ChainEnum, string>> = Object.fromEntries(
  Object.entries(depositAddresses).map(([chain, address]) => [chain, address.toLowerCase()]),
)

/** Sends what people withdraw from their gas account. */
export const GAS_ACCOUNT_WITHDRAWED_ADDRESS = settings.FERNO_GAS_ACCOUNT_WITHDRAW_ADDRESS.toLowerCase()

/** Sends what others credit to a gas account. */
export const GAS_ACCOUNT_RECEIVED_ADDRESS = settings.FERNO_GAS_ACCOUNT_CREDIT_ADDRESS.toLowerCase()
