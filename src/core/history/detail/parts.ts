/** Lines and rows that the details of remote and of local transactions share. */

import type {BigNumber} from 'bignumber.js'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatAmount} from '@/core/foundation/format/amounts'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {formatIntlTimestamp} from '@/core/foundation/format/time'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {Translate} from '@/i18n'
import type {RequestContext} from '../sent/txRecords'
import type {AssetLine, Fact} from './Detail'

const LONGEST_SYMBOL = 16
const LONGEST_NAME = 30

/** Scam tokens carry whole advertisements as their symbols. */
export function symbolText(token: TokenItem | undefined): string {
  return strangersText(getTokenSymbol(token), LONGEST_SYMBOL)
}

export function strangersText(text: string, longest = LONGEST_NAME): string {
  return text && isolateDirection(ellipsisOverflowedText(text, longest))
}

export function tokenLine(sign: '+' | '-', token: TokenItem | undefined, amount: BigNumber | number): AssetLine {
  const text = `${sign} ${formatAmount(amount)} ${symbolText(token)}`
  return {asset: {type: 'token', token}, text, isGain: sign === '+'}
}

export function dateRow(ms: number, t: Translate): Fact {
  return {label: 'Date', type: 'text', text: formatIntlTimestamp(ms, t)}
}

export function gasFeeRow(amount = 0, symbol = '', usd = 0): Fact {
  return {label: 'GasFee', type: 'text', text: `${formatAmount(amount)} ${symbol} ($${formatAmount(usd)})`}
}

const FORM_SOURCES = {send: ['sendToken', 'sendNFT'], swap: ['swap', 'approvalAndSwap|swap']}

/** The transaction was made in that form of this app, and not by a dapp. */
export function isFromForm(form: keyof typeof FORM_SOURCES, $ctx: RequestContext | undefined): boolean {
  return FORM_SOURCES[form].includes($ctx?.ga?.source ?? '')
}
