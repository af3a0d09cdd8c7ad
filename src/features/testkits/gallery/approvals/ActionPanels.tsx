/*
 * Shows what surrounds an action in an approval: its origin, the simulated balance change, a plain
 * message and a custom network. The constants are prepared answers and requests, and the panels
 * differ mainly in which of these they get. Only the dialog for a blocked address has state.
 */
import {View} from 'react-native'
import {SAMPLE_TX, SAMPLE_TYPED_DATA, sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {PROTOCOL} from '@/core/actions/samples/sampleParties'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {BlockedAddressDialog} from '@/features/actions/BlockedAddressDialog'
import {TestnetActions} from '@/features/actions/TestnetActions'
import {TestnetTag} from '@/features/actions/TestnetTag'
import {TextActions} from '@/features/actions/TextActions'
import {TypedDataActions} from '@/features/actions/TypedDataActions'
import {Button} from '@/ui/components/Button'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {LONG} from '../hostileNames'
import {SAMPLE_REQUEST, SamplePanel, SheetSection} from './SamplePanel'

/**
 * One ETH goes out and 1994 USDC come in, with a loss of 6 dollars in total.
 */
const SWAP = {
  ...sampleBalanceChange([sampleToken('USDC', 1994)]),
  send_token_list: [sampleToken('ETH', 1)],
  usd_value_change: -6,
}
/**
 * Strains the layout and the warnings at once: a huge amount of an unverified token with a long
 * symbol, an NFT that leaves and a suspicious one that arrives.
 */
const HOSTILE = {
  ...sampleBalanceChange([sampleToken('DAI', 1e20, {optimized_symbol: LONG, is_verified: false})]),
  send_nft_list: [sampleNFT(7)],
  receive_nft_list: [sampleNFT(8, {is_suspicious: true})],
}
/**
 * The spread comes first, so that `success` and `error` replace what the sample says. Two panels
 * use it, one of them with version v1.
 */
const FAILED = {...sampleBalanceChange(), success: false, error: {code: 1002, msg: 'Transfer amount exceeds balance'}}
/**
 * A host belongs to its right end, here thief.example, though it starts like another site. If a
 * view cuts the end, that is what goes missing.
 */
const LOOK_ALIKE = 'https://app.play.example.secure-login-and-rewards.thief.example'
const MESSAGE = 'Welcome! Sign this message to log in.\n\nNonce: 4711'
/**
 * Raw and readable text are the same here, since the message is plain text.
 */
const TEXT = {...SAMPLE_REQUEST, engineResults: [], raw: MESSAGE, message: MESSAGE}

/** What stands around the views: origins, simulations, messages and custom networks. */
export function ActionPanels() {
  // The button opens the dialog and confirming closes it.
  const dialog = useSwitch()
  // The blacklist holds the sample request's own origin, so that the mark applies to this very
  // request. The testnet flag is set on a copy of the chain, which leaves the shared table as it
  // is.
  return (
    <SheetSection title="Action panels">
      <Button title="Blocked address" onPress={dialog.turnOn} />
      <BlockedAddressDialog visible={dialog.on} onConfirm={dialog.turnOff} />
      <SamplePanel kinds={['approveToken']} balanceChange={SWAP} isSpeedUp />
      <SamplePanel kinds={['contractCall']} balanceChange={HOSTILE} />
      <SamplePanel kinds={['deployContract']} balanceChange={FAILED} />
      <SamplePanel kinds={['deployContract']} balanceChange={FAILED} version="v1" />
      <SamplePanel
        kinds={['verifyAddress']}
        changesOf={() => [{isPhishing: true, marks: {originBlacklist: [SAMPLE_REQUEST.origin]}}]}
      />
      <TextActions {...TEXT} origin={LOOK_ALIKE} data={null} />
      <TextActions {...TEXT} origin={INTERNAL_REQUEST_ORIGIN} data={{createKey: {protocol: PROTOCOL, desc: LONG}}} />
      <TypedDataActions
        {...SAMPLE_REQUEST}
        actions={[]}
        chain={{...CHAINS.ETH, isTestnet: true}}
        raw={SAMPLE_TYPED_DATA}
        message={JSON.stringify(SAMPLE_TYPED_DATA.message, null, 2)}
      />
      <View>
        <TestnetActions {...SAMPLE_REQUEST} chain={CHAINS.ETH} raw={SAMPLE_TX} />
        <TestnetTag style={{top: 300, right: 10}} />
      </View>
    </SheetSection>
  )
}
