/** Shows a list that is all in memory one page after the other. */

import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, StyleSheet, View} from 'react-native'

export function usePsudoPagination<Item>(list: readonly Item[], {pageSize, delay}: {pageSize: number; delay: number}) {
  const [page, setPage] = useState(1)
  const [isFetchingNextPage, setIsFetchingNextPage] = useState(false)

  useEffect(() => {
    if (!isFetchingNextPage) return
    const timer = setTimeout(() => {
      setPage(page => page + 1)
      setIsFetchingNextPage(false)
    }, delay)
    return () => clearTimeout(timer)
  }, [isFetchingNextPage, delay])

  return {
    /** Every page so far. */
    fallList: list.slice(0, page * pageSize),
    isFetchingNextPage,
    simulateLoadNext: () => setIsFetchingNextPage(page * pageSize < list.length),
    resetPage: () => setPage(1),
  }
}

export function NextPageFooter({isFetching}: {isFetching: boolean}) {
  const {t} = useTranslation()
  return <View style={styles.footer}>{isFetching && <ActivityIndicator aria-label={t('global.loading')} />}</View>
}

const styles = StyleSheet.create({footer: {height: 56, justifyContent: 'center'}})
