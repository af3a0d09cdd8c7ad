/** What trips each rule, for tests and the gallery. */

import type {SecurityLevel} from '@/core/securityEngine/SecurityRule'
import type {ActionRequireData} from '../ActionRequireData'
import {SAMPLE_ORIGIN} from './explainSample'
import type {SampleChange, SampleKind} from './judgeSample'
import {atLeast, sampleNFT, sampleToken} from './sampleAssets'
import {EXCHANGE_CONTRACT, inDays, KNOWN_RECEIVER, SECOND_ADDRESS, SENDER, STRANGER} from './sampleParties'

/** Pairs each kind with its id. A single id belongs to all of them. */
const each = (ids: string, ...kinds: SampleKind[]) =>
  kinds.map((kind, index) => ({kind, id: ids.split(' ')[index] ?? ids}))
/**
 * With '1018 1036', send gets 1018 and sendNFT gets 1036. With '1016' there is no second part, so
 * both get 1016. Any other mismatch would use the whole string as an id, so give either one id or
 * one for each kind.
 */
const sends = (ids: string) => each(ids, 'send', 'sendNFT')
/**
 * Ids are matched by position, so '1022 1043 1053 1077 1071 1109' gives permit 1077 and permit2
 * 1071. Reordering the kinds would silently move the ids in the table.
 */
const approvals = (ids: string) =>
  each(ids, 'approveToken', 'approveNFT', 'approveNFTCollection', 'permit', 'permit2', 'batchPermit2')
/**
 * The order matters here as well: in '1008 1097 1107 1090' the last id belongs to swapTokenOrder.
 * The kinds multiSwap and swapLimitPay are not in this group and are named separately where a row
 * needs them.
 */
const trades = (ids: string) => each(ids, 'swap', 'crossToken', 'crossSwapToken', 'swapTokenOrder')
const wraps = (ids: string) => each(ids, 'wrapToken', 'unWrapToken')
const listings = (ids: string) => each(ids, 'sellNFT', 'batchSellNFT')
/**
 * Takes a single id, because it is handed on to groups of different sizes. It yields 13 pairs:
 * four trades, two wraps, two listings and the five kinds named here.
 */
const calls = (id: string) => [
  ...[trades, wraps, listings].flatMap(group => group(id)),
  ...each(id, 'assetOrder', 'buyNFT', 'common', 'contractCall', 'typedCall'),
]

/**
 * Returns a change with just this key, so the result can be spread together with a payload or a
 * simulation.
 */
const facts = (facts: ActionRequireData) => ({facts})
const payload = (payload: object) => ({payload})
/**
 * Changes the payload only. The facts stay those of the sample, which is enough for rules that
 * compare the receiver with the user's addresses.
 */
const paysTo = (receiver: string) => payload({receiver})
/**
 * Sets the address in both places, because no lookup runs for a sample and unexpectedAddr would
 * otherwise be absent.
 */
const describedPayout = (address: string) => ({
  ...paysTo(address),
  ...facts({unexpectedAddr: {...KNOWN_RECEIVER, address}}),
})
/**
 * Takes the arguments of atLeast, so the amount is a promised minimum. What the simulation
 * received is not changed.
 */
const receives = (...token: Parameters<typeof atLeast>) => payload({receive_token: atLeast(...token)})
/**
 * The simulation receives nothing, so the promised amount is what separates the two cases: for
 * SECOND_ADDRESS, a promise of 0 trips rule 1012 and one of 1984 does not.
 */
const promisesTo = (receiver: string, dollars: number) => ({
  ...payload({receiver, receive_token: atLeast('USDC', dollars)}),
  simulation: {received: []},
})
/**
 * Keeps 1984 USDC, the amount of the swap sample, so that for a swap the label is the only
 * difference.
 */
const labelled = (label: object) => receives('USDC', 1984, label)
/**
 * Promise and simulated result are the same amount, so slippage between them plays no part and
 * only the value against 1 ETH counts. At 1880 the rule warns, at 1500 it reports danger, and 1920
 * passes.
 */
const sellsEthFor = (dollars: number) => ({
  payload: {pay_token: sampleToken('ETH', 1), receive_token: atLeast('USDC', dollars)},
  simulation: {received: [sampleToken('USDC', dollars)]},
})
/**
 * The first flag is for a deposit address, the second for support of the token. Each has a rule of
 * its own, and exchange(true, true) is the near miss for both.
 */
