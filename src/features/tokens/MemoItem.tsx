/*
 * Draws a DeFi position as a card, with its name, description and net worth on top, then its
 * facts, then its token lists. `describePosition` turns the raw position into a template, facts
 * and lists, and this component only lays them out. The row options given to the card reach every
 * list unchanged, so all lists of a position behave alike.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {DisplayedPortfolio} from '@/core/portfolio/defi/DisplayedPortfolio'
import {describePosition} from '@/core/portfolio/defi/positions/describePosition'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Supplements} from './position/Supplements'
import {TokenList, type TokenRowOptions} from './position/TokenList'
import {cardStyle} from './rows/cardStyle'
import {RowText} from './rows/RowText'

/**
 * Whatever is passed besides `item` and `style` is treated as an option for the token rows and
 * spread last onto each `TokenList`, so it overrides a field of the same name in the list.
 */
interface MemoItemProps extends TokenRowOptions {
  item: DisplayedPortfolio
  style?: StyleProp<ViewStyle>
}

/** The card of one DeFi position. `describePosition` says what each kind of position shows. */
export function MemoItem({item, style, ...rowOptions}: MemoItemProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // The raw portfolio is described, not the display wrapper around it. Each list's `name` serves
  // as its React key and must therefore be unique within one position.
  const {template, facts, lists} = describePosition(item._originPortfolio, t)
  // The note for an unsupported template is added to the card and replaces nothing: facts and
  // lists are still drawn if there are any.
  return (
    <View testID="position" style={[styles.card, style]}>
      <View style={styles.top}>
        <PortfolioHeader data={item} />
        <Supplements data={facts} />
        {template === 'Unsupported' && <Text style={styles.unsupported}>{t('page.defiDetail.unsupported')}</Text>}
      </View>
      {lists.map(list => (
        <TokenList key={list.name} {...list} {...rowOptions} />
      ))}
    </View>
  )
}

/**
 * The name and description come from the raw position, but the net worth is taken from the wrapper
 * and shown as it is, with no formatting here.
 */
function PortfolioHeader({data: {_originPortfolio: position, _netWorth}}: {data: DisplayedPortfolio}) {
  const {styles} = useTheme2024({getStyle})
  const description = position.detail?.description
  return (
    <View style={styles.header}>
      <View style={styles.names}>
        <RowText style={styles.name}>{position.name}</RowText>
        {description ? <RowText style={styles.description}>{description}</RowText> : null}
      </View>
      <Text style={styles.value}>{_netWorth}</Text>
    </View>
  )
}

/**
 * `cardStyle` is spread first so that the values below it win. In the header the net worth and the
 * name do not shrink; the description gives way, and the name is held to 70% of its group.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: {
    ...cardStyle({colors2024, isLight}),
    gap: 12,
    paddingVertical: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.04)',
  },
  top: {gap: 12, paddingHorizontal: 12},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  names: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {
    ...roundedFont(12, '700', 16),
    flexShrink: 0,
    maxWidth: '70%',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    color: colors2024['brand-default'],
    backgroundColor: colors2024['brand-light-1'],
  },
  description: {...roundedFont(13, '500', 18), flexShrink: 1, maxWidth: 160, color: colors2024['neutral-body']},
  value: {...roundedFont(16, '700', 20), flexShrink: 0, color: colors2024['neutral-title-1']},
  unsupported: {
    ...roundedFont(12, '500', 16),
    paddingVertical: 8,
    textAlign: 'center',
    color: colors2024['neutral-foot'],
  },
}))
