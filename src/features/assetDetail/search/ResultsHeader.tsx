/*
 * Stands above the search results with a heading on the left and the chain filter on the right. It
 * holds no state: the chosen chain comes in as a property, and a choice goes out through
 * onChainChange, whether from the selector or from removing the filter. Once the parent hands the
 * new chain back, the button gives way to a chip, or the reverse.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import type {Chain, ChainEnum} from '@/core/foundation/chains/Chain'
import {add0x, ellipsisAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {openChainSelector} from '@/features/chains/ChainSelector'
import {ChainFilterItem} from '@/features/tokens/filterChips'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {ASSETS_SECTION_HEADER} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const ArrowIcon = glyphIcon('chevronDown', {size: 12, strokeWidth: 3})

interface ResultsHeaderProps {
  searchState: string
  chain: Chain | undefined
  /**
   * Called without a chain, it lifts the filter.
   */
  onChainChange: (chain?: ChainEnum) => void
}

/** Says what was searched for, and filters the results by a chain. */
export function ResultsHeader({searchState, chain, onChainChange}: ResultsHeaderProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The text goes through add0x for this check, while the heading shortens it as it was typed.
  // Text that is not an address is not repeated; the heading then shows a fixed word.
  const isAddress = isValidHexAddress(add0x(searchState))

  function chooseChain() {
    // The search field may still have the focus, and its keyboard could otherwise stay up when the
    // selector opens.
    Keyboard.dismiss()
    const titleText = t('page.swap.selectChainModalTitle')
    // Without a filter `value` is undefined, so no chain is passed as the current one. The
    // selector reports straight to the parent.
    openChainSelector({
      value: chain?.enum,
      titleText,
      hideTestnetTab: true,
      needAllAddresses: true,
      onChange: onChainChange,
    })
  }

  return (
    <View style={styles.row}>
      <Text role="heading" numberOfLines={2} style={styles.label}>
        {isAddress ? `${t('page.search.searchWeb.searching')} ` : t('page.swap.token')}
        {isAddress && <Text style={styles.address}>{`"${ellipsisAddress(searchState)}"`}</Text>}
      </Text>
      {chain ? (
        <ChainFilterItem chainItem={chain} onPress={chooseChain} onRemoveFilter={() => onChainChange()} />
      ) : (
        <TouchableView hitSlop={4} onPress={chooseChain} style={styles.allChains}>
          <Text style={styles.button}>{t('page.search.sectionHeader.AllChains')}</Text>
          <ArrowIcon color={colors2024['neutral-body']} />
        </TouchableView>
      )}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    height: ASSETS_SECTION_HEADER,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 20,
    marginVertical: 8,
  },
  label: {...roundedFont(16, '700', 18), flex: 1, color: colors2024['neutral-title-1']},
  address: {color: colors2024['brand-default']},
  allChains: {height: ASSETS_SECTION_HEADER, flexDirection: 'row', alignItems: 'center', gap: 4},
  button: {...roundedFont(14, '700', 18), color: colors2024['neutral-body']},
}))