const exchange = (isDeposit: boolean, supportToken: boolean) =>
  facts({cex: {id: 'x', name: 'X', logo: '', bornAt: null, isDeposit, supportToken}})
/**
 * The address is the contract that the samples call or approve, so only the chain decides whether
 * the mark matches the action.
 */
const marked = (list: 'contractBlacklist' | 'contractWhitelist', chainId: string) => ({
  marks: {[list]: [{address: EXCHANGE_CONTRACT, chainId}]},
})
/**
 * Carries both flags on purpose. It trips the rule for fake tokens and is the near miss of the
 * rule for suspicious ones, which shows that being unverified takes precedence.
 */
const FAKE = {is_verified: false, is_suspicious: true}
const SUSPICIOUS = {is_suspicious: true}
/**
 * Tiny but not zero, for cases where something is received that is worth next to nothing.
 */
const DUST = sampleToken('WETH', 1e-18)
/**
 * When the simulation failed, the promise counts instead: alone this is a near miss of rule 1012,
 * but with a promise of 0 USDC it trips it.
 */
const UNSIMULATED = {simulation: {hasFailed: true}}
const BLOCKED = marked('contractBlacklist', 'eth')
/**
 * Serves two ways: it is the near miss where a block on the same chain is forbidden, and it trips
 * the warning for a block on another chain.
 */
const BLOCKED_ELSEWHERE = marked('contractBlacklist', 'bsc')
/**
 * One row combines these marks with a blacklisted address and still expects forbidden, so the
 * blacklist has to win over the whitelist.
 */
const TRUSTED = marked('contractWhitelist', 'eth')

