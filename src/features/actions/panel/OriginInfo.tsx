/*
 * Draws the line that names who asks: an icon with a chain badge, the origin in full, and tags for
 * the findings about the site. A request from the wallet itself is known by its origin and gets
 * the wallet's own icon and name.
 */
import {StyleSheet, View} from 'react-native'
import {SITE_RULES} from '@/core/actions/security/findingKey'
import {dappService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {INTERNAL_REQUEST_ORIGIN, INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {FindingTags} from '../lines/FindingTags'

export interface OriginInfoProps {
  origin: string
  originLogo?: string
  /** On which the signature holds. For a text, which names none, the one that the site is on is shown. */
  chain?: Chain
  /**
   * May be the full list of results: only those whose id is in `SITE_RULES` are shown here.
   */
  engineResults?: readonly SecurityEngineResult[]
}

/** Who asks. The origin is never cut short: its end is what tells a site from its imitation. */
export function OriginInfo({origin, originLogo, chain, engineResults = []}: OriginInfoProps) {
  const {styles} = useThemeStyles(getStyles)
  const isOwn = origin === INTERNAL_REQUEST_ORIGIN
  // The caller's chain goes first, then the one stored for the dapp. With neither, the badge shows
  // Ethereum.
  const chainEnum = chain?.enum ?? dappService.getDapp(origin)?.chainId
  const badge = useFindChain({enum: chainEnum ?? CHAINS.ETH.enum})
  // Stays below the hooks, since React needs the same hooks in the same order on every render.
  if (!origin) return null

  const uri = isOwn ? INTERNAL_REQUEST_SESSION.icon : originLogo
  return (
    <View style={styles.line}>
      <View style={styles.site}>
        <View>
          <DappIcon origin={origin} source={{uri}} style={styles.icon} />
          {badge && (
            <Tip
              content={badge.name}
              parentWrapperStyle={StyleSheet.absoluteFill}
              pressableProps={{role: 'button', 'aria-label': badge.name, style: styles.target}}
            >
              <ChainIconImage chainEnum={badge.enum} size={14} containerStyle={styles.badge} />
            </Tip>
          )}
        </View>
        <Text style={styles.origin}>{isOwn ? 'Ferno Wallet' : origin}</Text>
      </View>
      <FindingTags results={engineResults.filter(({id}) => SITE_RULES.includes(id))} />
    </View>
  )
}

/**
 * The icon's margin makes a press area of 44 points for the badge's tip: 24 + 2 × 10. The badge
 * sits 6 from that area's edge and the icon 10, so the badge juts out 4 points past the icon.
 */
const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 6},
  site: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  target: {flex: 1},
  icon: {width: 24, height: 24, margin: 10, borderRadius: 6},
  badge: {position: 'absolute', right: 6, bottom: 6},
  origin: {...roundedFont(16, '500', 20), flexShrink: 1, minWidth: 0, color: colors['neutral-title-1']},
}))
