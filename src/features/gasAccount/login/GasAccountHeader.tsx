/*
 * Draws a header button that opens a small menu, from which the person can switch the account or
 * log out. The menu does neither by itself: a press closes it and raises a visibility flag that
 * comes from `gasAccountLogin`. Whether the menu is open is the one state kept here.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {useGasAccountLoginVisible, useGasAccountLogoutVisible} from '@/core/gasAccount/gasAccountLogin'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const MenuIcon = glyphIcon('ellipsis', {size: 24})
const SwitchIcon = glyphIcon('arrowLeftRight', {size: 16})
const LogoutIcon = glyphIcon('logOut', {size: 16})

/** The menu in the header, for a gas account that is logged in. */
export function GasAccountHeader() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const [isOpen, setIsOpen] = useState(false)
  // Only the setters are needed, as this component raises the flags and does not read them.
  const [, setLoginVisible] = useGasAccountLoginVisible()
  const [, setLogoutVisible] = useGasAccountLogoutVisible()
  const color = colors2024['neutral-title-1']
  // To switch is to log in with another account, which is why that row raises the login flag.
  const rows = [
    {Icon: SwitchIcon, title: t('page.gasAccount.switchAccount'), setVisible: setLoginVisible},
    {Icon: LogoutIcon, title: t('page.gasAccount.logout'), setVisible: setLogoutVisible},
  ]
  // The title doubles as the React key, so the translations of the two rows must differ in every
  // language.
  const menu = rows.map(({Icon, title, setVisible}) => (
    <TouchableView
      key={title}
      style={styles.row}
      onPress={() => {
        // A press on a row does not close the menu by itself; left out, it would still be open
        // when the flag goes up.
        setIsOpen(false)
        setVisible(true)
      }}
    >
      <Icon color={color} />
      <Text style={styles.title}>{title}</Text>
    </TouchableView>
  ))
  return (
    <Tip
      hideArrow
      placement="bottom"
      content={menu}
      contentStyle={styles.menu}
      isVisible={isOpen}
      onClose={() => setIsOpen(false)}
    >
      <TouchableView aria-label={t('page.gasAccount.menu')} onPress={() => setIsOpen(true)} style={styles.button}>
        <MenuIcon color={color} />
      </TouchableView>
    </Tip>
  )
}

/**
 * Button and rows are at least 44 high, to be easy to hit, and a row can grow with its text. The
 * menu's background depends on the theme, light or dark.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  menu: {paddingVertical: 4, borderRadius: 12, backgroundColor: colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-3']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44, paddingHorizontal: 16},
  title: {...roundedFont(16, '500', 20), color: colors2024['neutral-title-1']},
}))
