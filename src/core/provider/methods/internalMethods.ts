import {dappService, keyringService, metamaskModeService} from '@/core/container'
import {createDappBySession, nameAndIconToKeep} from '@/core/dapps/createDappBySession'
import {tellChainOf} from '@/core/dapps/dappChain'
import {openapi} from '@/core/foundation/api/openapi'
import {isRecord} from '@/core/foundation/isRecord'
import {invalidParamsError} from '@/core/foundation/ProviderError'
import {accountFor} from '../accountFor'
import {ethAccounts} from '../controller/accounts'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'
import {inTurn} from './pageTraffic'

type InternalMethod = (request: ProviderRequest) => Promise<unknown>

/** What the wallet's own script in each page asks. Answered in any state of the wallet and of the site. */
export const internalMethods: ReadonlyMap<string, InternalMethod> = new Map<string, InternalMethod>([
  ['tabCheckin', tabCheckin],
  ['getProviderState', getProviderState],
  ['ferno_getProviderState', getProviderState],
  ['ferno_getDappsInfo', getDappsInfo],
  ['ferno_getOriginIsScam', getOriginIsScam],
  ['ferno_getIsMetamaskMode', getIsMetamaskMode],
])

/** The page tells its name and icon. */
async function tabCheckin(request: ProviderRequest): Promise<null> {
  const origin = originOf(request)
  const {params} = request.data
  const told = isRecord(params) ? params : firstRecordOf(request)
  const {name, icon} = nameAndIconToKeep(told ?? {})
  const dapp = dappService.getDapp(origin)
  if (dapp) dappService.updateDapp({...dapp, name, icon})
  else dappService.addDapp(createDappBySession({origin, name, icon}))
  return null
}

async function getProviderState(request: ProviderRequest) {
  const {hex, network} = tellChainOf(originOf(request))
  return {
    chainId: hex,
    isUnlocked: keyringService.isUnlocked(),
    accounts: await ethAccounts({...request, account: accountFor(request)}),
    networkVersion: network,
  }
}

async function getDappsInfo(request: ProviderRequest) {
  const domains = firstRecordOf(request)?.domains
  const ids = Array.isArray(domains) ? domains.map(String) : []
  const infos = await inTurn(request, () => openapi.getDappsInfo({ids}))
  return Object.fromEntries(infos.map(info => [info.id, info]))
}

async function getOriginIsScam(request: ProviderRequest): Promise<unknown> {
  const {origin, source} = firstRecordOf(request) ?? {}
  if (typeof origin !== 'string') throw invalidParamsError('origin is required')
  return inTurn(request, () => openapi.getOriginIsScam(origin, String(source ?? '')))
}

async function getIsMetamaskMode(request: ProviderRequest): Promise<boolean> {
  const origin = originOf(request)
  return Boolean(origin) && metamaskModeService.checkIsMetamaskMode(origin)
}

function firstRecordOf(request: ProviderRequest): Record<string, unknown> | undefined {
  const [first] = paramsOf(request)
  return isRecord(first) ? first : undefined
}
