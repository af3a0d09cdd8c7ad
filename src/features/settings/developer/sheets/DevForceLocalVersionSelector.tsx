/*
 * Lets a developer pretend that another app version is installed, to try the upgrade checks
 * against it. The choice goes through forceLocalVersion, and the sheet marks the version in force.
 * Whether the sheet is shown lives in a module-level atom, apart from the version itself, so
 * closing it changes nothing about the choice.
 */
import {useAtom, useAtomValue} from 'jotai'
import {APP_VERSIONS} from '@/core/foundation/config/constants'
import {localVersionAtom} from '@/core/settings/version/upgradeState'
import {ChoiceSheet} from '../../sheets/ChoiceSheet'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {useForceLocalVersionForNonProduction} from '../../useUpgradeInfo'

/** Older than any release, the installed one, and newer than any. */
const VERSIONS = [
  {title: '0.1.0', value: '0.1.0'},
  {title: `${APP_VERSIONS.forCheckUpgrade} (Real)`, value: APP_VERSIONS.forCheckUpgrade},
  {title: '99.99.99', value: '99.99.99'},
]

const visibleAtom = visibilityAtom()

/**
 * For whoever opens the sheet: gives the version now in force along with the visibility, so that
 * both can be shown without a second hook.
 */
export function useLocalVersionSelectorModalVisible() {
  const [localVersionSelectorModal, setLocalVersionSelectorModalVisible] = useAtom(visibleAtom)
  const currentLocalVersion = useAtomValue(localVersionAtom)
  return {currentLocalVersion, localVersionSelectorModal, setLocalVersionSelectorModalVisible}
}

export function DevForceLocalVersionSelector() {
  const {localVersionSelectorModal, setLocalVersionSelectorModalVisible} = useLocalVersionSelectorModalVisible()
  const {currentLocalVersion, forceLocalVersion} = useForceLocalVersionForNonProduction()
  return (
    <ChoiceSheet
      visible={localVersionSelectorModal}
      title="Force local version"
      choices={VERSIONS}
      chosen={currentLocalVersion}
      onChoose={forceLocalVersion}
      onClose={() => setLocalVersionSelectorModalVisible(false)}
    />
  )
}
