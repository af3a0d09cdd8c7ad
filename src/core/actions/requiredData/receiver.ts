/*
 * Gathers what is known about the address that receives a transfer. Independent questions to the
 * remote API and the wallet run side by side, while the description is followed by questions that
 * depend on it. They all share one Lookups object, whose outcome is added once everything has
 * settled. A question that gets no answer leaves a neutral default in the result.
 */
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {Exchange, SendRequireData} from '../ActionRequireData'
import {getProtocol} from '../getProtocol'
import type {ActionFetchContext} from './ActionFetchContext'
import {isFlagged} from './counterparty'
import {Lookups} from './Lookups'

interface Transfer {
  to: string
  /** What is sent. An exchange is asked whether it takes it. */
  token?: Pick<TokenItem, 'id' | 'chain'>
}

/**
 * Stands in when no description arrives, and is the base that readDescription copies. It is one
 * shared object, so it must not be changed in place.
 */
const UNDESCRIBED = {
  eoa: null,
  cex: null,
  contract: null,
  usd_value: 0,
  protocol: null,
  isTokenContract: false,
  isDanger: false,
  name: null,
}

/**
 * Derived from the defaults, so a key added there becomes part of this type too.
 */
type Description = Pick<SendRequireData, keyof typeof UNDESCRIBED>

/** Everything about the receiver of a transfer. Only a failure of the wallet itself fails it. */
export async function fetchDataSend(context: ActionFetchContext, transfer: Transfer): Promise<SendRequireData> {
  const {apiProvider: api, walletProvider: wallet, chainId, sender} = context
  const {to} = transfer
  const lookups = new Lookups()
  // The keyring question is not wrapped by lookups, so its rejection rejects the whole call. The
  // others give undefined when they fail and get their defaults below.
  const [keyringType, hasTransfer, description, usedChains, isSpoofing] = await Promise.all([
    wallet.hasPrivateKeyInWallet(to),
    lookups.ask('hasTransfer', api.hasTransfer(chainId, sender, to), 'has_transfer'),
    describeReceiver(context, transfer, lookups),
    lookups.askWhole('usedChains', api.addrUsedChainList(to)),
    lookups.ask('spoofing', api.checkSpoofing({from: sender, to}), 'is_spoofing'),
  ])
  // The outcome is spread last and must be read after the await above, when describeReceiver has
  // also finished using the shared lookups.
  return {
    ...description,
    hasTransfer: hasTransfer ?? false,
    usedChains: usedChains ?? [],
    receiverIsSpoofing: isSpoofing ?? false,
    onTransferWhitelist: wallet.getWhitelist().includes(to.toLowerCase()),
    whitelistEnable: wallet.isWhitelistEnabled(),
    hasReceiverPrivateKeyInWallet: keyringType === KEYRING_TYPE.SimpleKeyring,
    hasReceiverMnemonicInWallet: keyringType === KEYRING_TYPE.HdKeyring,
    ...lookups.outcome(),
  }
}

/** Asks one question after the other, and ends with what it has at the first that fails. */
async function describeReceiver(
  context: ActionFetchContext,
  {to, token}: Transfer,
  lookups: Lookups,
): Promise<Description> {
  const {apiProvider: api, walletProvider: wallet, chainId} = context
  const desc = await lookups.describe(api, to)
  if (!desc) return UNDESCRIBED

  // This object is fresh for each call, and so is its cex, which is why both can be filled in
  // below without touching the context or the defaults.
  const found = readDescription(desc, to, context)
  // Transfers without a token, such as a change of owner, skip this step.
  if (found.cex && token) {
    const request = api.depositCexSupport(token.id, token.chain, found.cex.id)
    const supportToken = await lookups.ask('depositSupport', request, 'support')
    // Leaving here also skips the token contract question, so isTokenContract stays false and name
    // stays null.
    if (supportToken === undefined) return found
    found.cex.supportToken = supportToken
  }
  // Only an address with a contract on some chain is asked about, and the question concerns the
  // chain of the action.
  if (found.contract) {
    const isToken = await lookups.ask('isTokenContract', api.isTokenContract(chainId, to), 'is_token')
    if (isToken === undefined) return found
    found.isTokenContract = isToken
  }
  // An alias from the wallet wins over the name from the server. Aliases are looked up in lower
  // case.
  return {...found, name: wallet.ALIAS_ADDRESS[to.toLowerCase()] ?? desc.name ?? null}
}

function readDescription(desc: AddrDescription, address: string, context: ActionFetchContext): Description {
  const cex = exchangeOf(desc, context.cex)
  // An empty contract object counts as no contract. The address is then an eoa, unless it belongs
  // to an exchange.
  const contract = desc.contract && Object.keys(desc.contract).length > 0 ? desc.contract : null
  return {
    ...UNDESCRIBED,
    cex,
    contract,
    eoa: cex || contract ? null : {id: address, bornAt: desc.born_at},
    protocol: getProtocol(desc.protocol, context.chainId),
    usd_value: desc.usd_value,
    isDanger: isFlagged(desc),
  }
}

/** What the person said about the address wins over what the server thinks. */
function exchangeOf({cex, born_at: bornAt}: AddrDescription, tagged?: Exchange): SendRequireData['cex'] {
  // The tag has no birth date, so that still comes from the server. A tagged address counts as a
  // deposit address.
  if (tagged) return {...tagged, bornAt, isDeposit: true}
  return cex?.id ? {id: cex.id, name: cex.name, logo: cex.logo_url, bornAt, isDeposit: cex.is_deposit} : null
}
