/*
 * Draws a tinted panel with a heading and one card for each entry of `WAYS`. An entry names the
 * prop that its card calls, so the table decides the cards, their order and which handlers a
 * caller must pass. The panel itself knows nothing of accounts or navigation: what a press does is
 * up to the caller.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Card} from '@/ui/components/Card'
import {Text} from '@/ui/components/Text'
import {TOKEN_EMPTY_ROW_HIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconBuy, RcIconImport, RcIconOldReceive} from '../homeIcons'

/**
 * `as const` keeps each `handler` as a literal. Without it they would widen to `string`, and the
 * compiler would no longer notice a missing handler.
 */
const WAYS = [
  {
    handler: 'onImport',
    Icon: RcIconImport,
    header: 'page.nextComponent.multiAddressHome.importAddress',
    body: 'page.nextComponent.multiAddressHome.importAddressDesc',
  },
  {
    handler: 'onReceive',
    Icon: RcIconOldReceive,
    header: 'page.singleHome.emptyToken.receiveHeader',
    body: 'page.singleHome.emptyToken.receiveBody',
  },
  {
    handler: 'onBuy',
    Icon: RcIconBuy,
    header: 'page.singleHome.emptyToken.buyHeader',
    body: 'page.singleHome.emptyToken.buyBody',
  },
] as const

/**
 * Comes out as `onImport`, `onReceive` and `onBuy`, all required. A new entry in `WAYS` with
 * another handler name makes that prop required too, and callers fail to compile until they pass
 * it.
 */
type Handlers = Record<(typeof WAYS)[number]['handler'], () => unknown>

/** Stands in place of the whole list when nothing is held, and offers the ways to change that. */
export function EmptyTokenRow({style, ...handlers}: Handlers & {style?: StyleProp<ViewStyle>}) {
  // With `style` taken out, `handlers` holds the callbacks, and a card finds its own by the name
  // in its entry. The arrow function around the call keeps the press event from reaching them.
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The caller's `style` comes last and so wins over the panel's own.
  return (
    <LinearGradient colors={[colors2024['brand-light-2'], colors2024['brand-light-1']]} style={[styles.panel, style]}>
      <View style={styles.heading}>
        <Text role="heading" style={styles.title}>
          {t('page.singleHome.emptyToken.title')}
        </Text>
        <Text style={styles.description}>{t('page.singleHome.emptyToken.desc')}</Text>
      </View>
      {WAYS.map(({handler, Icon, header, body}) => (
        <Card key={handler} style={styles.card} onPress={() => handlers[handler]()}>
          <View style={styles.tile}>
            <Icon width={16.8} height={16.8} />
          </View>
          <View style={styles.texts}>
            <Text style={styles.header}>{t(header)}</Text>
            <Text style={styles.body}>{t(body)}</Text>
          </View>
        </Card>
      ))}
    </LinearGradient>
  )
}

/**
 * The panel may grow beyond its minimum height when texts wrap. If there is height to spare,
 * `heading` takes it and the cards stay at the bottom. `overflow` clips the gradient to the
 * rounded corners. In a tile of 28 the icon of 16.8 leaves 5.6 on each side.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  panel: {minHeight: TOKEN_EMPTY_ROW_HIGHT, gap: 12, padding: 12, borderRadius: 20, overflow: 'hidden'},
  heading: {flexGrow: 1, justifyContent: 'center', gap: 4, paddingVertical: 8},
  title: {...roundedFont(20, '900', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  description: {...roundedFont(17, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  card: {flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 16, borderRadius: 20, borderWidth: 0},
  tile: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9.8,
    backgroundColor: colors2024['brand-light-1'],
  },
  texts: {flex: 1},
  header: {...roundedFont(18, '700', 28), color: colors2024['neutral-title-1']},
  body: {...roundedFont(16, '400', 20), color: colors2024['neutral-foot']},
}))
