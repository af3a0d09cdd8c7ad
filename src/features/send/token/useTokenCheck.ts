import {useTranslation} from 'react-i18next'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {unsupportedReason} from '@/core/send/unsupportedReason'
import {showAlert} from '@/platform/alerts'

export type TokenCheck = ReturnType<typeof useTokenCheck>

/** Stands between the selector and the form, for tokens that may not reach the recipient. */
export function useTokenCheck(recipient: AddrDescription | undefined, take: (token: SelectorToken) => void) {
  const {t} = useTranslation()
  const buttons = {cancel: t('page.sendToken.noSupportBtns.cancel'), confirm: t('page.sendToken.noSupportBtns.confirm')}
  return {
    disableItemCheck: (token: SelectorToken) => ({disable: unsupportedReason(token, recipient) !== undefined}),
    /** Tells whether the token was taken. */
    async checkCexSupport(token: SelectorToken): Promise<boolean> {
      const reason = unsupportedReason(token, recipient)
      if (reason && !(await showAlert({title: t(reason), ...buttons}))) return false
      take(token)
      return true
    },
  }
}
