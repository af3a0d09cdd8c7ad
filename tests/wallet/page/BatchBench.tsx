/*
 * Mounts a bare form that sends given calls through the app's own batch submission.
 * `showBatchBench` puts the form into the stage atom and opens the stage's route, where
 * `StageScreen` renders it. The form hands the calls to `useSubmitBatch`, submits on a press and
 * writes the result as text under the test id `outcome`.
 */
import {useIsFocused} from '@react-navigation/native'
import {getDefaultStore} from 'jotai'
import {useState} from 'react'
import {View} from 'react-native'
import {formatEther} from 'viem'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import type {ShownOutcome} from '@/core/signing/mini/shownOutcome'
import {useSubmitBatch} from '@/core/signing/submit/useSubmitBatch'
import {DirectSignButton} from '@/features/signing/DirectSignButton'
import {SendShowMore} from '@/features/trade/SendShowMore'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {STAGE_ROUTE, stageAtom} from './stage'
import {openRoute} from './steer'

interface BatchBenchProps {
  account: KeyringAccount
  calls: Pick<ApiTx, 'to' | 'value' | 'data'>[]
  allowsDirect?: boolean
  /** In place of the coins that the calls hand over. */
  pays?: ShownOutcome['pays']
}

/**
 * Adds up the calls' values in wei as integers, so no digits are lost. A call without a value
 * counts as 0.
 */
const coinsOf = (calls: BatchBenchProps['calls']) => calls.reduce((sum, {value = 0}) => sum + BigInt(value), 0n)

/** The least form there can be: it submits the calls that a test gives it on Ethereum, and tells the outcome. */
export function showBatchBench(props: BatchBenchProps) {
  // The stage is set before the route opens, because the stage screen renders nothing while the
  // atom is empty.
  getDefaultStore().set(stageAtom, {bench: <BatchBench {...props} />})
  openRoute(STAGE_ROUTE)
}

function BatchBench({account, calls, allowsDirect, pays}: BatchBenchProps) {
  const [outcome, setOutcome] = useState('')
  const [isOpen, setIsOpen] = useState(true)
  const batch = useSubmitBatch({
    account,
    allowsDirect,
    chain: CHAINS.ETH,
    ga: {category: 'Send'},
    isFocused: useIsFocused(),
    builtFrom: calls,
    // The calls come without a sender or chain; both are added here, from the account and
    // Ethereum.
    build: async input => input.map(call => ({...call, from: account.address, chainId: CHAINS.ETH.id})),
    // Without `pays`, the sum of the calls is shown in whole coins: 250000000000000000 wei becomes
    // '0.25'.
    shownOf: input => ({pays: pays ?? {tokenId: 'eth', amount: formatEther(coinsOf(input))}}),
  })

  async function submit() {
    // Clears the last outcome first, so a test that submits twice cannot take the old text for the
    // new one.
    setOutcome('')
    const result = await batch.submit()
    // Only some results carry a `way`; for these the text is the status, a space and the way.
    setOutcome('way' in result ? `${result.status} ${result.way}` : result.status)
  }

  // The button follows `canDirectSign`: the direct one calls `submit` when it has finished, the
  // plain one at once.
  return (
    <NormalScreenContainer2024 noHeader>
      <View style={{flex: 1, justifyContent: 'flex-end', gap: 12, padding: 20}}>
        <Text testID="outcome">{outcome}</Text>
        <SendShowMore
          open={isOpen}
          setOpen={setIsOpen}
          supportDirectSign={batch.canDirectSign}
          loading={false}
          chainServeId={CHAINS.ETH.serverId}
        />
        {batch.canDirectSign ? (
          <DirectSignButton batch={batch} onFinished={submit} />
        ) : (
          <Button title="Send" onPress={submit} />
        )}
      </View>
    </NormalScreenContainer2024>
  )
}
