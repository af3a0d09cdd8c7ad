/*
 * Offers the choices for cancelling a request: this one alone, all that wait, or blocking the site
 * as well. Two thin wrappers supply the wording for a transaction and for a connection, and share
 * one popup. The popup takes its callbacks and flags from useCommonPopupView and the queue from
 * notificationService. Each choice goes through cancel, which closes the popup first and acts only
 * if the request it was opened for is still the current one.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {notificationService} from '@/core/container'
import {useCommonPopupView} from '@/core/signing/approval/useCommonPopupView'
import {Text} from '@/ui/components/Text'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CancelItem} from './cancel/CancelItem'

export function CancelApproval() {
  const {t} = useTranslation()
  return (
    <CancelPopup
      title={t('page.signFooterBar.cancelTransaction')}
      cancelText={t('page.signFooterBar.cancelCurrentTransaction')}
    />
  )
}

export function CancelConnect() {
  const {t} = useTranslation()
  return (
    <CancelPopup
      title={t('page.signFooterBar.cancelConnection')}
      cancelText={t('page.signFooterBar.cancelCurrentConnection')}
    />
  )
}

/** The ways to get rid of a site that keeps asking. */
function CancelPopup({title, cancelText}: {title: string; cancelText: string}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {data, closePopup} = useCommonPopupView()
  // Read once, on the first render, and never updated. The approval must stay the one the popup
  // was opened for, since cancel compares against it. The count stays too: opened with 3 requests
  // waiting, the label goes on saying 3 while the queue changes.
  const [{count, approval}] = useState(() => ({
    count: notificationService.approvals.length,
    approval: notificationService.currentApproval,
  }))

  function cancel(before?: () => void) {
    closePopup()
    // The closing popup can still be pressed, when the next request may be another site's.
    if (notificationService.currentApproval !== approval) return
    // Rejecting all or blocking starts before onCancel, while the current approval is still the
    // one just compared. Its result isn't awaited.
    before?.()
    data?.onCancel()
  }

  return (
    <AutoLockView style={styles.popup}>
      <BottomSheetScrollView contentContainerStyle={styles.content}>
        <AppBottomSheetModalTitle title={title} style={styles.title} />
        <Text style={styles.reason}>{t('page.signFooterBar.detectedMultipleRequestsFromThisDapp')}</Text>
        <View style={styles.choices}>
          <CancelItem onClick={() => cancel()}>{cancelText}</CancelItem>
          {data?.displayCancelAllApproval && (
            <CancelItem onClick={() => cancel(() => notificationService.rejectAllApprovals())}>
              {t('page.signFooterBar.cancelAll', {count})}
            </CancelItem>
          )}
          {data?.displayBlockedRequestApproval && (
            <CancelItem onClick={() => cancel(() => notificationService.blockedDapp())}>
              {t('page.signFooterBar.blockDappFromSendingRequests')}
            </CancelItem>
          )}
        </View>
      </BottomSheetScrollView>
    </AutoLockView>
  )
}

const getStyles = createGetStyles(colors => ({
  popup: {flex: 1},
  content: {paddingHorizontal: 20, paddingBottom: 20},
  title: {paddingTop: 12, marginBottom: 6},
  reason: {fontSize: 14, lineHeight: 18, textAlign: 'center', color: colors['neutral-body']},
  choices: {gap: 10, marginTop: 16},
}))
