import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {SafeBasicInfo} from '@/core/safe/client/safeRecords'
import {readTypedNonce} from '@/core/safe/signing/safeNonce'
import {Card} from '@/features/actions/Card'
import {GasSelectorSkeleton} from '@/features/gas/GasSelectorSkeleton'
import {BottomSheetInput} from '@/ui/classic/BottomSheetInput'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {SafeNonceOptionList} from './SafeNonceOptionList'

const ArrowIcon = glyphIcon('chevronDown', {size: 18})

interface SafeNonceSelectorProps {
  /** Absent while the field holds no number. */
  value: number | undefined
  onChange: (nonce: number | undefined) => void
  /** Absent while the screen loads. */
  safeInfo: SafeBasicInfo | undefined
  chain: Chain
  disabled: boolean
}

/** The place of a transaction in its Safe's queue: behind all others, or instead of one. */
export function SafeNonceSelector({value, onChange, safeInfo, chain, disabled}: SafeNonceSelectorProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const [isOpen, setIsOpen] = useState(false)
  if (!safeInfo) return <GasSelectorSkeleton />

  function handleOnChange(nonce: number | undefined) {
    onChange(nonce)
    setIsOpen(false)
  }

  const arrow = (
    <TouchableView
      aria-label={t('page.signTx.SafeNonceSelector.choose')}
      aria-expanded={isOpen}
      style={[styles.arrow, isOpen && styles.turned]}
      onPress={() => setIsOpen(!isOpen)}
    >
      <ArrowIcon color={colors['neutral-foot']} />
    </TouchableView>
  )
  return (
    <Card style={styles.card}>
      <Text style={styles.label}>{t('global.Nonce')}</Text>
      <BottomSheetInput
        aria-label={t('global.Nonce')}
        keyboardType="number-pad"
        readOnly={disabled}
        value={value === undefined ? '' : String(value)}
        onChangeText={text => handleOnChange(readTypedNonce(text))}
        addonAfter={!disabled && arrow}
      />
      {value !== undefined && value < safeInfo.nonce && (
        <SpokenText style={styles.error}>{t('page.signTx.safeTx.nonceUsed', {nonce: safeInfo.nonce})}</SpokenText>
      )}
      {isOpen && <SafeNonceOptionList safeInfo={safeInfo} chain={chain} value={value} onChange={handleOnChange} />}
    </Card>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {gap: 8, padding: 16},
  label: {...roundedFont(16, '500', 20), color: colors['neutral-title-1']},
  arrow: {width: 44, height: 44, marginRight: -13, alignItems: 'center', justifyContent: 'center'},
  turned: {transform: [{rotate: '180deg'}]},
  error: {...roundedFont(13, '400', 18), color: colors['red-default']},
}))
