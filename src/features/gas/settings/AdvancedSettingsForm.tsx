/*
 * Edits the gas limit and the nonce as digit strings and converts them to numbers for the messages
 * and for Confirm. Each accepted edit updates the local state and is reported through `onType`, so
 * the parent can keep a draft before anything is confirmed. `NumberBox` filters the input and
 * shows either an error or its children, which for the gas limit is a recommendation with a
 * shortcut. Errors do not block Confirm, which depends only on `isReady`.
 */
import {BigNumber} from 'bignumber.js'
import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {MINIMUM_GAS_LIMIT} from '@/core/foundation/config/gasConstants'
import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import type {AdvancedSettings} from '@/core/gas/draft/draftChanges'
import {FormInput} from '@/ui/classic/FormInput'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {ConfirmFooter} from './ConfirmFooter'

/**
 * Factor that the shortcut applies to the estimate, also shown as its label, "1.5x".
 */
const SUGGESTED_RATIO = 1.5
/** A number holds so many digits exactly. */
const MAX_DIGITS = 15

/** The two boxes, in decimal digits. */
export type TypedSettings = Record<keyof AdvancedSettings, string>

export interface SettingsLimits {
  /** Both are 0x-hex, or "" while they are not known. */
  recommendGasLimit: string
  /**
   * `Number` reads both forms: "0x10" becomes 16 and "" becomes 0. An unknown nonce therefore
   * raises no warning, as no typed nonce is below 0.
   */
  recommendNonce: string
  /** For a speed-up or a cancellation, which must keep its nonce. */
  disableNonce: boolean
  isReady: boolean
}

interface AdvancedSettingsFormProps extends SettingsLimits {
  initial: TypedSettings
  onType: (typed: TypedSettings) => void
  onConfirm: (settings: AdvancedSettings) => void
}

/** Its messages only advise: the approval's own checks decide what can be signed. */
export function AdvancedSettingsForm(props: AdvancedSettingsFormProps) {
  const {initial, recommendGasLimit, recommendNonce, disableNonce, isReady, onType, onConfirm} = props
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // `initial` counts only on mount; later values of it are ignored.
  const [typed, setTyped] = useState(initial)
  // An empty box converts to 0, which is below the minimum, so it shows an error too.
  // `gasLimitError` then picks the text for an empty box instead of the one for a low value.
  const gasLimit = Number(typed.gasLimit)
  const nonce = Number(typed.nonce)
  const isNonceLow = !disableNonce && nonce < Number(recommendNonce)
  const gasLimitError = typed.gasLimit ? 'page.signTx.gasLimitMinValueAlert' : 'page.signTx.gasLimitEmptyAlert'

  // Builds both objects from the same render's `typed`, so the parent gets exactly what the state
  // becomes. The nonce box passes its text through `Number` first: "007" is stored as "7", and
  // clearing the box gives "0".
  function type(change: Partial<TypedSettings>) {
    setTyped({...typed, ...change})
    onType({...typed, ...change})
  }

  return (
    <>
      <View style={styles.body}>
        <NumberBox
          label={t('page.signTx.gasLimitTitle')}
          value={typed.gasLimit}
          onChange={text => type({gasLimit: text})}
          error={gasLimit < MINIMUM_GAS_LIMIT ? t(gasLimitError) : undefined}
        >
          <Recommendation
            estimate={Number(recommendGasLimit)}
            gasLimit={gasLimit}
            onUse={text => type({gasLimit: text})}
          />
        </NumberBox>
        <NumberBox
          label={t('page.signTx.nonceTitle')}
          value={typed.nonce}
          onChange={text => type({nonce: String(Number(text))})}
          disabled={disableNonce}
          error={isNonceLow ? t('page.signTx.nonceLowerThanExpect', {0: Number(recommendNonce)}) : undefined}
        >
          <Text style={styles.hint}>{t('page.signTx.gasLimitModifyOnlyNecessaryAlert')}</Text>
        </NumberBox>
      </View>
      <ConfirmFooter disabled={!isReady} onPress={() => onConfirm({gasLimit, nonce})} />
    </>
  )
}

interface NumberBoxProps {
  label: string
  value: string
  onChange: (digits: string) => void
  disabled?: boolean
  error: string | undefined
  /** Stands under the box while there is no error. */
  children: ReactNode
}

function NumberBox({label, value, onChange, disabled, error, children}: NumberBoxProps) {
  const {styles} = useThemeStyles(getStyles)

  // An edit that is not all digits after formatting is dropped whole, and the controlled `value`
  // keeps the earlier text. The pattern accepts an empty string, so the box can be cleared.
  function type(typed: string) {
    const text = formatSpeicalAmount(typed)
    if (/^\d*$/.test(text)) onChange(text)
  }

  return (
    <View style={[styles.block, disabled && styles.disabled]}>
      <Text style={styles.label}>{label}</Text>
      <FormInput
        as="BottomSheetTextInput"
        hasError={Boolean(error)}
        containerStyle={styles.box}
        inputProps={{
          'aria-label': label,
          value,
          onChangeText: type,
          readOnly: disabled,
          inputMode: 'numeric',
          maxLength: MAX_DIGITS,
        }}
      />
      <View style={styles.line}>
        {error ? <SpokenText style={[styles.hint, styles.error]}>{error}</SpokenText> : children}
      </View>
    </View>
  )
}

/**
 * Compares the typed limit with the estimate and offers a limit of 1.5 times the estimate. With an
 * estimate of 21000, a typed 30000 is shown as 1.4 times, and the shortcut fills in 31500.
 */
function Recommendation(props: {estimate: number; gasLimit: number; onUse: (gasLimit: string) => void}) {
  const {estimate, gasLimit, onUse} = props
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // An unknown estimate arrives as 0. Leaving here also avoids a division by zero below.
  if (!estimate) return null
  const current = new BigNumber(gasLimit).div(estimate).toFixed(1, BigNumber.ROUND_HALF_UP)
  return (
    <>
      <Text style={styles.hint}>{t('page.signTx.recommendGasLimitTip', {est: estimate, current})}</Text>
      <TouchableView
        hitSlop={{top: 8, bottom: 20, left: 12, right: 12}}
        onPress={() => onUse(String(Math.round(estimate * SUGGESTED_RATIO)))}
      >
        <Text style={[styles.hint, styles.link]}>{`${SUGGESTED_RATIO}x`}</Text>
      </TouchableView>
      <Text style={styles.hint}>.</Text>
    </>
  )
}

/**
 * `line` wraps because the recommendation consists of separate texts and a link in one row. Its
 * minimum height limits how far the layout moves when a message comes or goes.
 */
const getStyles = createGetStyles(colors => ({
  body: {gap: 12, paddingHorizontal: 20, paddingBottom: 12},
  block: {gap: 8},
  disabled: {opacity: 0.5},
  label: {...roundedFont(14, '500', 18), color: colors['neutral-body']},
  box: {height: 52, borderRadius: 12},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', minHeight: 25},
  hint: {...roundedFont(13, '400', 17), color: colors['neutral-foot']},
  error: {color: colors['red-default']},
  link: {color: colors['neutral-title-1'], textDecorationLine: 'underline'},
}))
