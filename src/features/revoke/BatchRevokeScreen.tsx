/*
 * Runs a batch of revocations from one button, which starts, pauses, continues and at the end
 * leaves the screen. The task does the work and holds the progress; this code reads its status and
 * list and calls its methods. Starting, continuing and retrying a failed row all pass through one
 * step that may ask for the passphrase first. A guard asks before the screen is left in the middle
 * of a batch.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useBatchRevokeTask} from '@/core/revoke/batch/useBatchRevokeTask'
import {toastUnlessGivenUp, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import type {ButtonProps} from '@/ui/components/Button'
import {FooterButtonScreenContainer} from '@/ui/components/FooterButtonScreenContainer'
import {RowList} from '@/ui/components/RowList'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ListHeader, ListItem} from './batch/rows'
import {useLeaveGuard} from './batch/useLeaveGuard'
import {cardLook} from './parts/cardLook'

/**
 * While the batch is idle, active or paused, the title names what a press will do, not what is
 * going on: an active batch reads as pause.
 */
const TITLES = {
  idle: 'startRevoke',
  active: 'pauseRevoke',
  paused: 'continueRevoke',
  completed: 'revokeCompleted',
} as const

/** Revokes several approvals one after the other, while the person watches. */
export function BatchRevokeScreen() {
  const {account, dataSource} = useRouteParams<'BatchRevoke'>()
  // Without both parameters there is no batch to build, so nothing is drawn.
  return account && dataSource ? <BatchRevoke account={account} dataSource={dataSource} /> : null
}

function BatchRevoke({account, dataSource}: RouteParams['BatchRevoke']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const batch = useBatchRevokeTask(account, dataSource)
  const {task, status, list} = batch
  // Leaving is free before the start and after the end. It is also free when the gas account
  // cannot pay, even if the batch counts as active or paused.
  useLeaveGuard(task, account, (status === 'active' || status === 'paused') && !batch.gasAccountCannotPay)

  // A lock during a pause forgets the passphrase, so every way of going on asks for it.
  const enterPassphrase = useEnterPassphraseModal('address')
  // Whatever is to go on is passed in as a function, so that it runs after the passphrase and not
  // before. If asking fails or is given up, goOn is skipped and the error goes to onError.
  const withKey = useVisitAction(
    async (visit, goOn: () => void) => {
      if (account.type === KEYRING_TYPE.HdKeyring) await enterPassphrase(account.address)
      // The screen may have been left while the passphrase was being asked for. Without this check
      // the batch would go on with nobody watching.
      if (!visit.aborted) goOn()
    },
    {onError: toastUnlessGivenUp},
  )

  // There is one entry per status, and the type refuses a status without a button. Pausing needs
  // no passphrase, so it calls the task directly.
  const buttons: Record<typeof status, ButtonProps> = {
    idle: {onPress: () => withKey.run(() => task.start())},
    active: {onPress: () => task.pause(), noShadow: true, buttonStyle: styles.pause, titleStyle: styles.pauseTitle},
    paused: {
      onPress: () => withKey.run(() => task.continue()),
      noShadow: true,
      buttonStyle: styles.continue,
      titleStyle: styles.continueTitle,
    },
    completed: {onPress: () => navigation.canGoBack() && navigation.goBack()},
  }
  // With 2 of 5 approvals revoked the title ends in (2/5).
  const title = `${t(`page.approvals.${TITLES[status]}`)}  (${batch.revokedApprovals}/${batch.totalApprovals})`
  // Rows show a pause that is not part of their own data. Passing the status as extraData has them
  // drawn again when it changes, even if the list is the same.
  return (
    <FooterButtonScreenContainer
      as="View"
      style={styles.screen}
      footerBottomOffset={56}
      buttonProps={{...buttons[status], title}}
    >
      <View style={styles.box}>
        <ListHeader />
        <RowList
          data={list}
          extraData={status}
          keyExtractor={({key}) => key}
          renderItem={({item}) => (
            <ListItem
              item={item}
              isPaused={status === 'paused'}
              onStillRevoke={() => withKey.run(() => task.stillRevoke(item.key))}
            />
          )}
        />
      </View>
    </FooterButtonScreenContainer>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  screen: {backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1']},
  box: {...cardLook(colors2024, isLight), flex: 1, margin: 16, marginTop: 8, padding: 12, paddingBottom: 0},
  pause: {backgroundColor: colors2024['red-light-1']},
  pauseTitle: {color: colors2024['red-default']},
  continue: {backgroundColor: colors2024['green-light-4']},
  continueTitle: {color: colors2024['green-default']},
}))
