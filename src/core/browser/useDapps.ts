import {atom, useAtom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {dappService} from '@/core/container'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {type DappRecord, originOfDappId} from '@/core/dapps/DappRecord'
import type {DappInfo} from '@/core/foundation/api/records/dapps'
import {disconnectDapp, removeDapp} from '@/core/provider/apisDapp'

/** The sites by origin. While a screen reads it, it follows every change of the service, whoever makes it. */
export const dappsAtom = atom(dappService.getDapps())
dappsAtom.onMount = setDapps => {
  const removers: (() => void)[] = []
  setDapps(dappService.getDapps())
  dappService.setBeforeSetKV((_key, dapps) => setDapps(dapps), removers)
  return () => {
    for (const remove of removers) remove()
  }
}

/** What screens see of the sites that the wallet knows, and what they do with them. */
export function useDapps() {
  const [dapps, setDapps] = useAtom(dappsAtom)
  return {
    dapps,
    getDapps() {
      const stored = dappService.getDapps()
      setDapps(stored)
      return stored
    },
    setDapp,
    addDapp,
    updateFavorite,
    removeDapp,
    disconnectDapp,
    isDappConnected: (origin: string) => dapps[origin]?.isConnected === true,
  }
}

export function useDappCurrentAccount() {
  return {setDappCurrentAccount}
}

/** The record's other fields stay. */
function setDapp(fields: Partial<DappRecord> & Pick<DappRecord, 'origin'>) {
  dappService.patchDapps({[fields.origin]: fields})
}

/** Each record is stored under the origin that its description names, in place of the one there. */
function addDapp(records: DescribedDapp | DescribedDapp[]) {
  dappService.addDapp([records].flat().map(record => ({...record, origin: originOfDappId(record.info.id)})))
}

type DescribedDapp = DappRecord & {info: DappInfo}

function updateFavorite(origin: string, isFavorite: boolean) {
  if (!dappService.getDapp(origin)) {
    dappService.addDapp({...createDappBySession({origin, name: '', icon: ''}), origin})
  }
  dappService.updateFavorite(origin, isFavorite)
}

/** The site's pages are not told. */
function setDappCurrentAccount(origin: string, currentAccount: KeyringAccount) {
  if (!dappService.getDapp(origin)) throw new Error('dapp not found')
  dappService.patchDapps({[origin]: {currentAccount}})
}
