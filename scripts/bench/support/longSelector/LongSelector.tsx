import {NavigationContainer} from '@react-navigation/native'
import {QueryClientProvider} from '@tanstack/react-query'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {queryClient} from '@/core/foundation/query/queryClient'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {cachedTokens} from '@/core/portfolio/sync/assetLists'
import {TokenSelect} from '@/features/tokens/TokenSelect'
import {SheetRoot} from '@/ui/sheets/global/SheetRoot'

const COUNTS = [20, 5000]
const ownerOf = (count: number) => `0x${String(count).padStart(40, '0')}`
const tokensOf = (count: number) =>
  Array.from({length: count}, (_, index) => tokenOf(`TKN${index}`, {amount: index + 1}))
const accounts = COUNTS.map(count => ({address: ownerOf(count), type: 'HD Key Tree', brandName: 'HD Key Tree'}))

// A second opening reads neither the cache nor the remote API before it shows its rows, so both may answer from memory.
cachedTokens.readAll = async owners => new Map(owners.map(owner => [owner, tokensOf(Number(owner.slice(2)))]))
cachedTokens.refresh = async owner => ({items: tokensOf(Number(owner.slice(2))), isComplete: true})

/** Two token fields: of an account with 20 tokens, and of one with 5,000. */
export default function LongSelector() {
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer>
          <SheetRoot views={undefined}>
            {accounts.map(account => (
              <TokenSelect key={account.address} accountInScreen={account} onTokenChange={() => {}} />
            ))}
          </SheetRoot>
        </NavigationContainer>
      </QueryClientProvider>
    </SafeAreaProvider>
  )
}
