/*
 * Draws the password field and the unlock button. The values, errors and submit come from the
 * unlock form hook through the parent, which also owns the input's ref so that a press elsewhere
 * can reach the field.
 */
import type {Ref} from 'react'
import {useTranslation} from 'react-i18next'
import type {TextInput} from 'react-native'
import {Button} from '@/ui/components/Button'
import {NextInput} from '@/ui/components/NextInput'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import type {useUnlockForm} from './useUnlockForm'

/**
 * Lists only what is used here, yet the parent may spread the hook's whole result.
 */
type UnlockPasswordFormProps = Pick<ReturnType<typeof useUnlockForm>, 'form' | 'isUnlocking' | 'shouldDisabled'> & {
  inputRef: Ref<TextInput>
}

export function UnlockPasswordForm({form, isUnlocking, shouldDisabled, inputRef}: UnlockPasswordFormProps) {
  const {t} = useTranslation()
  // The same 52 as the button's height below, so change both together.
  const {safeSizes} = useSafeAndroidBottomSizes({height: 52})
  return (
    <>
      <NextInput.Password
        ref={inputRef}
        fieldName={t('page.unlock.password.placeholder')}
        inputProps={form.inputProps('password')}
        hasError={Boolean(form.errors.password)}
        tipText={form.errors.password}
      />
      <Button
        title={t('page.unlock.btn.unlock')}
        loading={isUnlocking || form.isSubmitting}
        disabled={shouldDisabled}
        onPress={form.handleSubmit}
        containerStyle={[{marginTop: 20}, safeSizes]}
        buttonStyle={{height: 52}}
      />
    </>
  )
}
