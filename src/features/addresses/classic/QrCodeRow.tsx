/*
 * Draws a small QR code of an address in a row, and on a press opens a sheet with the spelled
 * address above a larger code. Both codes encode the same unaltered `address`; only the text goes
 * through `spellAddress`.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {spellAddress} from '@/core/foundation/format/address'
import {QrCode} from '@/ui/components/QrCode'
import {Text} from '@/ui/components/Text'
import {TouchableItem} from '@/ui/components/TouchableItem'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Row} from './rows'

/** A small code of the address, and the sheet with a large one. */
export function QrCodeRow({address}: {address: string}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const sheet = useSwitch()
  // One text serves as the row's label, the button's accessible name and the label of both codes.
  const label = t('page.addressDetail.qr-code')
  return (
    <>
      <Row label={label}>
        <TouchableItem aria-label={label} hitSlop={8} onPress={sheet.turnOn}>
          <QrCode value={address} size={30} label={label} />
        </TouchableItem>
      </Row>
      <ControlledSheet visible={sheet.on} onClose={sheet.turnOff} minHeight={407} contentStyle={styles.sheet}>
        <Text style={styles.address}>{spellAddress(address)}</Text>
        <View style={styles.frame}>
          <QrCode value={address} size={235} label={label} />
        </View>
      </ControlledSheet>
    </>
  )
}

/**
 * The frame measures 235 + 2 × 10 padding + 2 × 1 border = 257, which is also the widest the
 * address may get, so the two line up. Its background is plain white in every theme, which keeps a
 * light margin around the code.
 */
const getStyles = createGetStyles(colors => ({
  sheet: {alignItems: 'center', justifyContent: 'center', gap: 18, paddingHorizontal: 20},
  address: {maxWidth: 257, fontSize: 16, fontWeight: '500', textAlign: 'center', color: colors['neutral-title-1']},
  frame: {padding: 10, borderWidth: 1, borderRadius: 10, borderColor: colors['neutral-line'], backgroundColor: 'white'},
}))
