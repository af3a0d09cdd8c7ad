/*
 * Offers the two ways to deposit, by token or by a purchase in the store, in two arrangements
 * within one shared frame. Both report the pick through `onSelect` and keep no state, so the
 * caller decides what opens next. One shows two buttons with the token first; the other has the
 * store button, and below it a plain link for the token.
 */
import type {PropsWithChildren} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {type DepositMethod, StoreButton, TokenButton} from '../parts/methodButtons'
import {getSheetStyles} from '../parts/sheetStyles'

interface MethodChoiceProps {
  onSelect: (method: DepositMethod) => void
}

export function GasAccountDepositSelect({onSelect}: MethodChoiceProps) {
  return (
    <MethodChoice>
      <TokenButton onPress={() => onSelect('token')} />
      <StoreButton onPress={() => onSelect('pay')} />
    </MethodChoice>
  )
}

/** The purchase comes first here: it leaves the waiting transaction as it is. */
export function GasAccountDepositTipSelect({onSelect}: MethodChoiceProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  return (
    <MethodChoice>
      <StoreButton onPress={() => onSelect('pay')} />
      <TouchableView onPress={() => onSelect('token')} style={layout.link}>
        <Text style={styles.placeholder}>{t('page.gasAccount.depositSelectPopup.depositToken')}</Text>
        <RcArrowRight />
      </TouchableView>
    </MethodChoice>
  )
}

/**
 * Whatever the callers pass sits in the block at the bottom, so a change to the title, text or
 * spacing here reaches both arrangements.
 */
function MethodChoice({children}: PropsWithChildren) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  return (
    <SheetColumn title={t('page.gasAccount.depositSelectPopup.title')}>
      <Text style={styles.description}>{t('page.gasAccount.depositSelectPopup.desc')}</Text>
      <View style={styles.atBottom}>{children}</View>
    </SheetColumn>
  )
}

/**
 * The minimum height makes a short line of text easy to hit, and still lets it grow with larger
 * fonts.
 */
const layout = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2, minHeight: 44},
})
