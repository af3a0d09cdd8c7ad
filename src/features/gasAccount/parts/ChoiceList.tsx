/*
 * Lays out a sheet as a fixed title with an optional header, a scrolling list of rows and an
 * optional footer. The caller supplies the rows, their keys and their rendering, so the list knows
 * nothing of what is being chosen. The title and header stay outside the list and do not scroll
 * with it.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {AddressItemSizes} from '@/features/accounts/AccountCard'
import {SheetTitle} from '@/features/accounts/SheetTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {SheetFooter} from './SheetFooter'

interface ChoiceListProps<Row> {
  title: string
  listHeader?: ReactNode
  rows: readonly Row[]
  /**
   * Must be unique among the rows, since React tells them apart by it.
   */
  keyOf: (row: Row) => string
  renderRow: (row: Row) => ReactElement
  empty?: ReactElement
  footer?: ReactNode
}

/** Content of a sheet in which one row is chosen. */
export function ChoiceList<Row>({title, listHeader, rows, keyOf, renderRow, empty, footer}: ChoiceListProps<Row>) {
  // The inset is added once. With a footer, `SheetFooter` adds it and the list pads by 0; without
  // one, an inset of 34 gives the list 20 + 34 = 54 below its last row.
  const {bottom} = useSafeAreaInsets()
  return (
    <AutoLockView style={styles.body}>
      <View style={styles.head}>
        <SheetTitle>{title}</SheetTitle>
        {listHeader}
      </View>
      <BottomSheetFlatList<Row>
        data={rows}
        keyExtractor={keyOf}
        renderItem={({item}: {item: Row}) => renderRow(item)}
        ListEmptyComponent={empty}
        contentContainerStyle={[styles.rows, {paddingBottom: footer ? 0 : 20 + bottom}]}
      />
      {footer ? <SheetFooter>{footer}</SheetFooter> : null}
    </AutoLockView>
  )
}

const styles = StyleSheet.create({
  body: {flex: 1},
  head: {paddingHorizontal: 20, paddingBottom: 10},
  rows: {gap: AddressItemSizes.itemGap, paddingHorizontal: 20},
})
