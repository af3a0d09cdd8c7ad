/*
 * Exercises NFT media, token history and the token sheet with awkward input: very long names,
 * right-to-left text, missing files and an unknown chain. The media and history sections use built
 * records, while the sheets draw on the wallet's first account and its tokens. Small builders fill
 * in complete records, so each sample states only what is unusual about it.
 */
import {useState} from 'react'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {FRIEND, inDays} from '@/core/actions/samples/sampleParties'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import type {HistoryEntry} from '@/core/history/useTokenHistory'
import {useTokens} from '@/core/portfolio/single/useTokens'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'
import {NFTWithName} from '@/features/actions/NFTWithName'
import {BottomSheetModalTokenDetail} from '@/features/tokens/BottomSheetModalTokenDetail'
import {HistoryItem} from '@/features/tokens/HistoryItem'
import {Media} from '@/features/tokens/Media'
import {IconDefaultNFT} from '@/features/tokens/nftIcons'
import {TokenSummary} from '@/features/tokens/TokenSummary'
import {useTokenDetailSheetModalOnApprovals} from '@/features/tokens/useTokenDetailSheetModalOnApprovals'
import {settings} from '@/platform/settings'
import {Button} from '@/ui/classic/Button'
import {LONG, MIRRORED, RIGHT_TO_LEFT} from '../hostileNames'
import {Row, Section} from '../Section'

const PICTURE = `${settings.FERNO_STATIC_URL}/pictures/fern`
const VIDEO = `${settings.FERNO_STATIC_URL}/ripples.mp4`

export function NftMedia() {
  const placeholder = <IconDefaultNFT />
  // Later spreads set `name` again because the component reads it from the object it is given,
  // beside fields such as `content` and `amount`.
  const fake = sampleNFT(2, {name: LONG, is_verified: false, is_suspicious: true})
  // The altered video path and the foreign host exercise the failure placeholder, while the same
  // video appears once as a still preview and once playable.
  return (
    <Section title="NFT media">
      <Row>
        <Media src={PICTURE} />
        <Media src="https://elsewhere.example/fern.png" failedPlaceholder={placeholder} />
        <Media type="video_url" src={VIDEO} playIconSize={28} />
        <Media type="video_url" src={`${VIDEO}.gone`} failedPlaceholder={placeholder} />
        <Media type="video_url" src={VIDEO} playable style={{width: 212}} />
      </Row>
      <NFTWithName nft={{...fake, name: LONG, content: PICTURE, amount: 1e15, usd_price: 1234.5}} />
      <NFTWithName nft={{...fake, name: LONG}} showTokenLabel />
      <NFTWithName nft={{...sampleNFT(3, {is_suspicious: true}), name: RIGHT_TO_LEFT}} showTokenLabel />
    </Section>
  )
}

/**
 * Sets both symbol fields, so the awkward name shows whichever one a component prefers. The huge
 * amount adds pressure on the layout, and `is_core: false` marks the token as unlisted.
 */
const named = (symbol: string) =>
  sampleToken('DAI', 123_456_789_012.5, {symbol, optimized_symbol: symbol, is_core: false})

/**
 * Builds a full history entry in which the category decides the transfers: a send fills `sends`, a
 * receive fills `receives`, a swap fills both with the same transfer, and approve or cancel leaves
 * both empty. `changes` is spread last, so it can override any field.
 */
function entry(cate_id: string, token: TokenItem, changes: Partial<HistoryEntry> = {}): HistoryEntry {
  const transfer = {token_id: token.id, amount: token.amount, price: token.price, to_addr: FRIEND, from_addr: FRIEND}
  // The dictionaries are keyed by id, as the entry refers to its token and project by id alone.
  // Passing `project_id: 'long'` thus selects the project with the long name. The id is the same
  // for each entry, so it can't serve as a list key.
  return {
    id: `0x${'5e'.repeat(32)}`,
    chain: 'eth',
    time_at: inDays(-2),
    cate_id,
    tx: {name: '', status: 1, from_addr: FRIEND, to_addr: FRIEND},
    sends: cate_id === 'send' || cate_id === 'swap' ? [transfer] : [],
    receives: cate_id === 'receive' || cate_id === 'swap' ? [transfer] : [],
    token_approve: {token_id: token.id, value: token.amount, spender: FRIEND},
    project_id: null,
    is_scam: false,
    other_addr: FRIEND,
    projectDict: {long: {id: 'long', chain: 'eth', name: LONG, logo_url: PICTURE}},
    cateDict: {send: {id: 'send', name: 'Send'}, receive: {id: 'receive', name: 'Receive'}},
    tokenDict: {[token.id]: token},
    ...changes,
  }
}

export function TokenHistory() {
  const dollar = sampleToken('USDC', 25)
  return (
    <Section title="Token history">
      <TokenSummary token={new DisplayedToken(named(LONG))} linksToExplorer />
      <TokenSummary token={new DisplayedToken(named(RIGHT_TO_LEFT))} isBalanceUnknown />
      <HistoryItem data={entry('send', dollar)} />
      <HistoryItem data={entry('swap', named(RIGHT_TO_LEFT), {project_id: 'long'})} />
      <HistoryItem data={entry('receive', named(MIRRORED), {is_scam: true})} />
      <HistoryItem data={entry('approve', named(LONG))} />
      <HistoryItem data={entry('cancel', dollar)} />
    </Section>
  )
}

/** With the tokens of the wallet's first address. */
export function TokenSheets() {
  // Undefined when the wallet has no addresses, hence the optional access in the next line.
  const [account] = useMyAccounts().accounts
  const {tokens} = useTokens(account?.address)
  const [shown, setShown] = useState<DisplayedToken | null>(null)
  const {openTokenDetailPopup} = useTokenDetailSheetModalOnApprovals()
  // The first two are undefined until the wallet has such a token, and then their buttons are left
  // out. The third is built here, so its button is present even in an empty wallet.
  const samples = {
    Listed: tokens.find(token => token.is_core),
    Unlisted: tokens.find(token => !token.is_core),
    'Of an unknown chain': sampleToken('USDC', 1, {chain: 'nowhere'}),
  }
  // Two routes lead to a sheet: the sample buttons convert their token and store it in `shown`,
  // whereas the approval button goes through the hook and leaves that state alone. Dismissing sets
  // null, which clears the token.
  return (
    <Section title="Token sheet">
      {Object.entries(samples).map(
        ([title, token]) =>
          token && <Button key={title} title={title} onPress={() => setShown(ensureAbstractPortfolioToken(token))} />,
      )}
      <Button title="From an approval" onPress={() => openTokenDetailPopup(sampleToken('ETH', 0.5), account)} />
      <BottomSheetModalTokenDetail
        token={shown}
        address={account}
        nextTxRedirectAccount={account}
        onDismiss={() => setShown(null)}
      />
    </Section>
  )
}
