/*
 * Keeps the pinned accounts in an atom shared by the components that use the hook, with the
 * preferences as the source. A toggle works on the list read from the preferences, writes it back
 * there and then updates the atom, so both hold the same pins.
 */
import {atom, useAtom} from 'jotai'
import {useEffect} from 'react'
import {preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import type {PinAddress} from '@/core/preferences/preferenceStore'

/** The most recently pinned first. */
const pinAddressesAtom = atom<PinAddress[]>([])
pinAddressesAtom.onMount = setPins => setPins(preferenceService.getPinAddresses())

interface PinChange extends PinAddress {
  /** Without it the pin is switched. */
  nextPinned?: boolean
}

export function usePinAddresses({disableAutoFetch = false}: {disableAutoFetch?: boolean} = {}) {
  const [pinAddresses, setPinAddresses] = useAtom(pinAddressesAtom)
  useEffect(() => {
    if (!disableAutoFetch) setPinAddresses(preferenceService.getPinAddresses())
  }, [disableAutoFetch, setPinAddresses])

  return {
    pinAddresses,
    isPinnedAccount: (account: PinAddress) => findPin(pinAddresses, account) !== undefined,
    async getPinAddressesAsync() {
      setPinAddresses(preferenceService.getPinAddresses())
    },
    togglePinAddressAsync(change: PinChange) {
      const pins = withChange(preferenceService.getPinAddresses(), change)
      preferenceService.updatePinAddresses(pins)
      setPinAddresses(pins)
    },
  }
}

function findPin(pins: PinAddress[], {address, brandName}: PinAddress) {
  // Both brand and address must match, so one address held under two brands can be pinned
  // separately for each.
  return pins.find(pin => pin.brandName === brandName && isSameAddress(pin.address, address))
}

function withChange(pins: PinAddress[], {address, brandName, nextPinned}: PinChange): PinAddress[] {
  const known = findPin(pins, {address, brandName})
  if (nextPinned ?? !known) return [{brandName, address}, ...pins]
  // When nextPinned is false and there is no such pin, known is undefined and the list keeps its
  // entries.
  return pins.filter(pin => pin !== known)
}
