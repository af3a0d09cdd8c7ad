/*
 * Draws the bar above an address's assets: one tab for each section on the left, and the chain
 * filter on the right when the address holds anything on a chain. It keeps no state of its own.
 * The marked tab and the chosen chain come in as props, and presses go out through onPress and
 * onChainClick, so the owner decides what changes.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ChainFilterItem} from '@/features/tokens/filterChips'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {ASSETS_SECTION_HEADER} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ALL_SECTIONS, SECTIONS, type Section} from '../assetList/sections'

const OpenIcon = glyphIcon('chevronDown', {size: 16, strokeWidth: 2.5})

export interface ChainFilter {
  /** On how many chains the address holds anything. */
  chainLength: number
  /** Absent while all chains are shown. */
  chainServerId?: ChainServerId
  /** Asks to choose a chain, or with `remove` to show all again. */
  onChainClick: (remove: boolean) => void
}

/**
 * Takes the filter's fields flat, so that the header can gather them with a rest pattern and hand
 * them on to ChainButton unchanged.
 */
interface AssestAllHeaderProps extends ChainFilter {
  currentSection: Section
  onPress: (section: Section) => void
}

/** The names of the list's sections, and its filter by chain. */
export function AssestAllHeader({currentSection, onPress, ...filter}: AssestAllHeaderProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <View role="tablist" style={styles.tabs}>
        {ALL_SECTIONS.map(section => (
          <TouchableView
            key={section}
            role="tab"
            aria-selected={section === currentSection}
            hitSlop={6}
            onPress={() => onPress(section)}
            style={styles.target}
          >
            <Text allowFontScaling={false} style={section === currentSection ? styles.current : styles.other}>
              {t(SECTIONS[section].name)}
            </Text>
          </TouchableView>
        ))}
      </View>
      {filter.chainLength > 0 && <ChainButton {...filter} />}
    </View>
  )
}

/**
 * Has two looks. With a chain found it is a chip that can also remove the filter. Otherwise, even
 * if an id is set but finds no chain, it shows the count, such as 3 for a chainLength of 3.
 */
function ChainButton({chainLength, chainServerId, onChainClick}: ChainFilter) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const chain = useFindChain({serverId: chainServerId ?? null})
  // Both looks use this to ask for a choice; only the chip's remove handler passes true.
  const choose = () => onChainClick(false)
  if (chain) {
    return (
      <ChainFilterItem
        chainItem={chain}
        onPress={choose}
        onRemoveFilter={() => onChainClick(true)}
        style={styles.chip}
      />
    )
  }
  return (
    <TouchableView hitSlop={4} onPress={choose} style={[styles.target, styles.allChains]}>
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} numberOfLines={1} style={styles.count}>
        {t('page.singleHome.sectionHeader.totalChain', {count: chainLength})}
      </Text>
      <OpenIcon color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The row and its targets share ASSETS_SECTION_HEADER as their height, so a tab can be pressed
 * over the full height of the bar. AddressAssets reserves the same height in its roomForTabs, so
 * the bar and that room must change together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    height: ASSETS_SECTION_HEADER,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    paddingLeft: 20,
    paddingRight: 16,
    backgroundColor: colors2024['neutral-bg-gray'],
  },
  tabs: {flexDirection: 'row', gap: 12},
  target: {height: ASSETS_SECTION_HEADER, flexDirection: 'row', alignItems: 'center'},
  current: {...roundedFont(18, '800', 22), color: colors2024['neutral-title-1']},
  other: {...roundedFont(16, '700', 22), color: colors2024['neutral-secondary']},
  allChains: {flexShrink: 1, gap: 2},
  count: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-body']},
  chip: {marginRight: -7, backgroundColor: 'transparent'},
}))
