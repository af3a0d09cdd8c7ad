import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, ScrollView, TextInput, useWindowDimensions, View} from 'react-native'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {AddressEntryNotes} from '@/features/accounts/AddressEntryField'
import {FooterButton} from '@/ui/classic/FooterButton'
import {RootScreenContainer} from '@/ui/classic/RootScreenContainer'
import {AboveKeyboard} from '@/ui/components/AboveKeyboard'
import {allowFontScaling, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconScannerCC, RcIconWatchAddress} from '@/ui/icons/addressIcons'
import {ScreenLayouts} from '@/ui/layout/layouts'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CameraPopup} from './CameraPopup'
import {useImportWatchAddress} from './useImportWatchAddress'

const PLACEHOLDER = 'Address / ENS'

export function ImportWatchAddressScreen() {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {entry, canConfirm, isBusy, confirm} = useImportWatchAddress('classic')
  return (
    <RootScreenContainer hideBottomBar style={styles.screen}>
      <AboveKeyboard style={styles.fill}>
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.page}>
          <Banner />
          <View style={styles.form}>
            <TextInput
              multiline
              blurOnSubmit
              allowFontScaling={allowFontScaling}
              autoCapitalize="none"
              autoCorrect={false}
              aria-label={PLACEHOLDER}
              placeholder={PLACEHOLDER}
              placeholderTextColor={colors['neutral-foot']}
              textAlignVertical="top"
              value={entry.text}
              style={[styles.input, entry.error ? styles.failed : null]}
              onChangeText={entry.setText}
              onSubmitEditing={() => entry.takeOffered()}
            />
            <AddressEntryNotes entry={entry} />
            <ScanButton onAddress={entry.setText} />
          </View>
        </ScrollView>
        <FooterButton title={t('global.Confirm')} disabled={!canConfirm} loading={isBusy} onPress={confirm} />
      </AboveKeyboard>
    </RootScreenContainer>
  )
}

function Banner() {
  const {styles, colors} = useThemeStyles(getStyles)
  // With the header in it. On small phones it leaves the room to the field.
  const height = Math.min(320, useWindowDimensions().height * 0.4)
  return (
    <View style={[styles.banner, {minHeight: height - ScreenLayouts.headerAreaHeight}]}>
      <RcIconWatchAddress width={80} height={80} color={colors['neutral-title-2']} />
      <Text role="heading" style={styles.title}>
        Add Contacts
      </Text>
      <Text style={styles.subTitle}>You can also use it as watch-only wallet</Text>
    </View>
  )
}

/** The camera stays open until it sees an address. */
function ScanButton({onAddress}: {onAddress: (address: string) => void}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const [isScanning, setIsScanning] = useState(false)

  function open() {
    Keyboard.dismiss()
    setIsScanning(true)
  }

  function take(code = '') {
    if (!isScanning || !isValidHexAddress(code)) return
    setIsScanning(false)
    onAddress(code)
  }

  return (
    <>
      <TouchableView style={styles.scan} onPress={open}>
        <RcIconScannerCC width={20} height={20} color={colors['neutral-body']} />
        <Text style={styles.scanText}>Scan via camera</Text>
      </TouchableView>
      <CameraPopup
        visible={isScanning}
        onClose={() => setIsScanning(false)}
        onCodeScanned={([first]) => take(first?.value)}
      />
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  screen: {backgroundColor: colors['blue-default']},
  fill: {flex: 1},
  page: {backgroundColor: colors['neutral-bg-2']},
  banner: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 20,
    paddingBottom: 20,
    backgroundColor: colors['blue-default'],
  },
  title: {fontSize: 24, lineHeight: 28, fontWeight: '700', color: colors['neutral-title-2']},
  subTitle: {fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors['neutral-title-2']},
  form: {padding: 20},
  input: {
    height: 80,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['neutral-line'],
    outlineWidth: 0,
    outlineStyle: 'solid',
    fontSize: 15,
    color: colors['neutral-title-1'],
    backgroundColor: colors['neutral-card-1'],
  },
  failed: {borderColor: colors['red-default']},
  scan: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-1'],
  },
  scanText: {fontSize: 15, lineHeight: 20, color: colors['neutral-title-1']},
}))
