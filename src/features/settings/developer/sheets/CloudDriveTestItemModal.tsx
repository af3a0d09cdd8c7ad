/*
 * Gives developers a sheet with two rows, one to sign in to or out of Google and one to delete the
 * cloud backups. Its visibility is an atom at module level, so a row in another component can open
 * it without a common parent passing props.
 */
import {useAtom} from 'jotai'
import {useState} from 'react'
import {deleteAllBackups} from '@/core/backup/cloudBackups'
import {useGoogleSign} from '@/core/backup/useGoogleSign'
import {showAlert} from '@/platform/alerts'
import {osName} from '@/platform/os'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'
import {RcClearPending, RcGoogleDrive, RcGoogleSignout} from '../../settingsIcons'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {TestBackupPrompt} from './TestBackupPrompt'
import {TestRowsSheet} from './TestRowsSheet'

const visibleAtom = visibilityAtom()

export function useCloudDriveTestItemModalVisible() {
  const [cloudDriveTestItemModalVisible, setCloudDriveTestItemModalVisible] = useAtom(visibleAtom)
  return {cloudDriveTestItemModalVisible, setCloudDriveTestItemModalVisible}
}

export function CloudDriveTestItemModal() {
  const {cloudDriveTestItemModalVisible, setCloudDriveTestItemModalVisible} = useCloudDriveTestItemModalVisible()
  const {isLoginedGoogle, doGoogleSign, doGoogleSignOut} = useGoogleSign()
  // Separate from the sheet's own flag, so closing the sheet does not close the prompt.
  const [asksForBackup, setAsksForBackup] = useState(false)

  const toggleSignIn = useAction(async () => {
    // Signing out ends here. The prompt for a test backup follows only a sign-in that did not
    // throw.
    if (isLoginedGoogle) return doGoogleSignOut()
    await doGoogleSign()
    setAsksForBackup(true)
  })
  const clear = useAction(async () => {
    // Nothing is touched before the person agrees. A sign-in that throws stops the run before the
    // deletion, and the toast comes only after the deletion has finished.
    if (!(await askToClear())) return
    await doGoogleSign()
    await deleteAllBackups()
    toast.success('Cleared')
  })

  return (
    <>
      <TestRowsSheet
        visible={cloudDriveTestItemModalVisible}
        title="Test Memonics Backup"
        onClose={() => setCloudDriveTestItemModalVisible(false)}
        rows={[
          {
            label: isLoginedGoogle ? 'Signout google drive' : 'Sign google drive',
            icon: isLoginedGoogle ? RcGoogleSignout : RcGoogleDrive,
            disabled: osName() !== 'android',
            onPress: () => void toggleSignIn.run(),
          },
          {label: 'Clear Cloud Backup', icon: RcClearPending, onPress: () => void clear.run()},
        ]}
      />
      <TestBackupPrompt visible={asksForBackup} onClose={() => setAsksForBackup(false)} />
    </>
  )
}

function askToClear() {
  return showAlert({
    title: 'Clear Cloud Backup',
    message: 'This deletes every backup in the cloud, for good. One of them may be the only copy of a seed phrase.',
    cancel: 'Cancel',
    confirm: 'Clear',
    isDestructive: true,
  })
}
