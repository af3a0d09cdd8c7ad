/*
 * Switches between the dapps home and a directory search that share one search field. The text,
 * focus and chain live in useSearchDapps; this screen writes them from the field's events and
 * passes the search on to the results. Opening goes through useOpenDapp in both modes: by address
 * from the search, by site entry from the history.
 */
import {useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, StyleSheet, type TextInput, View} from 'react-native'
import {osName} from '@/platform/os'
import {keepsFieldFocus} from '@/platform/pressing'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {BackButton} from '../header/BackButton'
import {DappHistorySection} from './DappHistorySection'
import {DappSearchSection} from './DappSearchSection'
import {useOpenDapp} from './useOpenDapp'
import {useSearchDapps} from './useSearchDapps'

/** Favourite and visited dapps, or a search of the directory while the field is in use. */
export function DappsScreen() {
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const search = useSearchDapps()
  const {openUrl, openSite} = useOpenDapp('Dapps')
  const field = useRef<TextInput>(null)
  const {state, setState} = search
  // Text keeps the search open after the field loses focus, for instance when the keyboard is
  // dismissed to scroll the results. An empty field without focus brings back the home.
  const isSearching = state.isFocus || state.searchText !== ''
  const prompt = t(osName() === 'ios' ? 'page.browser.sites.searchWebsites' : 'page.browser.sites.searchDapps')
  // Each change of the text also drops the chain filter, so a new search starts over all chains.
  const type = (searchText: string) => setState({searchText, chain: undefined})

  // During a search the first press returns to the home, and the next one leaves the screen.
  function goBack() {
    if (isSearching) type('')
    else if (navigation.canGoBack()) navigation.goBack()
    // Clearing the text is not enough to end a search, since a focused field counts as searching
    // too. Dismissing the keyboard takes the focus away, and onBlur then resets isFocus.
    Keyboard.dismiss()
  }
  // Empties the field and focuses it again, so the search stays open for an address to be typed.
  function typeAnew() {
    type('')
    field.current?.focus()
  }

  return (
    <NormalScreenContainer2024 type="bg1" noHeader>
      <View style={styles.header} {...keepsFieldFocus}>
        <BackButton onPress={goBack} />
        <NextSearchBar
          ref={field}
          style={styles.fill}
          aria-label={prompt}
          placeholder={prompt}
          autoCapitalize="none"
          value={state.searchText}
          onChangeText={type}
          onFocus={() => setState({isFocus: true})}
          onBlur={() => setState({isFocus: false})}
          onCancel={() => type('')}
        />
      </View>
      {isSearching ? (
        <SilentTouchableView style={styles.fill} viewStyle={styles.fill} onPress={() => Keyboard.dismiss()}>
          <DappSearchSection search={search} onOpenURL={openUrl} onEmptyPress={typeAnew} />
        </SilentTouchableView>
      ) : (
        <DappHistorySection onPress={openSite} />
      )}
    </NormalScreenContainer2024>
  )
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', paddingLeft: 4, paddingRight: 20, paddingVertical: 7},
  fill: {flex: 1},
})
