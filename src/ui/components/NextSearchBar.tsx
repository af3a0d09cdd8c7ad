import {type ReactNode, type Ref, useImperativeHandle, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle} from 'react-native'
import {readAddress} from '@/core/foundation/format/address'
import {couldBeSecret} from '@/core/keyring/seed/couldBeSecret'
import {RcIconCloseCircleCC, RcIconSearchCC} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {SpokenText} from './SpokenText'
import {allowFontScaling, MAX_SCALE_IN_BOX, Text} from './Text'
import {TouchableView} from './TouchableView'

interface NextSearchBarProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInput>
  style?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  /** Replaces the magnifying glass. */
  searchIcon?: ReactNode
  /** The button is there without focus too. */
  alwaysShowCancel?: boolean
  noCancel?: boolean
  onCancel?: () => void
}

/**
 * The search field of the 2024 design. What could be a secret stays in it: the owner, who would look it up or store it,
 * is given an empty text.
 */
export function NextSearchBar({style, value, onChangeText, onSubmitEditing, onCancel, ...props}: NextSearchBarProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [secret, setSecret] = useState('')
  if (value && secret) setSecret('')

  function type(text: string) {
    const isSecret = couldBeSecret(text)
    setSecret(isSecret ? text : '')
    onChangeText?.(isSecret ? '' : text)
  }
  return (
    <View style={[styles.column, style]}>
      <FilterBar
        {...props}
        value={value || secret}
        onChangeText={type}
        onSubmitEditing={secret ? undefined : onSubmitEditing}
        // Without the focus some fields go away, and the reason with them.
        blurOnSubmit={!secret}
        onCancel={() => {
          setSecret('')
          onCancel?.()
        }}
      />
      {secret ? <SpokenText style={styles.reason}>{t('component.SearchBar.secret')}</SpokenText> : null}
    </View>
  )
}

/**
 * The same field for a text that only picks among what is on the screen. Both give their owner a copied address without
 * the unseen marks around it, which nothing would match.
 */
export function FilterBar({
  ref,
  style,
  inputContainerStyle,
  inputStyle,
  searchIcon,
  alwaysShowCancel = false,
  noCancel = false,
  onCancel,
  onFocus,
  onBlur,
  ...inputProps
}: NextSearchBarProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [isFocused, setIsFocused] = useState(false)
  const input = useRef<TextInput>(null)
  const {value, onChangeText} = inputProps
  useImperativeHandle<TextInput | null, TextInput | null>(ref, () => input.current, [])
  return (
    <View style={[styles.row, style]}>
      <View style={[styles.box, inputContainerStyle]}>
        {searchIcon ? (
          <TouchableView hitSlop={8} aria-label={t('page.home.services.search')} onPress={() => input.current?.focus()}>
            {searchIcon}
          </TouchableView>
        ) : (
          <RcIconSearchCC width={16} height={16} color={colors2024['neutral-secondary']} />
        )}
        <TextInput
          allowFontScaling={allowFontScaling}
          maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
          autoCorrect={false}
          spellCheck={false}
          placeholderTextColor={colors2024['neutral-foot']}
          {...inputProps}
          onChangeText={text => onChangeText?.(readAddress(text) ?? text)}
          ref={input}
          style={[styles.input, !value && styles.emptyInput, inputStyle]}
          onFocus={event => {
            setIsFocused(true)
            onFocus?.(event)
          }}
          onBlur={event => {
            setIsFocused(false)
            onBlur?.(event)
          }}
        />
        {value ? (
          <TouchableView
            hitSlop={14}
            aria-label={t('page.settingModal.clearAppCache.button.clear')}
            onPress={() => onChangeText?.('')}
          >
            <RcIconCloseCircleCC width={16} height={16} color={colors2024['neutral-secondary']} />
          </TouchableView>
        ) : null}
      </View>
      {(alwaysShowCancel || (isFocused && !noCancel)) && (
        <TouchableView
          hitSlop={12}
          onPress={() => {
            onCancel?.()
            input.current?.blur()
          }}
        >
          <Text style={styles.cancel}>{t('global.Cancel')}</Text>
        </TouchableView>
      )}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  column: {gap: 6},
  reason: {...roundedFont(14, '500', 18), color: colors2024['red-default']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-5'],
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: 46,
    padding: 0,
    // Browsers draw their own ring at any width unless the style is set too.
    outlineStyle: 'solid',
    outlineWidth: 0,
    ...roundedFont(16, '700'),
    color: colors2024['neutral-title-1'],
    textAlignVertical: 'center',
  },
  emptyInput: {fontWeight: '500', fontFamily: 'SF Pro Rounded', color: colors2024['neutral-foot']},
  cancel: {...roundedFont(16, '400', 20), color: colors2024['neutral-foot']},
}))
