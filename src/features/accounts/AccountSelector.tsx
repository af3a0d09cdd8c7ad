/*
 * Shows the chosen account as a compact button and lets the person pick another in a sheet. The
 * button owns just the open state; the account comes in as `value`, and a choice goes out through
 * `onChange`. The sheet is a component of its own, for callers that bring their own trigger.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {StyleProp, ViewStyle} from 'react-native'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {PickerSheet, usePickerContentStyle} from './list/PickerSheet'
import {type AccountChoice, AccountSelectorPopupContent} from './selector/AccountSelectorPopupContent'

/**
 * Made once at module level, so that the icon keeps its component identity between renders.
 */
const Arrow = glyphIcon('chevronDown', {size: 16})

/** A button that shows the chosen account, and opens the sheet to choose another. It stores nothing. */
export function AccountSelector({value, onChange, style}: AccountChoice & {style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const [isOpen, setIsOpen] = useState(false)
  // Runs without an account too, since hooks may not be skipped. An empty alias falls back to the
  // shortened address.
  const [alias] = useAlias(value?.address)
  return (
    <>
      <TouchableView aria-expanded={isOpen} hitSlop={6} style={[styles.button, style]} onPress={() => setIsOpen(true)}>
        {value && <WalletIcon type={value.brandName} address={value.address} width={24} height={24} />}
        <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.name}>
          {value ? alias || ellipsisAddress(value.address) : t('component.AccountSelector.title')}
        </Text>
        <Arrow color={colors2024['neutral-foot']} style={styles.arrow} />
      </TouchableView>
      <AccountSelectorPopup
        visible={isOpen}
        value={value}
        onClose={() => setIsOpen(false)}
        onChange={account => {
          // The sheet is told to close before the caller hears of the choice. `onClose` later sets
          // the same false again, which changes nothing.
          setIsOpen(false)
          onChange(account)
        }}
      />
    </>
  )
}

interface AccountSelectorPopupProps extends AccountChoice {
  visible: boolean
  /** Called once the sheet is gone, whichever way. The caller must then turn `visible` off. */
  onClose: () => void
}

/**
 * A choice does not close the sheet by itself: `onChange` goes straight to the content, so the
 * caller has to turn `visible` off there as well.
 */
export function AccountSelectorPopup({visible, onClose, value, onChange}: AccountSelectorPopupProps) {
  const {isLight} = useTheme2024()
  return (
    <PickerSheet visible={visible} onClose={onClose} linearGradientType={isLight ? 'bg0' : 'bg1'}>
      <AccountSelectorPopupContent value={value} onChange={onChange} containerStyle={usePickerContentStyle()} />
    </PickerSheet>
  )
}

/**
 * The button and the name may shrink but the arrow may not, so a long alias is cut to one line and
 * the arrow stays whole. The height is fixed, which is why the name's font scaling is limited.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {height: 32, flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1},
  name: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  arrow: {flexShrink: 0},
}))
