/*
 * Lists the leading accounts as cards with the change of their value, and ends with a footer for
 * the others. Accounts, balances and curves come from three separate sources, and `addressRow`
 * joins them into one row per account on each render. The parent owns the scrolling: it passes the
 * ref, the scroll handler, and the padding that keeps the first card clear of the header lying
 * over the list.
 */
import {useAtomValue} from 'jotai'
import type {Ref} from 'react'
import {type FlatList, StyleSheet} from 'react-native'
import Animated from 'react-native-reanimated'
import {LEADING_ACCOUNTS, useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'
import {fetchCurves, multiTimeStampAtom} from '@/core/portfolio/curves/multiCurves'
import {useBalanceFitsCurve} from '@/core/portfolio/curves/useBalanceFitsCurve'
import {AddressItemEntry} from '@/features/accounts/AddressItemEntry'
import {PullToRefresh} from '@/platform/pullToRefresh'
import type {ListScrolling} from '../assetList/ListScrolling'
import {AddressListFooter} from './AddressListFooter'
import {type AddressRow, addressRow} from './addressRows'

/**
 * Makes every scrolling prop but `ref` required, and narrows `ref` to a list of these rows.
 */
type AddressListProps = Required<Omit<ListScrolling, 'ref'>> & {ref: Ref<FlatList<AddressRow>>}

/** A card for each address that counts in the total, and the ways to the other addresses. */
export function AddressList({ref, onScroll, topPadding, minContentHeight}: AddressListProps) {
  // `list` is cut to LEADING_ACCOUNTS before it becomes cards, whereas `notMatterAccounts` goes to
  // the footer uncut. Row keys join type and address, because one address can be held under two
  // types.
  const {list, top10Addresses, notMatterAccounts, fetchAccounts} = useAccountInfo()
  const {balanceAccounts, triggerUpdate} = useAccountsBalance()
  const curves = useAtomValue(multiTimeStampAtom)
  const balanceFitsCurve = useBalanceFitsCurve()

  // Starts all three reads side by side without waiting for any. Curves are fetched for
  // `top10Addresses` only, as these stood at the last render, so an account that `fetchAccounts`
  // brings in is not among them yet.
  function refresh() {
    triggerUpdate(true)
    void fetchCurves(top10Addresses, true)
    void fetchAccounts()
  }

  return (
    <Animated.FlatList
      ref={ref}
      data={list
        .slice(0, LEADING_ACCOUNTS)
        .map(account => addressRow(account, balanceAccounts, curves, balanceFitsCurve))}
      keyExtractor={({account}) => `${account.type} ${account.address}`}
      renderItem={({item: {account, change}}) => <AddressItemEntry account={account} {...change} />}
      ListFooterComponent={<AddressListFooter others={notMatterAccounts} />}
      onScroll={onScroll}
      showsVerticalScrollIndicator={false}
      refreshControl={<PullToRefresh onRefresh={refresh} offset={topPadding} />}
      contentContainerStyle={[styles.content, {paddingTop: topPadding + 16, minHeight: minContentHeight}]}
    />
  )
}

const styles = StyleSheet.create({content: {gap: 8, paddingHorizontal: 16, paddingBottom: 70}})