/** The rules, the level that they give, what trips them, and a near miss that does not. */
const TABLE: [{kind: SampleKind; id: string}[], SecurityLevel, SampleChange, SampleChange?][] = [
  [sends('1016'), 'danger', facts({contract: {eth: {}}, isTokenContract: true}), facts({contract: {eth: {}}})],
  [sends('1018 1036'), 'warning', facts({hasTransfer: false})],
  [sends('1019 1037'), 'danger', facts({contract: {bsc: {}}}), facts({contract: {bsc: {}, eth: {}}})],
  [sends('1020 1038'), 'danger', exchange(true, false), exchange(true, true)],
  [sends('1021 1039'), 'danger', exchange(false, true), exchange(true, true)],
  [
    sends('1033 1042'),
    'safe',
    facts({onTransferWhitelist: true}),
    facts({onTransferWhitelist: true, whitelistEnable: false}),
  ],
  [sends('1142'), 'safe', facts({hasReceiverMnemonicInWallet: true})],
  [sends('1142'), 'safe', facts({hasReceiverPrivateKeyInWallet: true})],
  [sends('1143'), 'danger', facts({receiverIsSpoofing: true})],
  [sends('1143'), 'danger', facts({isDanger: true, unanswered: ['spoofing']})],
  [each('1151', 'transferOwner'), 'danger', facts({receiver: KNOWN_RECEIVER})],

  [approvals('1022 1043 1053 1077 1071 1109'), 'danger', facts({isEOA: true, bornAt: inDays(-1)})],
  [approvals('1150 1147 1146 1148 1149 1145'), 'warning', facts({riskExposure: 0}), facts({riskExposure: null})],
  [approvals('1024 1045 1055 1079 1073 1111'), 'warning', facts({bornAt: inDays(-2.9)}), facts({bornAt: inDays(-3)})],
  [approvals('1029 1052 1060 1106 1075 1113'), 'danger', facts({isDanger: true})],
  [approvals('1133'), 'safe', TRUSTED, marked('contractWhitelist', 'bsc')],
  [approvals('1134'), 'forbidden', BLOCKED, BLOCKED_ELSEWHERE],
  [approvals('1134'), 'forbidden', {marks: {...TRUSTED.marks, addressBlacklist: [EXCHANGE_CONTRACT]}}],
  [approvals('1136'), 'warning', BLOCKED_ELSEWHERE, BLOCKED],
  [each('1118', 'revokeToken'), 'warning', {simulation: {gasUsed: 600_000}}, {simulation: {gasUsed: 400_000}}],
  [each('1118', 'revokeToken'), 'danger', {simulation: {gasUsed: 3_000_000}}],

  [trades('1008 1097 1107 1090'), 'danger', labelled(FAKE), labelled(SUSPICIOUS)],
  [trades('1009 1098 1108 1091'), 'warning', labelled(SUSPICIOUS), labelled(FAKE)],
  [trades('1012 1105 1104 1095'), 'warning', sellsEthFor(1880), sellsEthFor(1920)],
  [trades('1012 1105 1104 1095'), 'danger', sellsEthFor(1500), sellsEthFor(3000)],
  [each('1012', 'swap'), 'danger', {simulation: {received: []}}],
  [each('1012', 'swap'), 'danger', {...UNSIMULATED, ...receives('USDC', 0)}, UNSIMULATED],
  [each('1012', 'swap'), 'danger', promisesTo(SECOND_ADDRESS, 0), promisesTo(SECOND_ADDRESS, 1984)],
  [each('1011', 'swap'), 'warning', receives('USDC', 1700), receives('USDC', 1800)],
  [each('1011', 'swap'), 'danger', receives('USDC', 0)],
  [wraps('1061 1062'), 'warning', receives('WETH', 0.99)],
  [wraps('1061 1062'), 'danger', receives('WETH', 0.5)],
  [[...each('1069', 'swap'), ...wraps('1093')], 'warning', paysTo(STRANGER), paysTo(SECOND_ADDRESS)],
  [each('1103 1096', 'crossToken', 'crossSwapToken'), 'danger', paysTo(STRANGER), paysTo(SECOND_ADDRESS)],
  [each('1139', 'common'), 'danger', describedPayout(STRANGER), describedPayout(SECOND_ADDRESS)],

  [
    each('1094 1085 1082', 'swapTokenOrder', 'buyNFT', 'sellNFT'),
    'danger',
    paysTo(SECOND_ADDRESS),
    paysTo(SENDER.toUpperCase()),
  ],
  [each('1115', 'batchSellNFT', 'assetOrder', 'multiSwap', 'swapLimitPay'), 'danger', paysTo(STRANGER), paysTo('')],
  [each('1081 1114 1114', 'sellNFT', 'batchSellNFT', 'assetOrder'), 'warning', payload({takers: [STRANGER]})],
  [each('1086', 'buyNFT'), 'danger', payload({receive_nft: sampleNFT(1, FAKE)})],
  [each('1087', 'buyNFT'), 'warning', payload({receive_nft: sampleNFT(1, SUSPICIOUS)})],
  [listings('1083 1116'), 'danger', labelled(FAKE)],
  [listings('1084 1117'), 'warning', labelled(SUSPICIOUS)],
  [listings('1084 1117'), 'danger', receives('USDC', 50), receives('USDC', 400)],
  [listings('1084 1117'), 'danger', receives('WETH', 1000, {price: 0})],
  [each('1084', 'sellNFT'), 'danger', payload({pay_nft: sampleNFT(7, {floor_price: 0}), receive_token: DUST})],
  [each('1144', 'assetOrder'), 'danger', payload({pay_token_list: [sampleToken('USDC', 50_000)]})],
  [
    each('1144', 'assetOrder'),
    'danger',
    payload({receive_token_list: []}),
    payload({receive_token_list: [], receive_nft_list: [sampleNFT(1)]}),
  ],
  [
    each('1144', 'assetOrder'),
    'danger',
    payload({
      receive_token_list: [DUST, sampleToken('USDC', 900, FAKE)],
      receive_nft_list: [sampleNFT(1, SUSPICIOUS)],
    }),
  ],

  [[...calls('1135'), ...each('1135', 'multiSwap', 'swapLimitPay')], 'forbidden', BLOCKED, BLOCKED_ELSEWHERE],
  [calls('1137'), 'warning', BLOCKED_ELSEWHERE, BLOCKED],
  [each('1152', 'contractCall'), 'danger', facts({isDanger: true})],
  [each('1153', 'contractCall', 'typedCall'), 'warning', {isGrant: true}],
  [
    each('1088', 'verifyAddress'),
    'forbidden',
    {marks: {originBlacklist: [SAMPLE_ORIGIN]}},
    {marks: {originWhitelist: [SAMPLE_ORIGIN]}},
  ],
  [each('1089', 'verifyAddress'), 'danger', {isPhishing: true}],
]

/**
 * Makes one case for each pair of kind and id, so a row with sends gives two and a row with
 * approvals gives six. The same pair can occur in several rows, with another level or another
 * trigger, so it is no unique key. Rows without a near miss leave spares undefined.
 */
export const RULE_CASES = TABLE.flatMap(([rules, level, trips, spares]) =>
  rules.map(rule => ({...rule, level, trips, spares})),
)
