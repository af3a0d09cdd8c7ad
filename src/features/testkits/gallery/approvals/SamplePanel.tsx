/*
 * Feeds sample requests through the real judging code and shows the outcome in the panel that an
 * approval would use. The kinds and their changes go to `judgeSample` in a query, and its results
 * become the actions of either the typed-data or the transaction panel. `SheetSection` supplies
 * matching surroundings for such panels.
 */
import {useQuery} from '@tanstack/react-query'
import {type ReactNode, useState} from 'react'
import {View} from 'react-native'
import {encodeFunctionData, erc20Abi} from 'viem'
import {SAMPLE_ORIGIN, SAMPLE_TX, SAMPLE_TYPED_DATA, sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {judgeSample, SAMPLES, type SampleChange, type SampleKind} from '@/core/actions/samples/judgeSample'
import {EXCHANGE_CONTRACT, SENDER} from '@/core/actions/samples/sampleParties'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {TransactionActions} from '@/features/actions/TransactionActions'
import {TypedDataActions} from '@/features/actions/TypedDataActions'
import {Text} from '@/ui/components/Text'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Section} from '../Section'

export const SAMPLE_REQUEST = {
  origin: SAMPLE_ORIGIN,
  account: {address: SENDER, type: KEYRING_TYPE.SimpleKeyring, brandName: KEYRING_TYPE.SimpleKeyring},
}

/**
 * The amount is a bigint in the token's smallest unit, as ERC-20 expects. This call data is the
 * starting point for each transaction panel, whatever kind of sample it shows.
 */
const APPROVE_CALL = encodeFunctionData({
  abi: erc20Abi,
  functionName: 'approve',
  args: [EXCHANGE_CONTRACT, 500_000_000n],
})

interface SamplePanelProps {
  /** One card for each. The first decides whether they are a transaction or typed data. */
  kinds: readonly SampleKind[]
  changesOf?: (kind: SampleKind) => SampleChange[]
  /**
   * Its `success` also becomes the result of the pre-execution, so a failed change makes both
   * agree. When it is left out, a sample change and a successful run are used.
   */
  balanceChange?: BalanceChange
  version?: string
  isSpeedUp?: boolean
}

/** A real action panel over samples that the real rules have judged. */
export function SamplePanel({kinds, changesOf, balanceChange, version = 'v2', isSpeedUp}: SamplePanelProps) {
  const [data, setData] = useState<string>(APPROVE_CALL)
  const changes = kinds.map(kind => ({kind, changes: changesOf?.(kind) ?? []}))
  // The key holds the changes themselves and is compared by content, so the array rebuilt on each
  // render causes no new run, while a different change does. One rejected sample rejects them all.
  const {data: actions, error} = useQuery({
    queryKey: ['sampleActions', changes],
    queryFn: () => Promise.all(changes.map(({kind, changes}) => judgeSample(kind, ...changes))),
  })
  // Covers both waiting and failure: the text is empty until an error arrives.
  if (!actions) return <Text>{error?.message}</Text>

  // The check on the first kind also covers an empty list, which falls through to the transaction
  // panel.
  if (kinds[0] && SAMPLES[kinds[0]].type === 'typed_data') {
    const message = JSON.stringify(SAMPLE_TYPED_DATA.message, null, 2)
    return <TypedDataActions {...SAMPLE_REQUEST} actions={actions} raw={SAMPLE_TYPED_DATA} message={message} />
  }
  // `data` follows the spread so that an edit made in the panel replaces the sample's own call
  // data.
  return (
    <TransactionActions
      {...SAMPLE_REQUEST}
      actions={actions}
      chain={CHAINS.ETH}
      isSpeedUp={isSpeedUp}
      raw={{...SAMPLE_TX, data}}
      onChange={changed => setData(changed.data)}
      txDetail={{
        balance_change: balanceChange ?? sampleBalanceChange(),
        pre_exec: {success: balanceChange?.success ?? true},
        pre_exec_version: version,
        abi_str: 'approve(address spender, uint256 amount)',
      }}
    />
  )
}

/** A section with the ground and the margins of an approval's sheet. */
export function SheetSection({title, children}: {title: string; children: ReactNode}) {
  const backgroundColor = useThemeColors()['neutral-bg-4']
  return (
    <Section title={title}>
      <View style={{gap: 32, marginHorizontal: -20, padding: 16, backgroundColor}}>{children}</View>
    </Section>
  )
}
