import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {TestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {RowList} from '@/ui/components/RowList'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CustomTestnetItem} from '../networks/CustomTestnetItem'
import {type PlacedRow, placeRows} from '../parts/placeRows'
import {SkeletonCard} from './SkeletonCard'
import type {PublicChains} from './usePublicChains'

type OnSelect = (chain: TestnetChain) => void

/** In heights of the list. Pages are small, so they load well ahead of a fling. */
const LOAD_AHEAD = 50

/** The networks that the person has used, and below them those of the public list. */
export function CustomTestnetList({chains, onSelect}: {chains: PublicChains; onSelect: OnSelect}) {
  const {bottom} = useSafeAreaInsets()
  const failure = chains.hasFailed ? <LoadFailure onRetry={chains.retry} /> : null
  return (
    <RowList
      data={placeRows([chains.usedList, chains.list])}
      renderItem={({item}) => <Row {...item} onSelect={onSelect} />}
      ListFooterComponent={chains.loadingMore ? <SkeletonCard /> : failure}
      onEndReached={chains.loadMore}
      onEndReachedThreshold={LOAD_AHEAD}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={{paddingBottom: bottom}}
    />
  )
}

function Row({item, isFirst, isLast, onSelect}: PlacedRow<TestnetChain> & {onSelect: OnSelect}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const known = useFindChain({id: item.id})
  return (
    <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>
      <CustomTestnetItem
        item={item}
        disabledTip={known && t(`page.customTestnet.AddFromChainList.tips.${known.isTestnet ? 'added' : 'supported'}`)}
        onPress={() => onSelect(item)}
      />
      {!isLast && <View style={styles.divider} />}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {backgroundColor: colors['neutral-card-2']},
  first: {borderTopLeftRadius: 6, borderTopRightRadius: 6},
  last: {marginBottom: 20, borderBottomLeftRadius: 6, borderBottomRightRadius: 6},
  divider: {height: StyleSheet.hairlineWidth, marginHorizontal: 16, backgroundColor: colors['neutral-line']},
}))
