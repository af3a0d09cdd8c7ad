import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type HDImportSetting, MAX_ACCOUNT_COUNT, parseStartNumber} from '@/core/importMore/importSetting'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {FooterButton} from '@/ui/components/FooterButton'
import {NextInput} from '@/ui/components/NextInput'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {useFocusedFieldInView} from '@/ui/layout/useFocusedFieldInView'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export interface HdPathOption {
  title: string
  description: string
  value: LedgerHDPathType
  /** Its first addresses hold something. */
  isOnChain?: boolean
}

interface MainContainerProps {
  hdPathOptions: readonly HdPathOption[]
  /** What is chosen at first. */
  setting: HDImportSetting
  /** The marks of the options are still being read. */
  loading?: boolean
  /** Hides the number of the first address. */
  disableStartFrom?: boolean
  onConfirm: (setting: HDImportSetting) => void | Promise<void>
  /** Below the fields. */
  children?: ReactNode
}

/** The body of the sheets in which the path and the number of the first listed address are chosen. */
export function MainContainer(props: MainContainerProps) {
  const {hdPathOptions, setting, loading = false, disableStartFrom = false, onConfirm, children} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [hdPath, setHdPath] = useState(setting.hdPath)
  const [startNumber, setStartNumber] = useState(setting.startNumber)
  const [typed, setTyped] = useState(String(setting.startNumber))
  const {run: confirm, isBusy} = useAction(() => onConfirm({hdPath, startNumber}), {once: true})
  const focusedFieldInView = useFocusedFieldInView()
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
      {loading && <Spin color={colors2024['brand-default']} style={styles.spinner} />}
      <BottomSheetScrollView
        {...focusedFieldInView}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.body}
      >
        <View role="radiogroup" aria-busy={loading} style={styles.options}>
          {hdPathOptions.map(option => (
            <Option key={option.value} {...option} checked={option.value === hdPath} onChoose={setHdPath} />
          ))}
        </View>
        {!disableStartFrom && (
          <>
            <Text style={styles.tip}>{tip}</Text>
            <NextInput
              as="BottomSheetTextInput"
              tipText={t('page.newAddress.hd.manageAddressFrom', {
                0: startNumber,
                1: startNumber + MAX_ACCOUNT_COUNT - 1,
              })}
              inputProps={{'aria-label': tip, keyboardType: 'number-pad', value: typed, onChangeText: type}}
            />
          </>
        )}
        {children}
      </BottomSheetScrollView>
      <FooterButton title={t('global.Confirm')} disabled={isBusy} onPress={() => confirm()} />
    </AutoLockView>
  )
}

interface OptionProps extends HdPathOption {
  checked: boolean
  onChoose: (hdPath: LedgerHDPathType) => void
}

function Option({title, description, value, isOnChain, checked, onChoose}: OptionProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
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
      {isOnChain && <View role="img" aria-label={t('page.newAddress.hd.balance')} style={styles.mark} />}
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
  mark: {
    position: 'absolute',
    top: 14,
    right: 14,
    padding: 4,
    borderRadius: 4,
    backgroundColor: colors2024['green-default'],
  },
  spinner: {position: 'absolute', top: 12, right: 20, width: 24, height: 24},
  chosen: {borderColor: colors2024['brand-default']},
  texts: {flex: 1, gap: 2},
  optionTitle: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  description: {...roundedFont(14, '400', 18), color: colors2024['neutral-foot']},
  tip: {...roundedFont(16, '700', 20), marginTop: 24, marginBottom: 8, color: colors2024['neutral-title-1']},
}))
