import {useAtomValue} from 'jotai'
import {dappService} from '@/core/container'
import {openedDappOriginAtom} from '@/core/dapps/activeDappState'
import {OpenedDapps, type OpenOptions, type OpenTarget} from './OpenedDapps'
import {useDappLastUsedAccount} from './useDappLastUsedAccount'

const inSheet = new OpenedDapps(openedDappOriginAtom)

/** For developer screens. It only keeps the records: no sheet shows such a dapp. */
export function useOpenDappView() {
  const {activate, inactivate} = useDappLastUsedAccount()
  return {
    /** False for what is not a web page. */
    openUrlAsDapp(target: OpenTarget, options?: OpenOptions): boolean {
      const origin = inSheet.open(target, options)
      if (origin) activate(dappService.getDapp(origin))
      return origin !== undefined
    },
    removeOpenedDapp(origin: string) {
      inSheet.remove(origin)
      if (!inSheet.originInFront) inactivate()
    },
  }
}

export function useOpenedDappsRecordsOnDEV() {
  return {openedDappRecords: useAtomValue(inSheet.recordsAtom)}
}
