import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {SheetApi} from '@/core/foundation/sheets/SheetApi'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'

export type AuthenticationOptions = Omit<GlobalSheetCreateParams<'AUTHENTICATION'>, 'name'> & {
  /** Milliseconds of the closing animation. */
  closeDuration?: number
}

interface Sheets {
  create: (params: GlobalSheetCreateParams<'AUTHENTICATION'>) => string
  remove: SheetApi['removeGlobalBottomSheetModal']
}

/** Until then the sheet may not cover the button that opened it. */
const COVERED_AFTER_MS = 200

/**
 * Gives the function that opens the authentication sheet of one design. The answer comes through the callbacks. A second
 * press of the same button opens no second sheet, and its callbacks are never called.
 */
export function makeShowAuthentication({create, remove}: Sheets) {
  let last: {title?: string; at: number; hideModal: () => Promise<void>} | undefined

  return async function show({
    onCancel,
    onFinished,
    closeDuration = osName() === 'ios' ? 0 : 300,
    ...options
  }: AuthenticationOptions) {
    const now = performance.now()
    if (last && last.title === options.title && now - last.at < COVERED_AFTER_MS) return {hideModal: last.hideModal}
    const hideModal = () => remove(id, {duration: closeDuration})
    last = {title: options.title, at: now, hideModal}
    const id = create({
      name: 'AUTHENTICATION',
      bottomSheetModalProps: {enableDynamicSizing: true},
      ...options,
      onCancel() {
        try {
          onCancel?.()
        } catch (error) {
          reportError(error)
        }
        void hideModal()
      },
      onFinished(result) {
        void hideModal()
        onFinished?.(result)
      },
    })
    return {hideModal}
  }
}
