import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {findChain} from '@/core/foundation/chains/findChain'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {abbreviateNumber} from '@/core/foundation/format/numbers'
import {formatDate} from '@/core/foundation/format/time'
import type {Translate} from '@/i18n'

export function collectionNameOf({contract_name, collection}: ListedNFT): string {
  return contract_name || collection?.name || ''
}

/** The rows under an NFT's picture: the key of each label, and its value. */
export function nftFacts({chain, pay_token, usd_price}: ListedNFT, collectionName: string, t: Translate) {
  return [
    ['Collection', collectionName],
    ['Chain', findChain({serverId: chain || 'eth'})?.name ?? ''],
    ['PurschaseDate', pay_token?.time_at ? formatDate(pay_token.time_at * 1000, 'dashedDate', t) : '-'],
    ['LastPrice', usd_price ? formatUsdValue(usd_price, 2) : '-'],
  ] as const
}

/** The number of copies, short enough for the corner of a picture. */
export function copiesText(amount: number): string {
  const text = abbreviateNumber(amount) ?? ''
  return text.endsWith('T') && Number.parseFloat(text) > 999 ? `${text}+` : text
}
