/*
 * Switches between three lists below a header with a back button and pills. The selected key is
 * the one piece of state: it marks the pill, picks the list component and is part of the label's
 * translation key. Going back calls showBrowser instead of popping a route.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {showBrowser} from '@/core/browser/tabs/tabStore'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {PillsSwitch2024} from '@/ui/components/PillsSwitch2024'
import {BackButton} from './header/BackButton'
import {BrowserTabList} from './manage/BrowserTabList'
import {BrowserBookmarkList, BrowserHistoryList} from './manage/siteLists'

/**
 * A new option needs an entry here, one in OPTIONS and a translation under
 * page.browserManage.option.
 */
const LISTS = {tab: BrowserTabList, history: BrowserHistoryList, favorites: BrowserBookmarkList}
/**
 * Sets the order of the pills; as const keeps the literal keys, which the state's type requires.
 */
const OPTIONS = ['tab', 'history', 'favorites'] as const

/** The browser's tabs, its history or its bookmarks. */
export function BrowserManageScreen() {
  const {t} = useTranslation()
  const [option, setOption] = useState<keyof typeof LISTS>('tab')
  // Another option means another component type, so React unmounts the previous list and its local
  // state goes with it.
  const List = LISTS[option]
  return (
    <NormalScreenContainer2024 type="bg1" noHeader>
      <View style={styles.header}>
        <BackButton onPress={showBrowser} />
        <PillsSwitch2024
          style={styles.options}
          options={OPTIONS.map(key => ({key, label: t(`page.browserManage.option.${key}`)}))}
          value={option}
          onTabChange={setOption}
        />
      </View>
      <List />
    </NormalScreenContainer2024>
  )
}

const styles = StyleSheet.create({
  // The room on the right is that of the button on the left.
  header: {height: 60, flexDirection: 'row', alignItems: 'center', paddingLeft: 4, paddingRight: 48},
  options: {flex: 1},
})
