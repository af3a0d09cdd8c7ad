/*
 * Lists the things in an approval that open a popup with more details: contracts, spenders,
 * receivers, NFTs and collections. The samples are plain data built once, without a chain; the
 * component looks the chain up and adds it to each when it renders. Ordinary, flagged and
 * unanswered cases share base records and override only what sets them apart.
 */
import {SAMPLE_COLLECTION, sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {
  EXCHANGE_CONTRACT,
  FERNO_ADDRESS,
  FRIEND,
  inDays,
  KNOWN_CONTRACT,
  KNOWN_RECEIVER,
  KNOWN_SPENDER,
  MULTISIG_CONTRACTS,
  STRANGER,
} from '@/core/actions/samples/sampleParties'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {Address} from '@/features/actions/addressValues'
import {NFTWithName} from '@/features/actions/NFTWithName'
import {type PopupData, ViewMore} from '@/features/actions/ViewMore'
import {Text} from '@/ui/components/Text'
import {LONG, RIGHT_TO_LEFT} from '../hostileNames'
import {Section} from '../Section'
import {ApprovalCard, Line} from './ApprovalCard'

/**
 * The popups need a chain, but only a hook can supply it, so the constants leave it out and the
 * type keeps the rest checked.
 */
type Sample<Type extends keyof PopupData> = Omit<PopupData[Type], 'chain'>

/**
 * A spender with everything against it: no contract, flagged, never used before and a day old. It
 * is also the base of the failed look-ups and the data of the NFT spender.
 */
const FLAGGED = {
  spender: STRANGER,
  isEOA: true,
  isDanger: true,
  hasInteraction: false,
  riskExposure: 0,
  bornAt: inDays(-1),
}

/**
 * The keys serve as React keys and as the text to press. In the failed case `unanswered` names the
 * fields without an answer, so the `false` in `hasInteraction` is not to be read as one.
 */
const SPENDERS: Record<string, Sample<'spender'>> = {
  'Known spender': {...KNOWN_SPENDER, spender: EXCHANGE_CONTRACT, isRevoke: true},
  'Flagged spender': FLAGGED,
  'Spender, look-ups failed': {
    ...FLAGGED,
    isEOA: false,
    isDanger: false,
    unanswered: ['description', 'rank', 'hasInteraction', 'trustValue'],
  },
}

/**
 * The last one combines a name in right-to-left text, a very long exchange name and a contract
 * that exists on bsc, while the popup is opened for eth.
 */
const RECEIVERS: Record<string, Sample<'receiver'>> = {
  'Own address': {...KNOWN_RECEIVER, address: FRIEND, hasReceiverMnemonicInWallet: true, onTransferWhitelist: true},
  Multisig: {...KNOWN_RECEIVER, address: FERNO_ADDRESS, contract: MULTISIG_CONTRACTS},
  'Hostile receiver': {
    ...KNOWN_RECEIVER,
    address: STRANGER,
    token: sampleToken('USDC', 1, {optimized_symbol: RIGHT_TO_LEFT}),
    contract: {bsc: {create_at: inDays(-3)}},
    cex: {id: 'exchange', name: LONG, logo: '', bornAt: null, isDeposit: false, supportToken: false},
    name: `Token: ${LONG}`,
    isTokenContract: true,
  },
}

const NFT = {...sampleNFT(7, {name: LONG}), name: LONG}

export function ApprovalPopups() {
  // The chain may not be found; then nothing is shown, as no popup would have complete data.
  const chain = useFindChain({serverId: 'eth'})
  if (!chain) return null
  // Each sample is copied with the chain added, so the shared constants stay unchanged.
  return (
    <Section title="Approval popups">
      <ApprovalCard>
        <Line title="Contract">
          <ViewMore type="contract" data={{...KNOWN_CONTRACT, address: EXCHANGE_CONTRACT, chain}}>
            <Address address={EXCHANGE_CONTRACT} />
          </ViewMore>
        </Line>
        {Object.entries(SPENDERS).map(([title, data]) => (
          <Line key={title} title="Spender">
            <ViewMore type="spender" data={{...data, chain}}>
              <Text>{title}</Text>
            </ViewMore>
          </Line>
        ))}
        <Line title="NFT spender">
          <ViewMore type="nftSpender" data={{...FLAGGED, chain}} />
        </Line>
        {Object.entries(RECEIVERS).map(([title, data]) => (
          <Line key={title} title="Receiver">
            <ViewMore type="receiver" data={{...data, chain}}>
              <Text>{title}</Text>
            </ViewMore>
          </Line>
        ))}
        <Line title="NFT">
          <ViewMore type="nft" data={{nft: NFT, chain}}>
            <NFTWithName nft={NFT} />
          </ViewMore>
        </Line>
        <Line title="Collection">
          <ViewMore type="collection" data={{collection: {...SAMPLE_COLLECTION, name: RIGHT_TO_LEFT}, chain}}>
            <Text>Right to left</Text>
          </ViewMore>
        </Line>
      </ApprovalCard>
    </Section>
  )
}
