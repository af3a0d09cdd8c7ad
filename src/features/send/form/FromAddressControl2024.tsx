/*
 * Shows the account that a transfer is sent from, as a titled row with wallet icon and name. The
 * row does not choose an account itself: where an `accountSwitch` is given, a press toggles it and
 * the caret shows its state. Without one, the same row is a plain display.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {getAliasName} from '@/core/accounts/contacts/apiContact'
import {ellipsisAddress} from '@/core/foundation/format/address'
import type {useAccountSwitch} from '@/features/accounts/useAccountSwitch'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FormSection} from './FormSection'

const CaretDownIconCC = glyphIcon('chevronDown', {size: 18})

/**
 * Shared with the surrounding form, which extends it and passes both values down.
 */
export interface SenderProps {
  /** The one that signs. */
  account: Account
  /** Given where the person can choose another one. */
  accountSwitch?: ReturnType<typeof useAccountSwitch>
}

export function FromAddressControl2024(sender: SenderProps) {
  const {t} = useTranslation()
  return (
    <FormSection title={t('page.sendToken.From')}>
      <AccountSwitcher {...sender} />
    </FormSection>
  )
}

/**
 * The press handler and `aria-expanded` are spread in together, so a row without a switch has
 * neither and is not announced as something that opens.
 */
function AccountSwitcher({account, accountSwitch}: SenderProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // The name is the first that is not empty: the account's own alias, then the stored alias of the
  // address, then the shortened address. The `||` matters here, since `??` would stop at an empty
  // alias and leave the row blank.
  const {address, aliasName, brandName} = account
  return (
    <TouchableView
      testID="sender"
      style={styles.row}
      {...(accountSwitch && {onPress: accountSwitch.toggle, 'aria-expanded': accountSwitch.isVisible})}
    >
      <WalletIcon type={brandName} address={address} width={24} height={24} borderRadius={7} />
      <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.name}>
        {aliasName || getAliasName(address) || ellipsisAddress(address)}
      </Text>
      {accountSwitch && (
        <View style={[styles.caret, accountSwitch.isVisible && styles.turned]}>
          <CaretDownIconCC color={colors2024['neutral-title-1']} />
        </View>
      )}
    </TouchableView>
  )
}

/**
 * `flex: 1` lets the name take the free width, which pushes the caret to the end and cuts a long
 * name to one line. The caret's radius of 13 is half its side and makes it a circle; `turned`
 * points it upwards while the switch is open.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  name: {...roundedFont(16, '700', 20), flex: 1, color: colors2024['neutral-title-1']},
  caret: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: colors2024['neutral-line'],
  },
  turned: {transform: [{rotate: '180deg'}]},
}))
