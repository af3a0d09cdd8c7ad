/*
 * Draws a site's logo and, if the site is connected, a small badge with its chain. The chain
 * lookup is a hook of its own, exported for use apart from the icon.
 */
import {View} from 'react-native'
import type {DappRecord} from '@/core/dapps/DappRecord'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'

/**
 * A record may hold a chainId without being connected, so isConnected is checked first and the
 * lookup then gets undefined.
 */
export function useConnectedChain(dapp: DappRecord | undefined) {
  return useFindChain({enum: dapp?.isConnected ? dapp.chainId : undefined})
}

/** The logo of a site, with the chain on which it is connected in its corner. */
export function SiteIcon({site, size, badgeSize}: {site: DappRecord; size: number; badgeSize: number}) {
  const {styles} = useTheme2024({getStyle})
  const chain = useConnectedChain(site)
  // Hidden from screen readers, as the icon carries no text.
  return (
    <View aria-hidden>
      <DappIcon origin={site.origin} source={{uri: site.icon}} style={{width: size, height: size, borderRadius: 12}} />
      {chain && (
        <View style={styles.badge}>
          <ChainIconImage chainEnum={chain.enum} size={badgeSize} style={{borderRadius: badgeSize / 2}} />
        </View>
      )}
    </View>
  )
}

/**
 * The padding in the background colour draws a ring around the chain's icon. A radius of 12 makes
 * a full circle for badges of 16 and 20, which come to 19 and 23 with the ring.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  badge: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    padding: 1.5,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-1'],
  },
}))
