/*
 * Wraps the shared chain selector for use beside search results and adds a button that clears the
 * choice. The selected chain is owned by the caller: both selecting and clearing go out through
 * onChange, and clearing sends undefined.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {useFallbackAccount} from '@/core/accounts/list/useFallbackAccount'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ChainSelector} from '@/features/chains/ChainSelector'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Narrows a search to one chain, and widens it again. */
export function ChainFilter({value, onChange}: {value?: ChainEnum; onChange(chain?: ChainEnum): void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The clear button depends on the chain that was found, not on the value itself, so a value that
  // matches no chain shows no button.
  const chain = useFindChain({enum: value})
  // Turns null into undefined for the selector's account prop.
  const account = useFallbackAccount() ?? undefined
  return (
    <View style={styles.filter}>
      <ChainSelector
        value={value}
        account={account}
        hideTestnetTab
        titleText={t('page.receiveAddressList.selectChainTitle')}
        onChange={onChange}
        onAfterOpen={() => Keyboard.dismiss()}
      />
      {chain && (
        <TouchableView
          aria-label={t('page.search.sectionHeader.AllChains')}
          hitSlop={4}
          style={styles.clear}
          onPress={() => onChange(undefined)}
        >
          <RcIconCloseCircleCC width={20} height={20} color={colors2024['neutral-foot']} />
        </TouchableView>
      )}
    </View>
  )
}

/**
 * The filter may shrink to leave room for its neighbour in the row. The clear button is larger
 * than its 20 point icon: 36 by 44, and 44 by 52 with the hit slop of 4 on each side.
 */
const getStyle = createGetStyles2024(() => ({
  filter: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  clear: {width: 36, height: 44, alignItems: 'flex-end', justifyContent: 'center'},
}))
