/*
 * Fills the navigation header of the approvals page and switches it between the account's title
 * and a search field. The search text belongs to the caller and comes back through `searchKw`,
 * while whether the field is open is kept here. Each change of either is pushed into the header
 * with `setOptions`, because the header is drawn by the navigator and not by the page that calls
 * the hook. The button at the right opens the field or cancels it.
 */
import {useLayoutEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {LoadingCircle} from '@/ui/components/LoadingCircle'
import {FilterBar} from '@/ui/components/NextSearchBar'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconSearchCC} from '@/ui/icons/commonIcons'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** What the buttons on both sides of the title take. */
const SIDES_WIDTH = 150

interface HeaderProps {
  account: Account
  searchKw: string
  setSearchKw: (text: string) => void
  /**
   * Shown beside the account's title, so there is no spinner while the search field is open.
   */
  isLoading: boolean
}

/** Puts the account's name into the header, or the search field in its place. */
export function useApprovalsHeader({account, searchKw, setSearchKw, isLoading}: HeaderProps) {
  const navigation = useFernoAppNavigation()
  const [isSearching, setIsSearching] = useState(false)

  // The field must get its text back in the same frame, or its cursor jumps.
  useLayoutEffect(() => {
    // Clears the text in both directions: the field opens empty, and cancelling leaves no hidden
    // search filtering the lists. It is made inside the effect, so it flips the `isSearching` of
    // the same render as the header it is put into.
    function toggleSearch() {
      setSearchKw('')
      setIsSearching(!isSearching)
    }
    // The two functions close over the values of this render, so whatever they use has to be in
    // the dependency list, or the header would go on showing old values. `setSearchKw` is one of
    // them and should keep its identity, as a new function on each render would set the options
    // each time.
    navigation.setOptions({
      headerTitle: () =>
        isSearching ? (
          <TopSearch value={searchKw} onChange={setSearchKw} />
        ) : (
          <AccountTitle account={account} isLoading={isLoading} />
        ),
      headerRight: () => <HeaderRight isSearching={isSearching} onTap={toggleSearch} />,
    })
  }, [navigation, account, searchKw, setSearchKw, isSearching, isLoading])
}

function AccountTitle({account, isLoading}: Pick<HeaderProps, 'account' | 'isLoading'>) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [alias] = useAlias(account.address)
  // A limit, not a fixed width: on a window 390 wide the title may take 240, and a longer name is
  // cut to one line. A short name keeps its own width.
  const maxWidth = useWindowDimensions().width - SIDES_WIDTH
  return (
    <View style={[styles.title, {maxWidth}]}>
      <WalletIcon type={account.brandName} address={account.address} width={24} height={24} />
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {alias || account.brandName}
      </Text>
      {isLoading && (
        <View role="progressbar" aria-label={t('global.loading')} style={styles.loading}>
          <LoadingCircle />
        </View>
      )}
    </View>
  )
}

function TopSearch({value, onChange}: {value: string; onChange: (text: string) => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The same 240 of 390 as for the title, but as a fixed width, so the field does not grow or
  // shrink with its text.
  const width = useWindowDimensions().width - SIDES_WIDTH
  const placeholder = t('page.approvals.search.placeholder')
  // Cancelling is left to `HeaderRight`, hence `noCancel`. The placeholder doubles as the label,
  // since it disappears from view once something is typed.
  return (
    <FilterBar
      autoFocus
      noCancel
      autoCapitalize="none"
      aria-label={placeholder}
      placeholder={placeholder}
      placeholderTextColor={colors2024['neutral-foot']}
      value={value}
      onChangeText={onChange}
      style={{width}}
      inputContainerStyle={styles.field}
      inputStyle={styles.input}
    />
  )
}

function HeaderRight({isSearching, onTap}: {isSearching: boolean; onTap: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Names the button for screen readers in both states. It is also the visible text while
  // searching; otherwise an icon stands there, which has no words of its own.
  const label = t(isSearching ? 'global.Cancel' : 'page.home.services.search')
  return (
    <TouchableView aria-label={label} onPress={onTap} style={styles.control}>
      {isSearching ? (
        <Text style={styles.cancel}>{label}</Text>
      ) : (
        <RcIconSearchCC width={22} height={22} color={colors2024['neutral-body']} />
      )}
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...roundedFont(20, '800', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
  // Outside the row, so that the name stays where it is.
  loading: {position: 'absolute', right: -24},
  field: {borderRadius: 23},
  input: {minWidth: 0, fontSize: 14},
  control: {minWidth: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center'},
  cancel: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
