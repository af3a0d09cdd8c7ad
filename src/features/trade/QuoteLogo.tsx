/*
 * Draws a round picture with two optional marks over it: a spinner ring while loading, and a small
 * bridge picture at the lower right, which is drawn last and so lies over the ring.
 */
import {StyleSheet, View} from 'react-native'
import {Picture} from '@/platform/picture'
import {Loading} from '@/ui/components/Loading'

interface QuoteLogoProps {
  /** The address of the aggregator's picture. */
  logo: string
  /** That of the bridge which the route goes through. */
  bridgeLogo?: string
  isLoading?: boolean
}

export function QuoteLogo({logo, bridgeLogo, isLoading}: QuoteLogoProps) {
  return (
    <View style={styles.logo}>
      <Picture source={{uri: logo}} style={styles.logo} />
      {isLoading && (
        <View style={styles.ring}>
          <Loading turnTime={2000} />
        </View>
      )}
      {bridgeLogo ? <Picture source={{uri: bridgeLogo}} style={styles.badge} /> : null}
    </View>
  )
}

/**
 * The ring is centred by an offset of half the difference in size, (33 - 24) / 2 = 4.5, so
 * changing either size calls for a new offset.
 */
const styles = StyleSheet.create({
  logo: {width: 24, height: 24, borderRadius: 12},
  ring: {position: 'absolute', top: -4.5, left: -4.5, width: 33, height: 33},
  badge: {position: 'absolute', right: -2, bottom: -2, width: 14, height: 14, borderRadius: 7},
})
