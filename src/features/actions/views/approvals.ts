/*
 * Builds the table lines for approvals of tokens, NFTs and collections, and for permits, as plain
 * data. A view puts what is granted first, then the expiry where its kind has one, and the spender
 * last. Amounts and balances are brought to decimal texts in token units, so that they can be
 * compared without losing digits. Balances and facts about the spender come from `requireData` of
 * the context, where a failed look-up is kept apart from an empty answer. Only `approveToken` can
 * offer a setter, which hands rewritten call data to the `onChange` of the request.
 */
import {BigNumber} from 'bignumber.js'
import type {ActionKinds} from '@/core/actions/ParsedActionData'
import type {Expiry} from '@/core/foundation/api/records/actions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {getCustomTxParamsData, isApprovalCall} from '@/core/gas/callData/approvalAmount'
import {hasFailed, interactionFact, protocolFact, text, words} from './facts'
import type {Allowance, Finding, Line, ViewContext} from './Line'
import type {Views} from './Views'

/**
 * Shared by `allowanceLine` and the batch view, which sets the title of its token lines itself.
 */
const APPROVE_TOKEN = 'page.signTx.tokenApprove.approveToken'

/**
 * The same four checks on a spender run under different rule ids for each kind of approval.
 * `spenderLine` takes its `kind` from the keys of this table, so a new kind needs a row here
 * before it can have a spender line.
 */
const SPENDER_RULES = {
  approveToken: {addressType: '1022', trustValue: '1150', age: '1024', flagged: '1029'},
  approveNFT: {addressType: '1043', trustValue: '1147', age: '1045', flagged: '1052'},
  approveNFTCollection: {addressType: '1053', trustValue: '1146', age: '1055', flagged: '1060'},
  permit: {addressType: '1077', trustValue: '1148', age: '1079', flagged: '1106'},
  permit2: {addressType: '1071', trustValue: '1149', age: '1073', flagged: '1075'},
  batchPermit2: {addressType: '1109', trustValue: '1145', age: '1111', flagged: '1113'},
}

export const approvalViews = {
  // The amount comes in the smallest unit of the token and has to be shifted by its decimals. The
  // permits below carry amounts that are already in token units.
  approveToken: ({token, spender}, context) => [
    allowanceLine({
      token,
      amount: inTokenUnits(token.raw_amount, token),
      balance: singleBalance(context),
      setAmount: amountSetter(token, context),
    }),
    spenderLine('approveToken', spender, context),
  ],

  approveNFT: ({nft, spender}, context) => [
    {title: 'page.signTx.nftApprove.approveNFT', value: {type: 'nft', nft, chain: context.chain}},
    spenderLine('approveNFT', spender, context),
  ],

  approveNFTCollection: ({collection, spender}, context) => [
    {
      title: 'page.signTx.nftCollectionApprove.approveCollection',
      value: {type: 'collection', collection, chain: context.chain},
    },
    spenderLine('approveNFTCollection', spender, context),
  ],

  permit: ({token, spender, expire_at}, context) => [
    permitLine(token, singleBalance(context)),
    signatureExpiryLine(expire_at),
    spenderLine('permit', spender, context),
  ],

  permit2: (permit, context) => [
    permitLine(permit.token, singleBalance(context)),
    ...permit2ExpiryLines(permit),
    spenderLine('permit2', permit.spender, context),
  ],

  // Each token gets its own line, but only the first has the title, so the lines read as one
  // group. The title stands after the spread because it must replace the one that `permitLine`
  // sets.
  batchPermit2: (permit, context) => {
    // Balances are found by token id. Without a list of holdings the map is empty. A token that is
    // not in it gets an undefined balance, which means not known, and not "0" as in
    // `singleBalance`.
    const balances = new Map(context.requireData.tokens?.map(holding => [holding.id, balanceOf(holding)]))
    return [
      ...permit.token_list.map(
        (token, index): Line => ({
          ...permitLine(token, balances.get(token.id)),
          title: index === 0 ? APPROVE_TOKEN : undefined,
        }),
      ),
      ...permit2ExpiryLines(permit),
      spenderLine('batchPermit2', permit.spender, context),
    ]
  },
} satisfies Partial<Views>

/**
 * "1500000" with 6 decimals gives "1.5". BigNumber also reads texts that begin with 0x, and
 * `toFixed` without an argument keeps all digits and never writes an exponent.
 */
function inTokenUnits(rawAmount: number | string, {decimals}: TokenItem): string {
  return new BigNumber(rawAmount).shiftedBy(-decimals).toFixed()
}

/** The hexadecimal amount is the exact one: the other may be a number that has lost its last digits. */
function balanceOf(holding: TokenItem): string | undefined {
  // An empty hexadecimal text is passed over as well as a missing one, which `??` would not do.
  const rawAmount = holding.raw_amount_hex_str || holding.raw_amount
  // Only a missing or empty amount is unknown. A raw amount of 0 is a real balance and gives "0".
  return rawAmount === undefined || rawAmount === '' ? undefined : inTokenUnits(rawAmount, holding)
}

