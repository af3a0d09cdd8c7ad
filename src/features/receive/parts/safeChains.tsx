import {StyleSheet, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useGnosisNetworks} from '@/core/safe/hooks/safeQueries'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'

const MAX_LOGOS = 5

/** What is sent to a Safe on any other chain is lost. Nothing for an account that is no Safe. */
export function useSafeChains({type, address}: Account): Chain[] | undefined {
  const isSafe = type === KEYRING_TYPE.GnosisKeyring
  const {data: networkIds = []} = useGnosisNetworks({address: isSafe ? address : undefined})
  return isSafe ? networkIds.flatMap(networkId => findChain({networkId}) ?? []) : undefined
}

/** The first few, each a little over the one before. */
export function ChainLogos({chains, ringColor}: {chains: readonly Chain[]; ringColor: string}) {
  return (
    <View aria-hidden style={styles.logos}>
      {chains.slice(0, MAX_LOGOS).map(chain => (
        <View key={chain.id} style={[styles.ring, {backgroundColor: ringColor}]}>
          <ChainIconImage chainEnum={chain.enum} size={23} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  logos: {flexDirection: 'row', paddingLeft: 6},
  ring: {marginLeft: -6, padding: 1.5, borderRadius: 13},
})
