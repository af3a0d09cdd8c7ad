import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface ChainSearchInputProps {
  value: string
  onChangeText: (text: string) => void
  placeholder?: string
}

/** A bordered search field that is always there. */
export function ChainSearchInput({placeholder, ...input}: ChainSearchInputProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const [isFocused, setIsFocused] = useState(false)
  const prompt = placeholder ?? t('page.customTestnet.searchChain')
  return (
    <NextSearchBar
      {...input}
      noCancel
      aria-label={prompt}
      placeholder={prompt}
      placeholderTextColor={colors['neutral-foot']}
      autoCapitalize="none"
      returnKeyType="done"
      inputContainerStyle={[styles.box, isFocused && styles.focused]}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
    />
  )
}

const getStyles = createGetStyles(colors => ({
  box: {borderWidth: 1, borderRadius: 8, borderColor: colors['neutral-line'], backgroundColor: 'transparent'},
  focused: {borderColor: colors['blue-default']},
}))
