/*
 * Draws a DeFi project as a card, with its logo and holdings at the top and its name and value
 * below. The project's data decides the variants: a badge or token logos, a net worth or a matched
 * token, and a tip if the balance is excluded. Props that the row does not use itself pass through
 * to `AssetCard`, which is the frame of the card.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isAppChain} from '@/core/portfolio/defi/appChains'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {getTopFiveTokens} from '@/core/portfolio/defi/getTopFiveTokens'
import {DEFI_ITEM_HEIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AssetCard, type AssetRowProps} from './rows/AssetCard'
import {AssetName} from './rows/AssetName'
import {Badge} from './rows/Badge'
import {cardStyle} from './rows/cardStyle'
import {ExcludedTip} from './rows/ExcludedTip'

/**
 * The search text always goes to the name, but to the second line only when `filterTokenDesc` is
 * there. A search for '12' thus cannot match digits within a net worth of '$1,200'.
 */
interface DefiRowProps extends AssetRowProps {
  /** A search puts the token that matched in place of the value, as `filterTokenDesc`. */
  data: ProjectFields & {filterTokenDesc?: string}
  /**
   * Not taken out by `DefiRow`, so it reaches `AssetCard` with the other card props.
   */
  onPress?: () => void
}

/** The card of a DeFi project. It is as wide as its parent: two stand side by side in a list. */
export function DefiRow({data, logoSize = 40, filterText, hideFoldTag, style, ...card}: DefiRowProps) {
  const {styles} = useTheme2024({getStyle})
  // Needs a net worth as well as the exclusion, since without a value there is nothing for the tip
  // to explain. It turns on two things together: the tip itself and the style that makes room for
  // it.
  const hasTip = Boolean(data._isExcludeBalance && data._netWorth)
  return (
    <AssetCard {...card} style={[styles.card, style]} accessory={hasTip && <ExcludedTip />}>
      <View style={styles.top}>
        <AssetAvatar recyclingKey={data.id} logo={data.logo} size={logoSize} logoStyle={styles.logo} />
        <Holdings project={data} />
      </View>
      <View style={styles.texts}>
        <AssetName
          name={data.name}
          filterText={filterText}
          hasFoldTag={data._isManualFold && !hideFoldTag}
          style={styles.name}
        />
        <AssetName
          name={data.filterTokenDesc || data._netWorth}
          filterText={data.filterTokenDesc && filterText}
          style={[styles.value, hasTip && styles.excluded]}
        />
      </View>
    </AssetCard>
  )
}

/**
 * Fills the corner opposite the logo, with either the badge or the token logos but never both.
 */
function Holdings({project}: {project: ProjectFields}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // A project without a chain skips the check and shows its tokens.
  if (project.chain && isAppChain(project.chain)) {
    return <Badge text={t('page.singleHome.appChain')} style={styles.badge} />
  }
  // Five logos of 14 with four gaps of 2 need a width of 78. Where the card leaves less beside the
  // project's logo, they wrap onto another line, still aligned to the right. The id is the key, so
  // it must differ among the tokens.
  return (
    <View style={styles.tokens}>
      {getTopFiveTokens(project).map(({id, logoUrl}) => (
        <AssetAvatar key={id} logo={logoUrl} size={14} />
      ))}
    </View>
  )
}

/**
 * The height comes after the spread of `cardStyle`, so it holds over any height set there.
 * `excluded` must follow `value` in the style list, because it replaces the colour with a fainter
 * one; its margin of 20 keeps the text clear of the tip. `badge` and `tokens` may shrink, so that
 * long content does not push past the edge of the card.
 */
const getStyle = createGetStyles2024(theme => ({
  card: {...cardStyle(theme), height: DEFI_ITEM_HEIGHT, justifyContent: 'space-between', padding: 12},
  top: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 2},
  logo: {borderRadius: 12},
  badge: {flexShrink: 1},
  tokens: {flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap', justifyContent: 'flex-end', gap: 2, paddingTop: 2},
  texts: {gap: 4},
  name: {...roundedFont(14, '500', 18), color: theme.colors2024['neutral-foot']},
  value: {...roundedFont(16, '700', 20), color: theme.colors2024['neutral-title-1']},
  excluded: {marginRight: 20, color: theme.colors2024['neutral-foot']},
}))
