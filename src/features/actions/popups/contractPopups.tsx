/** Popups about the contract that is called, and about whoever may spend the person's tokens or NFTs. */

import {useTranslation} from 'react-i18next'
import type {ContractRequireData, SpenderRequireData} from '@/core/actions/ActionRequireData'
import type {Chain} from '@/core/foundation/chains/Chain'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {AddressMemo} from '../AddressMemo'
import {AddressWithCopy} from '../addressValues'
import {useCommonStyle} from '../useCommonStyle'
import {BooleanValue, Protocol, TimeSpan, UnknownValue} from '../values'
import {AddressMark} from './AddressMark'
import {PopupFrame, type PopupRow} from './PopupFrame'

/**
 * The look-ups' answers are optional, `address` and `chain` are not: the shared rows need both for
 * the person's own mark.
 */
export interface ContractPopupData extends Partial<ContractRequireData> {
  address: string
  chain: Chain
  title?: string
}

export interface SpenderPopupData extends Partial<SpenderRequireData> {
  spender: string
  chain: Chain
  isRevoke?: boolean
}

export function ContractPopup({data}: {data: ContractPopupData}) {
  const {t} = useTranslation()
  // `isEOA` is fixed to false, so the age row is titled as a deploy time. A spender passes its own
  // value, and an EOA's age is titled as its first time on chain.
  const {protocol, interacted, age, popularity, note, mark} = useContractRows(data.address, {...data, isEOA: false})
  return (
    <PopupFrame
      label={data.title || t('page.signTx.interactContract')}
      subject={<AddressWithCopy address={data.address} iconWidth={14} />}
      rows={[protocol, interacted, age, popularity, note, mark]}
      unanswered={data.unanswered}
    />
  )
}

export function SpenderPopup({data, ofNFTs = false}: {data: SpenderPopupData; ofNFTs?: boolean}) {
  const {t} = useTranslation()
  const {spender, isRevoke, isEOA, riskExposure, isDanger} = data
  const {protocol, interacted, age, popularity, note, mark} = useContractRows(spender, data)
  // An undefined `isEOA` is caught first, or it would read as a contract. This covers data without
  // the answer even when no look-up is listed as unanswered.
  const addressType: PopupRow = {
    title: t('page.signTx.addressTypeTitle'),
    value: isEOA === undefined ? <UnknownValue /> : isEOA ? 'EOA' : 'Contract',
    from: 'description',
  }
  // The type check lets an exposure of 0 through as an amount. Only a value that is no number
  // becomes a dash.
  const trustValue: PopupRow = {
    title: t('page.signTx.trustValue'),
    tip: t(
      ofNFTs ? 'page.signTx.nftApprove.nftContractTrustValueTip' : 'page.signTx.tokenApprove.contractTrustValueTip',
    ),
    value: typeof riskExposure === 'number' ? formatUsdValue(riskExposure) : '-',
    from: 'trustValue',
  }
  // The value is a fixed yes, since the row is hidden unless `isDanger` is set. If the description
  // went unanswered, the frame shows the row as unknown.
  const flagged: PopupRow = {
    title: t('page.signTx.tokenApprove.flagByFerno'),
    value: <BooleanValue value />,
    from: 'description',
    hidden: !isDanger,
  }
  // For NFTs the person's own mark comes before the flag, for tokens after it.
  const verdicts = ofNFTs ? [mark, flagged] : [flagged, mark]

  return (
    <PopupFrame
      label={t(isRevoke ? 'page.signTx.revokeTokenApprove.revokeFrom' : 'page.signTx.tokenApprove.approveTo')}
      subject={<AddressWithCopy address={spender} iconWidth={14} />}
      rows={[protocol, addressType, age, trustValue, popularity, interacted, note, ...verdicts]}
      unanswered={data.unanswered}
    />
  )
}

/**
 * Takes `data` alone, as `ContractPopup` does, and fixes the NFT wording and row order.
 */
export function NFTSpenderPopup({data}: {data: SpenderPopupData}) {
  return <SpenderPopup data={data} ofNFTs />
}

/** The rows that contracts and spenders have in common. */
function useContractRows(address: string, data: Partial<SpenderRequireData> & {chain: Chain}) {
  const {t} = useTranslation()
  const style = useCommonStyle().detailPrimaryText
  // Used for its truth below, so a rank of 0 shows a dash, as does a missing one.
  const {chain, rank} = data
  // An object instead of a list, since each popup picks its own order: `interacted` is second for
  // a contract and sixth for a spender. `satisfies` checks each row yet keeps the keys known, so a
  // misspelt one fails to compile. `note` and `mark` have no `from` and are never shown as
  // unknown.
  return {
    protocol: {
      title: t('page.signTx.protocolTitle'),
      value: <Protocol value={data.protocol} textStyle={style} />,
      from: 'description',
    },
    interacted: {
      title: t('page.signTx.interacted'),
      value: <BooleanValue value={data.hasInteraction} />,
      from: 'hasInteraction',
    },
    age: {
      title: t(data.isEOA ? 'page.signTx.firstOnChain' : 'page.signTx.deployTimeTitle'),
      value: <TimeSpan value={data.bornAt} style={style} />,
      from: 'description',
    },
    popularity: {
      title: t('page.signTx.popularity'),
      value: rank ? t('page.signTx.contractPopularity', {0: rank, 1: chain.name}) : '-',
      from: 'rank',
    },
    note: {title: t('page.signTx.addressNote'), value: <AddressMemo address={address} textStyle={style} />},
    mark: {title: t('page.signTx.myMark'), value: <AddressMark address={address} chain={chain} textStyle={style} />},
  } satisfies Record<string, PopupRow>
}
