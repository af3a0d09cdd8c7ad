/*
 * Sets the options of the navigation header from inside a history screen. One effect puts the
 * filter switch on the right, the other replaces the title when the history is that of a token.
 * Both are layout effects, so the header is in place before the screen is painted. The filter's
 * state belongs to the caller and only passes through here.
 */
import {useLayoutEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import type {HistoryToken} from '@/core/history/list/HistoryDisplayItem'
import type {HistoryScene} from '@/core/history/list/useListedOwners'
import {ScreenHeaderAccountSwitcher} from '@/features/accounts/ScreenHeaderAccountSwitcher'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Text} from '@/ui/components/Text'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * True means that scam transactions are listed as well, the opposite of what the switch in the
 * header shows.
 */
interface Filter {
  isShowAll: boolean
  setIsShowAll: (isShowAll: boolean) => void
}

/** Puts the scam filter into the header, and the token if the history is that of a token. */
export function useHistoryHeader(
  scene: HistoryScene,
  token: HistoryToken | undefined,
  {isShowAll, setIsShowAll}: Filter,
) {
  const navigation = useFernoAppNavigation()
  // The header is rendered by the navigator and sees a new `isShowAll` only through new options.
  // Without it among the dependencies the switch would keep its old position.
  useLayoutEffect(() => {
    navigation.setOptions({headerRight: () => <HistoryFilterMenu isShowAll={isShowAll} setIsShowAll={setIsShowAll} />})
  }, [navigation, isShowAll, setIsShowAll])

  useLayoutEffect(() => {
    // Leaves the title that the screen already has. `setOptions` merges, so neither effect removes
    // what the other has set.
    if (!token) return
    const switcher = {forScene: scene, disableSwitch: scene === 'History', titleText: <TokenTitle token={token} />}
    navigation.setOptions({headerTitle: () => <ScreenHeaderAccountSwitcher {...switcher} />})
  }, [navigation, scene, token])
}

function HistoryFilterMenu({isShowAll, setIsShowAll}: Filter) {
  const {t} = useTranslation()
  const hiding = t('page.transactions.HideScamTransactions')
  // Switching on hides: `hides` is true, `isShowAll` becomes false, and the switch is drawn as on
  // again.
  function change(hides: boolean) {
    setIsShowAll(!hides)
    toast.success(hides ? hiding : t('page.transactions.ShowScamTransactions'))
  }
  return <AppSwitch2024 aria-label={hiding} value={!isShowAll} onValueChange={change} />
}

function TokenTitle({token}: {token: HistoryToken}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <AssetAvatar logo={token.logo_url} chain={token.chain} size={24} chainSize={10} />
      <Text numberOfLines={1} style={styles.title}>
        {t('page.transactions.ofToken', {token: shortSymbolOf(token)})}
      </Text>
    </View>
  )
}

/**
 * The row cannot outgrow the header, and only the title shrinks, so a long one is cut while the
 * picture keeps its size.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {...roundedFont(20, '800', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
