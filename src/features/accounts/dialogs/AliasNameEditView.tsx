/*
 * Draws an account's picture, a text field for its alias and, below that, the shortened address.
 * The field is uncontrolled: the typed text goes straight to the caller through `onChange`, and
 * only whether there is text is kept here. That flag decides whether the address line is filled.
 * Saving the name is left to the caller.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {TextInput, useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {Picture} from '@/platform/picture'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {allowFontScaling, MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface AliasNameEditViewProps {
  account: Account
  /** A picture in place of the account's own. */
  iconUri?: string
  iconSize?: number
  iconBorderRadius?: number
  /**
   * Gets every change, the empty text included, so the caller decides what an emptied field means.
   */
  onChange: (text: string) => void
}

/** An empty field that shows the present name until a new one is typed. */
export function AliasNameEditView(props: AliasNameEditViewProps) {
  const {account, iconUri, iconSize = 100, iconBorderRadius = 24, onChange} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // One size for both branches below, so a given picture takes exactly the room of the wallet
  // icon.
  const icon = {width: iconSize, height: iconSize, borderRadius: iconBorderRadius}
  // Starts false even for an account with a name, because that name is only the placeholder and
  // not text in the field.
  const [isTyped, setIsTyped] = useState(false)
  const shortAddress = ellipsisAddress(account.address)
  // A shortened address fits on a narrow phone too.
  const fontSize = Math.min(36, (useWindowDimensions().width - 64) / 9)

  // Emptying the field brings the placeholder back, so the flag has to fall again and not just
  // rise once.
  function change(text: string) {
    setIsTyped(text !== '')
    onChange(text)
  }
  return (
    <View style={styles.body}>
      {iconUri ? (
        <Picture source={{uri: iconUri}} style={icon} />
      ) : (
        <WalletIcon type={account.type} address={account.address} {...icon} />
      )}
      <TextInput
        autoFocus
        aria-label={t('page.addressDetail.addressListScreen.edit')}
        placeholder={account.aliasName || shortAddress}
        placeholderTextColor={colors2024['neutral-secondary']}
        returnKeyType="done"
        allowFontScaling={allowFontScaling}
        maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
        onChangeText={change}
        style={[styles.input, {fontSize}]}
      />
      {/* Without a name the field shows it already. */}
      <Text style={styles.address}>
        {isTyped || nameBeside(account.address, account.aliasName) ? shortAddress : ''}
      </Text>
    </View>
  )
}

/**
 * The input's font size of 36 is only the upper limit, as the component lays its own `fontSize`
 * over it: about 32.9 in a window 360 wide, and 36 from a width of 388 up.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingTop: 30, paddingBottom: 24},
  input: {
    ...roundedFont(36, '700', 44),
    width: '100%',
    height: 58,
    padding: 0,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  address: {...roundedFont(16, '400', 20), color: colors2024['neutral-secondary']},
}))
