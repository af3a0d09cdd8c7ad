/*
 * Lays the tabs out in a grid above a bar that can close them all, open a new one or return to the
 * browser. Tabs and actions come from a shared store, so the grid and the bar pass nothing to each
 * other. Every row has the same height, known in advance, which lets the list jump to the active
 * tab's row shortly after it mounts.
 */
import {useEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {FlatList, View} from 'react-native'
import {showBrowser, useBrowser} from '@/core/browser/tabs/tabStore'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {ContextMenuView, type MenuAction, MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconPlusCC} from '../sites/browserIcons'
import {BrowserTabCard, TAB_CARD_HEIGHT} from './BrowserTabCard'

const COLUMNS = 2
/**
 * 250 for the card and 12 of space make 262. The cells are styled to this height and the scroll
 * offsets are computed from it, so both must go on using the same value.
 */
const ROW_HEIGHT = TAB_CARD_HEIGHT + 12
const JUMP_AFTER_MS = 50

/** The open tabs as cards. It opens at the active one. */
export function BrowserTabList() {
  const {styles} = useTheme2024({getStyle})
  const {tabs, activeTabId, switchToTab, closeTab} = useBrowser()
  const list = useRef<FlatList>(null)
  // Fixed at the first render, so a later switch of tabs does not scroll the list. Index 5 lies in
  // row 2. Without an active tab, -1 / 2 rounds down to -1, which the jump below raises to 0.
  const [firstRow] = useState(Math.floor(tabs.findIndex(({id}) => id === activeTabId) / COLUMNS))
  useEffect(() => {
    // Row 2 gives an offset of 524. The grid's top padding of 4 is left out, so a row that can
    // scroll that far stops 4 below the edge.
    const jump = () => list.current?.scrollToOffset({offset: Math.max(0, firstRow) * ROW_HEIGHT, animated: false})
    const timer = setTimeout(jump, JUMP_AFTER_MS)
    return () => clearTimeout(timer)
  }, [firstRow])

  // With several columns the list asks for the layout of rows, not of single tabs, so the index is
  // multiplied as it stands. Passing the active id as extra data redraws the cards when it changes
  // while the tabs stay the same.
  return (
    <>
      <FlatList
        ref={list}
        data={tabs}
        extraData={activeTabId}
        numColumns={COLUMNS}
        keyExtractor={({id}) => id}
        getItemLayout={(_, row) => ({index: row, length: ROW_HEIGHT, offset: row * ROW_HEIGHT})}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.grid}
        renderItem={({item}) => (
          <View style={styles.cell}>
            <BrowserTabCard
              tab={item}
              isActive={item.id === activeTabId}
              onPress={() => switchToTab(item.id)}
              onPressClose={() => closeTab(item.id)}
            />
          </View>
        )}
      />
      <BottomBar />
    </>
  )
}

/**
 * The menu opens on a plain press. The new tab button wraps its call so that the press event does
 * not arrive as an argument of openTab.
 */
function BottomBar() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const {openTab, closeAllTabs} = useBrowser()
  const closeAll: MenuAction = {
    key: 'close_all_tabs',
    title: t('page.browserManage.BrowserTabList.closeAllTabs'),
    icon: 'clear',
    action: closeAllTabs,
  }
  return (
    <View style={[styles.bar, {paddingBottom: 8 + safeOffBottom}]}>
      <View style={styles.side}>
        <ContextMenuView triggerProps={{action: 'press'}} menuConfig={{menuActions: [closeAll]}}>
          <MenuTouchable style={styles.textButton}>
            <Text style={styles.text}>{t('global.Edit')}</Text>
          </MenuTouchable>
        </ContextMenuView>
      </View>
      <TouchableView aria-label={t('page.browser.controls.newTab')} style={styles.add} onPress={() => openTab()}>
        <RcIconPlusCC color={colors2024['neutral-foot']} />
      </TouchableView>
      <View style={[styles.side, styles.right]}>
        <TouchableView style={styles.textButton} onPress={showBrowser}>
          <Text style={styles.text}>{t('global.Done')}</Text>
        </TouchableView>
      </View>
    </View>
  )
}

/**
 * Cells are half the width, so a last single tab does not stretch across the row. Both sides of
 * the bar share the free width equally, which keeps the round button in the middle however long
 * the translated words beside it are.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  grid: {paddingHorizontal: 11, paddingTop: 4},
  cell: {width: '50%', height: ROW_HEIGHT, paddingHorizontal: 3},
  bar: {
    flexDirection: 'row',
    paddingTop: 8,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: isLight ? 'rgba(0, 0, 0, 0.06)' : 'rgba(255, 255, 255, 0.06)',
  },
  side: {flex: 1, alignItems: 'flex-start'},
  right: {alignItems: 'flex-end'},
  textButton: {height: 44, justifyContent: 'center', paddingHorizontal: 12},
  text: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
  add: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-card-1'],
  },
}))
