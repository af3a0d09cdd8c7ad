/*
 * Draws the field for the maximum priority fee, with a heading and an explanatory tip. The text
 * lives in the parent: each edit goes out through `onChange` and comes back as `value`. Whether it
 * can be edited depends on `hasPrice` alone.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {InfoTip} from '@/features/actions/InfoTip'
import {Divide} from '@/features/actions/tables'
import {FormInput} from '@/ui/classic/FormInput'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface PriorityFeeFieldProps {
  /** Gwei, as typed. */
  value: string
  /**
   * Gets the raw text, since nothing is parsed or rejected here apart from the limit of 20
   * characters.
   */
  onChange: (text: string) => void
  /** The tip is part of the price, so the price comes first. */
  hasPrice: boolean
}

/**
 * Without a price the input is read-only and its placeholder says why. A placeholder shows only in
 * an empty input, so a value that is still present hides that explanation.
 */
export function PriorityFeeField({value, onChange, hasPrice}: PriorityFeeFieldProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Used twice, as the visible heading and as the input's accessible name.
  const label = t('page.signTx.maxPriorityFee')
  return (
    <View style={styles.block}>
      <Divide style={styles.divider} />
      <View style={styles.header}>
        <Text style={[styles.label, !value && styles.faded]}>{label}</Text>
        <InfoTip tip={`${t('page.signTx.eip1559Desc1')}\n\n${t('page.signTx.eip1559Desc2')}`} />
      </View>
      <FormInput
        as="BottomSheetTextInput"
        containerStyle={styles.box}
        inputProps={{
          'aria-label': label,
          value,
          onChangeText: onChange,
          readOnly: !hasPrice,
          placeholder: hasPrice ? undefined : t('page.signTx.maxPriorityFeeDisabledAlert'),
          inputMode: 'decimal',
          maxLength: 20,
        }}
      />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  block: {gap: 8},
  divider: {marginVertical: 8, backgroundColor: colors2024['neutral-line']},
  header: {flexDirection: 'row', alignItems: 'center'},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  faded: {color: colors2024['neutral-foot']},
  box: {height: 52, borderRadius: 12},
}))
