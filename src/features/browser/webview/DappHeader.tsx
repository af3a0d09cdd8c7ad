/*
 * Lays out a header of three parts: a slot for the caller on the left, the dapp's origin above the
 * current address in the middle, and a button on the right that calls `onPressMore`. It keeps no
 * state and decides nothing about the page; both texts come from the caller.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatDappOriginToShow} from '@/core/browser/links/dappLinks'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ScreenLayouts} from '@/ui/layout/layouts'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {RcIconMore} from './navIcons'

interface DappHeaderProps {
  left?: ReactNode
  dappOrigin: string
  /** Of the page that is shown. */
  url: string
  onPressMore: () => void
}

/** Above a dapp: whose page it is, and the way to what the wallet offers there. */
export function DappHeader({left, dappOrigin, url, onPressMore}: DappHeaderProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // A long origin is cut at its head, because the end of a host name tells whose site it is, and a
  // long subdomain could push that end out of view. The address below is cut at its tail. Without
  // `left`, a blank text fills the first cell.
  return (
    <View style={styles.header}>
      <View style={styles.cell}>{left ?? <Text> </Text>}</View>
      <View style={styles.titles}>
        <Text style={styles.origin} numberOfLines={1} ellipsizeMode="head">
          {formatDappOriginToShow(dappOrigin)}
        </Text>
        <Text style={styles.url} numberOfLines={1}>
          {url}
        </Text>
      </View>
      <TouchableView aria-label={t('page.home.services.more')} style={styles.cell} onPress={onPressMore}>
        <RcIconMore width={24} height={24} />
      </TouchableView>
    </View>
  )
}

/**
 * Shared by the bar, its side cells and the titles, so that they stay in line.
 */
const HEIGHT = ScreenLayouts.dappWebViewControlHeaderHeight

const getStyles = createGetStyles(colors => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: HEIGHT,
    backgroundColor: colors['neutral-bg-1'],
  },
  cell: {height: HEIGHT, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center'},
  titles: {flex: 1, height: HEIGHT, alignItems: 'center', justifyContent: 'center'},
  origin: {fontSize: 16, fontWeight: '500', color: colors['neutral-title-1']},
  url: {fontSize: 11, fontWeight: '400', color: colors['neutral-foot'], maxWidth: '90%'},
}))
