/*
 * Renders the title of the navigation header: the wallet icon, which leads back, and the name with
 * a copy icon. The width of the window, less the room for the buttons, limits the title, and the
 * font size follows from what remains for the name. While either of the two atoms says that data
 * is loading, a spinner stands in for the copy icon, yet a press still copies.
 */
import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {loadingCurveAtom} from '@/core/portfolio/curves/useCurve'
import {refreshingAtom} from '@/core/portfolio/single/useQueryProjects'
import {copyText} from '@/platform/clipboard'
import {lightHaptic} from '@/platform/haptics'
import {toastCopyAddressSuccess} from '@/ui/accounts/CopyAddressIcon'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {LoadingCircle} from '@/ui/components/LoadingCircle'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const BACK_BUTTON_ROOM = 52
const RIGHT_BUTTONS_ROOM = 96
/** Of the two icons beside the name, with their gaps. */
const ICONS_WIDTH = 59

interface HomeHeaderAreaProps {
  account: Account
  /** Then it leaves on both sides what the buttons on the right need. */
  isCentred: boolean
}

/** The title of an address's screen. A press on the name copies the address. */
export function HomeHeaderArea({account, isCentred}: HomeHeaderAreaProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  // On a window 400 wide a centred title gets 400 - 96 - 96 = 208, and one on the left 400 - 96 -
  // 52 = 252. Taking the wider side twice lets a centred title stay in the middle without reaching
  // the buttons.
  const maxWidth =
    useWindowDimensions().width - RIGHT_BUTTONS_ROOM - (isCentred ? RIGHT_BUTTONS_ROOM : BACK_BUTTON_ROOM)
  const isRefreshing = useAtomValue(refreshingAtom)
  const isLoadingCurve = useAtomValue(loadingCurveAtom)
  const [alias] = useAlias(account.address)
  // Uses || so that an empty alias falls through to the next name, as an absent one does.
  const name = alias || account.aliasName || account.brandName
  // Of the 208 above, 208 - 59 = 149 remain for the name. A name too long even at the smallest
  // size is cut off by numberOfLines.
  const fontSize = fitFontSize(name, maxWidth - ICONS_WIDTH, {largest: 18, smallest: 15})

  // The toast waits for copyText, so it does not appear when copying fails. The haptic comes
  // first, as an answer to the press itself.
  const copy = useAction(async () => {
    lightHaptic()
    await copyText(account.address)
    toastCopyAddressSuccess(account.address)
  })

  return (
    <View style={[styles.title, {maxWidth}]}>
      <TouchableView aria-label={t('global.backButton')} hitSlop={8} onPress={() => navigation.goBack()}>
        <WalletIcon type={account.brandName} address={account.address} width={28} height={28} borderRadius={7} />
      </TouchableView>
      <TouchableView
        aria-label={`${name}, ${t('page.receive.copyAddress')}`}
        aria-busy={isRefreshing || isLoadingCurve}
        onPress={() => copy.run()}
        style={styles.copy}
      >
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} numberOfLines={1} style={[styles.name, {fontSize}]}>
          {name}
        </Text>
        <View>
          {isRefreshing || isLoadingCurve ? (
            <LoadingCircle />
          ) : (
            <RcIconCopyCC width={17} height={17} color={colors2024['neutral-foot']} />
          )}
        </View>
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {flexDirection: 'row', alignItems: 'center', gap: 8},
  copy: {height: 44, flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: 6},
  name: {...roundedFont(18, '800', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
