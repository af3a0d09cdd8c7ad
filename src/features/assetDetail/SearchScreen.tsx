/*
 * Puts a search field above either the results or the favourites. Typing changes just
 * `searchState`; submitting the field calls `handleSearch`, and the lower part follows whether the
 * hook returns a `search`. The same handler serves as the retry of the results.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, StyleSheet, View} from 'react-native'
import {useSearchTokens} from '@/core/assetDetail/useSearchTokens'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {HeaderBackButton} from '@/ui/navigation/HeaderBackButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {PinedTokenList} from './search/PinedTokenList'
import {SearchAssets} from './search/SearchAssets'

/** Finds any token by its name or address. Until then it shows the person's favourites. */
export function SearchScreen() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const navigation = useFernoAppNavigation()
  const {searchState, setSearchState, handleSearch, search} = useSearchTokens()
  const placeholder = t('page.search.header.searchPlaceHolder')

  // Clearing the text and closing the keyboard happen even when there is no screen to go back to,
  // so the button then still resets the field.
  function leave() {
    if (navigation.canGoBack()) navigation.goBack()
    setSearchState('')
    Keyboard.dismiss()
  }

  // The screen draws its own bar, hence `noHeader`. The placeholder doubles as the field's spoken
  // label.
  return (
    <NormalScreenContainer2024 type="bg0" noHeader>
      <View style={styles.bar}>
        <HeaderBackButton color={colors2024['neutral-title-1']} hitSlop={0} onPress={leave} />
        <NextSearchBar
          aria-label={placeholder}
          placeholder={placeholder}
          value={searchState}
          onChangeText={setSearchState}
          onSubmitEditing={handleSearch}
          returnKeyType="search"
          autoCapitalize="none"
          autoFocus
          noCancel
          style={styles.field}
        />
      </View>
      {search ? <SearchAssets {...search} searchState={searchState} onRetry={handleSearch} /> : <PinedTokenList />}
    </NormalScreenContainer2024>
  )
}

/**
 * `flex` gives the field the width that the back button leaves.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 4, paddingHorizontal: 16, paddingTop: 8},
  field: {flex: 1},
})
