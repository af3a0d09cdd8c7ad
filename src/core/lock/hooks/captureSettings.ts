import {useAtom, useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {osName} from '@/platform/os'
import {togglePreventScreenshot} from '@/platform/screenCapture'

const experimentalSettingsAtom = atomByMMKV('@ExperimentalSettings', {
  androidForceAllowScreenCapture: false,
  iosForceAllowScreenRecord: false,
})

function platformFlag() {
  return osName() === 'ios' ? 'iosForceAllowScreenRecord' : 'androidForceAllowScreenCapture'
}

/** Whether secret screens may be captured: never in a public build, whatever is stored. */
export function useIsForceAllowScreenshot() {
  const settings = useAtomValue(experimentalSettingsAtom)
  if (isNonPublicProductionEnv) return {...settings, forceAllowScreenshot: settings[platformFlag()]}
  return {androidForceAllowScreenCapture: false, iosForceAllowScreenRecord: false, forceAllowScreenshot: false}
}

/** The developers' switch. */
export function useForceAllowScreenshot() {
  const [settings, setSettings] = useAtom(experimentalSettingsAtom)
  const flag = platformFlag()

  function setAllowScreenshot(value: boolean | ((current: boolean) => boolean)) {
    setSettings(current => ({...current, [flag]: typeof value === 'function' ? value(current[flag]) : value}))
  }

  return {...settings, forceAllowScreenshot: settings[flag], setAllowScreenshot}
}

/** For the top of the app: capturing is allowed until a secret screen forbids it. */
export function useGlobalAppPreventScreenrecordOnDev() {
  useEffect(() => togglePreventScreenshot(false), [])
}
