/*
 * Shows the views of actions under four conditions: everyday requests, requests that trip rules,
 * single special cases and requests whose look-ups failed. The kinds and rules come from the
 * sample tables, so a new entry appears without a change here. Apart from the special cases, all
 * go through one helper, which turns a list of kinds and a function for their changes into panels.
 */
import {
  NOTHING_ANSWERED,
  SAMPLE_KINDS,
  SAMPLES,
  type SampleChange,
  type SampleKind,
} from '@/core/actions/samples/judgeSample'
import {RULE_CASES} from '@/core/actions/samples/ruleCases'
import {atLeast, sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {FERNO_ADDRESS, PROTOCOL, SECOND_ADDRESS} from '@/core/actions/samples/sampleParties'
import {SamplePanel, SheetSection} from './SamplePanel'

/**
 * Splits the kinds by the type of their sample, as a panel takes one group. Without `changesOf`
 * the samples stay as they are.
 */
function Kinds(props: {title: string; kinds: SampleKind[]; changesOf?: (kind: SampleKind) => SampleChange[]}) {
  const {title, kinds, changesOf} = props
  return (
    <SheetSection title={title}>
      {['transaction', 'typed_data'].map(type => (
        <SamplePanel key={type} kinds={kinds.filter(kind => SAMPLES[kind].type === type)} changesOf={changesOf} />
      ))}
    </SheetSection>
  )
}

/** Every kind of action as an everyday request. */
export function ActionViews() {
  return <Kinds title="Actions" kinds={SAMPLE_KINDS} />
}

/** Of two changes that exclude each other, the one that is listed first wins. */
function allFaultsOf(kind: SampleKind): SampleChange[] {
  // Cases of level "safe" are left out, as they are no findings. For cases A and B the result is
  // B, A, which puts the first listed change last. Reversing is harmless to the shared table,
  // because `filter` has already made a new array.
  return RULE_CASES.filter(rule => rule.kind === kind && rule.level !== 'safe')
    .map(({trips}) => trips)
    .reverse()
}

/** Every kind that has rules, with as many of them tripped as go together. */
export function ActionFindings() {
  // A kind without such a case would only repeat the everyday view.
  const kinds = SAMPLE_KINDS.filter(kind => allFaultsOf(kind).length > 0)
  return <Kinds title="Actions with findings" kinds={kinds} changesOf={allFaultsOf} />
}

/**
 * Among them are an amount of 1e71, a swap that promises at least 1000 but is simulated to give
 * 1500, and one whose simulation failed while another address receives.
 */
const SPECIAL_CASES: [SampleKind, SampleChange][] = [
  ['approveToken', {payload: {token: sampleToken('USDC', 1e71)}}],
  ['swap', {payload: {receive_token: atLeast('USDC', 1000)}, simulation: {received: [sampleToken('USDC', 1500)]}}],
  ['swap', {payload: {receiver: SECOND_ADDRESS}, simulation: {hasFailed: true}}],
  ['send', {facts: {contract: {bsc: {}}, protocol: PROTOCOL, name: 'Token: Play Dollar', onTransferWhitelist: true}}],
  [
    'sendNFT',
    {
      payload: {nft: {...sampleNFT(7), amount: 3}, to: FERNO_ADDRESS},
      facts: {hasReceiverMnemonicInWallet: true},
    },
  ],
]

/** Lines that neither an everyday request nor one with all faults shows. */
export function ActionSpecialCases() {
  // The key is made from the change, because the kind "swap" occurs twice. Changes must therefore
  // be distinct and fit for JSON.
  return (
    <SheetSection title="Special cases of actions">
      {SPECIAL_CASES.map(([kind, change]) => (
        <SamplePanel key={JSON.stringify(change)} kinds={[kind]} changesOf={() => [change]} />
      ))}
    </SheetSection>
  )
}

/**
 * Each kind gets the same single change, in which no look-up has an answer.
 */
export function ActionsUnanswered() {
  const kinds: SampleKind[] = ['send', 'approveToken', 'contractCall', 'batchPermit2']
  return <Kinds title="Actions whose look-ups failed" kinds={kinds} changesOf={() => [NOTHING_ANSWERED]} />
}
