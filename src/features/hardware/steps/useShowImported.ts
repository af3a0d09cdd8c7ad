import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'
import {useShowImportMoreAddressPopup} from '@/features/importMore/useShowImportMoreAddressPopup'

/** Gives what ends every connect sheet. Without a new first address, the device's further ones are offered. */
export function useShowImported({type, brandName}: DeviceKind, onDone?: () => void) {
  const {showImportMorePopup} = useShowImportMoreAddressPopup()
  return (address: string | undefined, visit: AbortSignal) => {
    if (visit.aborted) {
      if (address) toastAddedLate([address])
      return
    }
    if (address) {
      const params = {type, brandName, address, isFirstImport: true}
      navigate(RootNames.StackAddress, {screen: RootNames.ImportSuccess2024, params})
    } else {
      showImportMorePopup({type, brand: brandName})
    }
    onDone?.()
  }
}
