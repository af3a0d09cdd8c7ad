/*
 * Shows a name field above an address that copies itself when pressed. The typed text lives here
 * and is reported through `onChange` at each change, while the contact service gets it on submit.
 * A new `aliasName` from the parent replaces the text.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {TextInput, View} from 'react-native'
import {contactService} from '@/core/container'
import {spellAddress} from '@/core/foundation/format/address'
import {copyText} from '@/platform/clipboard'
import {osName} from '@/platform/os'
import {toastCopyAddressSuccess} from '@/ui/accounts/CopyAddressIcon'
import {allowFontScaling, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCircleCC, RcIconCopyCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface AddressInputProps {
  address: string
  aliasName?: string
  /**
   * Also called with an empty string when the field is cleared. A parent that wants names which
   * were never submitted has to keep them from here.
   */
  onChange?: (aliasName: string) => void
}

/** Gives an address a name. */
export function AddressInput({address, aliasName = '', onChange}: AddressInputProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const [text, setText] = useState(aliasName)
  const [shownName, setShownName] = useState(aliasName)
  // Setting state during render makes React render again at once, before the old name is shown.
  // `shownName` must be set too, or the condition would stay true and loop. Typing leaves
  // `aliasName` as it is, so typed text survives other renders; a change from '' to 'Savings'
  // overwrites it.
  if (shownName !== aliasName) {
    setShownName(aliasName)
    setText(aliasName)
  }

  // Shared by the keyboard and the clear button, so that the field and the parent cannot drift
  // apart.
  function change(next: string) {
    setText(next)
    onChange?.(next)
  }

  // `clearButtonMode` works on iOS only, hence the separate button on Android, shown while there
  // is text.
  return (
    <View style={styles.card}>
      <View style={styles.nameRow}>
        <TextInput
          allowFontScaling={allowFontScaling}
          aria-label={address}
          value={text}
          onChangeText={change}
          onSubmitEditing={() => contactService.setAlias({address, alias: text})}
          clearButtonMode="while-editing"
          returnKeyType="done"
          style={styles.name}
        />
        {osName() === 'android' && text ? (
          <TouchableView
            aria-label={t('page.settingModal.clearAppCache.button.clear')}
            hitSlop={12}
            onPress={() => change('')}
          >
            <RcIconCloseCircleCC width={20} height={20} color={colors['neutral-foot']} />
          </TouchableView>
        ) : null}
      </View>
      <TouchableView
        hitSlop={{top: 4, bottom: 22}}
        style={styles.addressRow}
        onPress={() => void copyText(address).then(() => toastCopyAddressSuccess(address))}
      >
        <Text style={styles.address}>{spellAddress(address)}</Text>
        <RcIconCopyCC width={14} height={14} color={colors['neutral-foot']} />
      </TouchableView>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {
    gap: 4,
    paddingHorizontal: 16,
    paddingBottom: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-2'],
  },
  nameRow: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, minHeight: 48, fontSize: 16, fontWeight: '500', outlineWidth: 0, color: colors['neutral-title-1']},
  addressRow: {flexDirection: 'row', alignItems: 'center', gap: 4},
  address: {flexShrink: 1, minWidth: 0, fontSize: 11, lineHeight: 18, color: colors['neutral-body']},
}))
