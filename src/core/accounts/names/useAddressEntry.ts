import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {openapi} from '@/core/foundation/api/openapi'
import {isValidHexAddress, readAddress} from '@/core/foundation/format/address'
import {trimInvisible} from '@/core/foundation/format/withoutInvisible'
import {sleep} from '@/core/foundation/sleep'
import {looksLikeSecret} from './looksLikeSecret'

export interface ResolvedName {
  addr: string
  name: string
}

interface AddressEntryOptions {
  /** A name is looked up when the text has not changed for so long. */
  quietMs?: number
  /** A name can be confirmed as it stands. Otherwise its address must be taken into the field first. */
  confirmsName?: boolean
}

export type AddressEntry = ReturnType<typeof useAddressEntry>

/** The state of a field that takes an address, or a name that stands for one. */
export function useAddressEntry({quietMs = 500, confirmsName = true}: AddressEntryOptions = {}) {
  const {t} = useTranslation()
  // All of it belongs to the text, and goes with it.
  const [{text, taken, failure, isEarly}, setField] = useState<Field>({text: ''})
  const entered = trimInvisible(text)
  const isName = text !== '' && !isValidHexAddress(entered)
  const {offered, isUnknown, hasFailed} = useNameLookUp(isName ? entered : undefined, quietMs)
  const fail = (message: string) => setField(field => (field.text === text ? {text, taken, failure: message} : field))

  /** The address that was entered. Without one the error says why. */
  function confirm(): string | undefined {
    if (isValidHexAddress(entered)) return entered
    if (offered && confirmsName) return offered.addr
    if (!text) fail(t('page.sendToken.sectionTo.addrValidator__empty'))
    else if (offered) fail(t('page.newAddress.invalidAddress'))
    else setField({text, isEarly: true})
    return undefined
  }

  function findError() {
    if (failure) return failure
    if (hasFailed) return t('page.safeQueue.loadingFaild')
    return isUnknown || (isEarly && !offered) ? t('page.newAddress.invalidAddress') : undefined
  }

  return {
    text,
    setText: (next: string) => setField({text: readAddress(next) ?? next}),
    error: findError(),
    /** The address of the name in the field. */
    offered,
    /** The name of the address in the field. */
    takenName: taken?.name,
    /** Puts the offered address into the field. */
    takeOffered({keepsName = true} = {}) {
      if (offered) setField({text: offered.addr, taken: keepsName ? offered : undefined})
    },
    confirm,
    /** Shows the message until the text changes. */
    fail,
  }
}

interface Field {
  text: string
  taken?: ResolvedName
  failure?: string
  /** Was confirmed before the look-up had answered. */
  isEarly?: boolean
}

function useNameLookUp(text: string | undefined, quietMs: number) {
  // A secret goes neither to the server nor into the cache.
  const name = text === undefined || looksLikeSecret(text) ? '' : text
  const {data, isError} = useQuery({
    queryKey: ['addressOfName', text !== undefined, name],
    enabled: text !== undefined,
    async queryFn({signal}) {
      await sleep(quietMs, signal)
      return name && !signal.aborted ? resolveName(name) : null
    },
  })
  return {offered: data ?? undefined, isUnknown: data === null, hasFailed: isError}
}

/** A name that points nowhere resolves to the zero address on the chain. What is paid to that is gone. */
async function resolveName(text: string): Promise<ResolvedName | null> {
  const {addr, name} = (await openapi.getEnsAddressByName(text)) ?? {}
  return addr && isValidHexAddress(addr) && BigInt(addr) !== 0n ? {addr, name: name ?? text} : null
}
