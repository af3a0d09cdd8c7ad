import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type HDImportSetting, MAX_ACCOUNT_COUNT, parseStartNumber} from '@/core/importMore/importSetting'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {FooterButton} from '@/ui/components/FooterButton'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export interface HdPathOption {
  title: string
  description: string
  value: LedgerHDPathType
}

interface MainContainerProps {
  hdPathOptions: readonly HdPathOption[]
  /** What is chosen at first. */
  setting: HDImportSetting
  onConfirm: (setting: HDImportSetting) => void | Promise<void>
}

/** The body of the sheets in which the path and the number of the first listed address are chosen. */
export function MainContainer({hdPathOptions, setting, onConfirm}: MainContainerProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [hdPath, setHdPath] = useState(setting.hdPath)
  const [startNumber, setStartNumber] = useState(setting.startNumber)
  const [typed, setTyped] = useState(String(setting.startNumber))
  const {run: confirm, isBusy} = useAction(() => onConfirm({hdPath, startNumber}), {once: true})
  const tip = t('page.newAddress.hd.selectIndexTip')

  function type(text: string) {
    setTyped(text)
    setStartNumber(parseStartNumber(text) ?? startNumber)
  }

  return (
    <AutoLockView style={styles.sheet}>
      <Text role="heading" style={styles.title}>
        {t('page.newAddress.hd.customAddressHdPath')}
      </Text>
      <BottomSheetScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        <View role="radiogroup" style={styles.options}>
          {hdPathOptions.map(option => (
            <Option key={option.value} {...option} checked={option.value === hdPath} onChoose={setHdPath} />
          ))}
        </View>
        <Text style={styles.tip}>{tip}</Text>
        <NextInput
          as="BottomSheetTextInput"
          tipText={t('page.newAddress.hd.manageAddressFrom', {0: startNumber, 1: startNumber + MAX_ACCOUNT_COUNT - 1})}
          inputProps={{'aria-label': tip, keyboardType: 'number-pad', value: typed, onChangeText: type}}
        />
      </BottomSheetScrollView>
      <FooterButton title={t('global.Confirm')} disabled={isBusy} onPress={() => confirm()} />
    </AutoLockView>
  )
}

interface OptionProps extends HdPathOption {
  checked: boolean
  onChoose: (hdPath: LedgerHDPathType) => void
}

function Option({title, description, value, checked, onChoose}: OptionProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView
      role="radio"
      aria-checked={checked}
      style={[styles.option, checked && styles.chosen]}
      onPress={() => onChoose(value)}
    >
      <View style={[styles.ring, checked && styles.chosen]}>{checked && <View style={styles.dot} />}</View>
      <View style={styles.texts}>
        <Text style={styles.optionTitle}>{title}</Text>
        <Text style={styles.description}>{description}</Text>
      </View>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1},
  title: {...roundedFont(20, '700', 24), margin: 12, textAlign: 'center', color: colors2024['neutral-title-1']},
  body: {paddingHorizontal: 20, paddingTop: 8},
  options: {gap: 12},
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors2024['neutral-line'],
  },
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 10,
    borderColor: colors2024['neutral-foot'],
  },
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: colors2024['brand-default']},
  chosen: {borderColor: colors2024['brand-default']},
  texts: {flex: 1, gap: 2},
  optionTitle: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  description: {...roundedFont(14, '400', 18), color: colors2024['neutral-foot']},
  tip: {...roundedFont(16, '700', 20), marginTop: 24, marginBottom: 8, color: colors2024['neutral-title-1']},
}))