/**
 * Without a holding the balance is "0", but only if the look-up was answered. After a failed one
 * it is undefined, so that nobody reads it as an empty account.
 */
function singleBalance({requireData}: ViewContext): string | undefined {
  if (requireData.token) return balanceOf(requireData.token)
  return hasFailed('holding', requireData) ? undefined : '0'
}

/** Only a transaction can be rewritten. A message is signed as the site wrote it. */
function amountSetter({decimals}: TokenItem, {request}: ViewContext): Allowance['setAmount'] {
  if (request.type !== 'transaction') return undefined
  const {onChange} = request
  const {data = ''} = request.tx
  // A setter is given only when somebody listens for the change and the data is itself an approval
  // call. An approval wrapped in a batch gets none.
  if (!onChange || !isApprovalCall(data)) return undefined
  // Each edit starts from the data this line was built with, so a second edit replaces the first
  // and does not build on it.
  return amount => {
    // The cap counts whole tokens, before the decimals are applied: a wish for thirty digits of
    // tokens becomes 9007199254740991. Smaller amounts pass with every digit, as they are compared
    // as BigNumber and not as floating point numbers.
    const customPermissionAmount = BigNumber.min(amount, Number.MAX_SAFE_INTEGER.toString()).toFixed()
    onChange({data: getCustomTxParamsData(data, {customPermissionAmount, decimals})})
  }
}

/**
 * One record feeds both the value and the balance below it, so the two cannot drift apart.
 */
function allowanceLine(allowance: Allowance): Line {
  return {
    title: APPROVE_TOKEN,
    value: {type: 'allowance', allowance},
    details: [{title: 'page.signTx.tokenApprove.myBalance', value: {type: 'allowanceBalance', allowance}}],
  }
}

/**
 * No setter is passed, so the amount of a permit cannot be edited. `toFixed` writes a number like
 * 1e21 out in full.
 */
function permitLine(token: TokenItem, balance: string | undefined): Line {
  return allowanceLine({token, amount: new BigNumber(token.amount).toFixed(), balance})
}

function signatureExpiryLine(until: Expiry | undefined): Line {
  return {
    title: 'page.signTypedData.permit2.sigExpireTime',
    tip: 'page.signTypedData.permit2.sigExpireTimeTip',
    value: {type: 'timeLeft', until},
  }
}

/**
 * Two deadlines that are easily confused: until when the signature can be used, and until when the
 * allowance it grants lasts.
 */
function permit2ExpiryLines({sig_expire_at, expire_at}: ActionKinds['permit2' | 'batchPermit2']): Line[] {
  return [
    signatureExpiryLine(sig_expire_at),
    {title: 'page.signTypedData.permit2.approvalExpiretime', value: {type: 'timeLeft', until: expire_at}},
  ]
}

/**
 * The first two say the same words and differ only in level, so the level alone tells them apart.
 */
const MARKS: Finding[] = [
  {rule: '1134', forbidden: 'page.signTx.markAsBlock'},
  {rule: '1136', warning: 'page.signTx.markAsBlock'},
  {rule: '1133', safe: 'page.signTx.markAsTrust'},
]

function spenderLine(kind: keyof typeof SPENDER_RULES, spender: string, {requireData, chain}: ViewContext): Line {
  const rules = SPENDER_RULES[kind]
  const type = kind === 'approveNFT' || kind === 'approveNFTCollection' ? 'nftSpender' : 'spender'
  // Without a title a finding shows the name of its level, which is what `approveToken` does with
  // the marks.
  const markTitle = kind === 'approveToken' ? undefined : 'page.signTx.myMark'
  // `spender` and `chain` come after the spread, so they win over fields of the same name in
  // `requireData`.
  return {
    title: 'page.signTx.tokenApprove.approveTo',
    value: {type: 'party', address: spender, popup: {type, data: {...requireData, spender, chain}}},
    details: [
      protocolFact(requireData),
      interactionFact(requireData),
      {rule: rules.addressType, title: 'page.signTx.addressTypeTitle', danger: 'page.signTx.tokenApprove.eoaAddress'},
      {
        rule: rules.trustValue,
        title: 'page.signTx.trustValueTitle',
        tip: 'page.signTx.tokenApprove.contractTrustValueTip',
        warning: text('$0'),
      },
      {
        rule: rules.age,
        title: 'page.signTx.deployTimeTitle',
        warning: words('page.signTx.tokenApprove.deployTimeLessThan', {value: '3'}),
      },
      {rule: rules.flagged, title: 'page.signTx.tokenApprove.flagByFerno', danger: 'page.signTx.yes'},
      ...MARKS.map((mark): Finding => ({...mark, title: markTitle})),
    ],
  }
}
