/*
 * Draws a browser tab as a card with its host name in a strip above a picture of the page. While
 * there is no picture, the site's icon and the tab's name fill the same space. A tab with an empty
 * url is the start page: it gets a spoken label of its own and no close button. Presses are passed
 * to the caller, and the card changes no tab itself.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {BrowserTabRecord} from '@/core/browser/BrowserService'
import {useTabShot} from '@/core/browser/tabs/tabStore'
import {useDapps} from '@/core/browser/useDapps'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {Picture} from '@/platform/picture'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconHomeCC} from '../sites/browserIcons'

/**
 * Both heights feed the styles as well as the exported sum, 30 + 210 + 10 = 250. The 10 is twice
 * the frame's padding of 2, its border of 2 and the card's border of 1. A change to any of these
 * must go into the sum too, or the rows of the list no longer fit.
 */
const STRIP = 30
const SHOT = 210
/** With the card's border and the frame around it. */
export const TAB_CARD_HEIGHT = STRIP + SHOT + 10

interface BrowserTabCardProps {
  tab: BrowserTabRecord
  isActive: boolean
  onPress(): void
  onPressClose(): void
}

export function BrowserTabCard({tab, isActive, onPress, onPressClose}: BrowserTabCardProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {hostname} = canoicalizeDappUrl(tab.url)
  const shot = useTabShot(tab.id)
  // The close button is a sibling of the card's touch area, not a child, and comes after it, so it
  // lies on top and takes its presses without opening the tab. The shadow moves from the card to
  // the frame when the tab is active.
  return (
    <View style={[styles.frame, isActive && [styles.activeFrame, styles.shadow]]}>
      <TouchableView
        aria-label={tab.url ? undefined : t('page.browser.controls.startPage')}
        aria-current={isActive}
        style={[styles.card, !isActive && styles.shadow]}
        onPress={onPress}
      >
        <View style={styles.strip}>
          <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.domain}>
            {hostname}
          </Text>
        </View>
        {shot ? <Picture source={{uri: shot}} position="top" style={styles.shot} /> : <NoShot tab={tab} />}
      </TouchableView>
      {tab.url ? (
        <TouchableView
          aria-label={t('page.browser.controls.closeTab', {name: tab.name || hostname})}
          style={styles.close}
          onPress={onPressClose}
        >
          <RcIconCloseCC width={16} height={16} color={colors2024['neutral-secondary']} />
        </TouchableView>
      ) : null}
    </View>
  )
}

/**
 * An empty origin gets the home icon. A site may have no stored record, so the lookups of its icon
 * allow for that; a stored icon goes before the directory's logo.
 */
function NoShot({tab}: {tab: BrowserTabRecord}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const origin = canoicalizeDappUrl(tab.url).httpOrigin
  const dapp = useDapps().dapps[origin]
  return (
    <View style={[styles.shot, styles.noShot]}>
      {origin ? (
        <DappIcon origin={origin} source={{uri: dapp?.icon || dapp?.info?.logo_url}} style={styles.logo} />
      ) : (
        <RcIconHomeCC width={40} height={40} color={colors2024['neutral-info']} />
      )}
      {tab.name ? (
        <Text numberOfLines={2} style={styles.name}>
          {tab.name}
        </Text>
      ) : null}
    </View>
  )
}

/**
 * The frame's border is there but transparent on inactive cards, so activating one shifts nothing.
 * The close button is centred on the strip: -4 + 22 is 18 from the top, and so is 2 + 1 + 15. Its
 * cross reaches 30 in from the right, which the strip's right padding of 34 keeps free of the host
 * name.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  frame: {padding: 2, borderWidth: 2, borderRadius: 24, borderColor: 'transparent'},
  activeFrame: {borderColor: colors2024['brand-default']},
  shadow: {boxShadow: '0 4px 12px rgba(0, 0, 0, 0.06)'},
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  strip: {
    height: STRIP,
    justifyContent: 'center',
    paddingLeft: 14,
    paddingRight: 34,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  domain: {...roundedFont(13, '600', 16), color: colors2024['neutral-title-1']},
  close: {
    position: 'absolute',
    top: -4,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shot: {width: '100%', height: SHOT},
  noShot: {alignItems: 'center', justifyContent: 'center', gap: 12, padding: 12},
  logo: {width: 46, height: 46, borderRadius: 12},
  name: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['neutral-body']},
}))
