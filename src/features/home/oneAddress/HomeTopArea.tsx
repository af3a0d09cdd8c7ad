import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {BadgeText} from '@/ui/components/BadgeText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {HEADER_TOP_AREA_HEIGHT} from '@/ui/layout/layouts'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {OutdatedWarning} from '../assetList/OutdatedWarning'
import {HomeTopChart} from './HomeTopChart'
import {MoreActionsSheet} from './MoreActionsSheet'
import {type AddressAction, useAddressActions} from './useAddressActions'
import type {AddressWorth} from './useAddressWorth'
import {useSafeActions} from './useSafeActions'

/** Of the screen's width. With more, one of the five titles would touch its neighbour. */
const TITLE_SHARE = 0.175

interface HomeTopAreaProps {
  currentAccount: Account
  worth: AddressWorth
  isDisConnnect: boolean
  /** The remote API can be reached, but a load has failed. */
  isOutdated: boolean
  onRefresh: () => void
}

/** The head of an address's screen: its total and curve, and what can be done with it. */
export function HomeTopArea({currentAccount, worth, isDisConnnect, isOutdated, onRefresh}: HomeTopAreaProps) {
  const {styles} = useTheme2024({getStyle})
  const {buttons, moreSheet} = useSafeActions(currentAccount, useAddressActions(currentAccount))
  const fontSize = useTitleSize(buttons)
  return (
    <View>
      {(isOutdated || isDisConnnect) && <OutdatedWarning onRefresh={onRefresh} />}
      <View style={styles.area}>
        <HomeTopChart {...worth} />
        <View style={styles.actions}>
          {buttons.map(action => (
            <ActionButton key={action.name} {...action} fontSize={fontSize} />
          ))}
        </View>
      </View>
      {moreSheet && <MoreActionsSheet {...moreSheet} />}
    </View>
  )
}

/** All titles have the size at which the longest one fits. */
function useTitleSize(actions: readonly AddressAction[]): number {
  const {t} = useTranslation()
  const room = useWindowDimensions().width * TITLE_SHARE
  const titles = actions.map(({name}) => t(`page.home.services.${name}`))
  return Math.min(...titles.map(title => fitFontSize(title, room, {largest: 13, smallest: 10})))
}

function ActionButton({name, Icon, run, badge, fontSize}: AddressAction & {fontSize: number}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView onPress={() => run()} style={styles.action}>
      <View style={styles.circle}>
        <Icon width={24} height={24} />
        <BadgeText count={badge} style={styles.badge} />
      </View>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.title, {fontSize}]}>
        {t(`page.home.services.${name}`)}
      </Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  area: {height: HEADER_TOP_AREA_HEIGHT, gap: 11},
  // The titles are wider than the circles, which begin 24 points from the edge.
  actions: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 24},
  action: {width: 48, alignItems: 'center', gap: 6},
  circle: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  badge: {position: 'absolute', top: -4, right: 0},
  title: {
    ...roundedFont(13, '700', 18),
    // A single long word may reach over the gap to a shorter neighbour.
    width: 84,
    maxWidth: 84,
    textAlign: 'center',
    color: colors2024['neutral-body'],
  },
}))
