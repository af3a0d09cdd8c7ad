import type {KeyringAccount} from '@/core/accounts/Account'
import {dappService, notificationService, preferenceService} from '@/core/container'
import {chainOfOrigin, pushAccountsChanged, pushChainChanged} from '@/core/dapps/dappChain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isRecord} from '@/core/foundation/isRecord'
import {connectDapp} from '../apisDapp'
import {originOf, type ProviderRequest} from '../ProviderRequest'
import {makeAskOnce} from './askOnce'
import type {FlowStep} from './FlowContext'

interface ConnectResult {
  defaultChain?: string
  defaultAccount?: KeyringAccount
}

const askOnce = makeAskOnce('Already processing connect. Please wait.')

/** Asks whether the site may see an account, and which one. */
export const connect: FlowStep = async ({request, method}, next) => {
  const origin = originOf(request)
  if (method.needs === 'nothing' || dappService.hasPermission(origin)) return next()

  const {defaultChain, defaultAccount} = await askOnce(origin, () => askToConnect(request))
  const {name = '', icon = '', $mobileCtx} = request.session ?? {}
  const account = defaultAccount ?? preferenceService.getFallbackAccount()
  await connectDapp({
    origin,
    chainId: defaultChain || CHAINS_ENUM.ETH,
    currentAccount: account,
    session: {origin, name, icon, $mobileCtx},
  })
  request.account = account
  // The person may have chosen another chain than the page has seen, whatever it asked for.
  pushAccountsChanged(origin, account ? [account.address.toLowerCase()] : [])
  pushChainChanged(origin, chainOfOrigin(origin))
  return next()
}

async function askToConnect(request: ProviderRequest): Promise<ConnectResult> {
  request.requestedApproval = true
  const {name, icon, $mobileCtx} = request.session ?? {}
  const answer = await notificationService.requestApproval(
    {
      params: {origin: originOf(request), name, icon, $mobileCtx},
      account: request.account,
      approvalComponent: 'Connect',
    },
    {height: 800},
  )
  return isConnectResult(answer) ? answer : {}
}

function isConnectResult(answer: unknown): answer is ConnectResult {
  return isRecord(answer)
}
