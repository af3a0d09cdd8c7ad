/*
 * Draws a scrolling row of chains: covered ones that can be selected, followed by dimmed ones that
 * only explain that they are coming. The selection belongs to the parent, which gets the pressed
 * chain through onSelect. Both kinds share the same chip, and a row of bars takes its place while
 * the chains load.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, useWindowDimensions, View} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {Bar} from '../parts/placeholders'

/**
 * The numbers serve as keys, and their count sets both how many bars there are and how wide each
 * is.
 */
const SKELETONS = [0, 1, 2, 3]

interface ChainChipsProps {
  covered: readonly Chain[]
  /** They cannot be chosen yet. */
  coming: readonly Chain[]
  /**
   * Compared by identity, so it must be the very object from covered. An equal copy would leave
   * each chip unmarked, as undefined does.
   */
  selected: Chain | undefined
  onSelect: (chain: Chain) => void
}

export function ChainChips({covered, coming, selected, onSelect}: ChainChipsProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const comingSoon = t('page.copyTrading.comingSoon')
  // A coming chain is wrapped in a Tip and not in a touchable, so pressing it can't reach
  // onSelect. Its chip is hidden from screen readers because the Tip's own label already gives the
  // name and the reason.
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {covered.map(chain => (
        <TouchableView
          key={chain.serverId}
          role="radio"
          aria-checked={chain === selected}
          onPress={() => onSelect(chain)}
          style={styles.target}
        >
          <Chip chain={chain} isSelected={chain === selected} />
        </TouchableView>
      ))}
      {coming.map(chain => (
        <Tip
          key={chain.serverId}
          content={comingSoon}
          placement="bottom"
          pressableProps={{role: 'button', 'aria-label': `${chain.name}: ${comingSoon}`, hitSlop: 0}}
        >
          <View aria-hidden style={[styles.target, styles.coming]}>
            <Chip chain={chain} />
          </View>
        </Tip>
      ))}
    </ScrollView>
  )
}

export function SkeletonChainChips() {
  const {styles} = useTheme2024({getStyle})
  // A window 390 wide gives (390 - 32) / 4 - 12 = 77.5 for each bar. Four of them with three gaps
  // of 8 and the row's padding of 24 take 358, so they fit without scrolling.
  const width = (useWindowDimensions().width - 32) / SKELETONS.length - 12
  return (
    <View style={styles.row}>
      {SKELETONS.map(place => (
        <Bar key={place} width={width} height={32} borderRadius={16} />
      ))}
    </View>
  )
}

function Chip({chain, isSelected}: {chain: Chain; isSelected?: boolean}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.chip, isSelected && styles.selected]}>
      <View aria-hidden>
        <ChainIconImage chainServerId={chain.serverId} size={18} />
      </View>
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.name}>
        {chain.name}
      </Text>
    </View>
  )
}

/**
 * An unselected chip has a transparent border of the same width as the selected one, so selecting
 * it doesn't shift its neighbours. The target is 44 high around a chip of 32, which adds 6 of
 * touch area above and below.
 */
const getStyle = createGetStyles2024(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16, paddingRight: 8},
  target: {height: 44, justifyContent: 'center'},
  coming: {opacity: 0.3},
  chip: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 6,
    paddingRight: 10,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: cardColor(theme),
  },
  selected: {borderColor: theme.colors2024['brand-default'], backgroundColor: theme.colors2024['brand-light-1']},
  name: {...roundedFont(14, '700', 18), color: theme.colors2024['neutral-title-1']},
}))
