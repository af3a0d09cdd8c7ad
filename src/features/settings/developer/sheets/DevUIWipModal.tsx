/*
 * Collects helpers that put the app into states which are hard to reach by hand: mocked data,
 * sample addresses, a reset scene account and a shorter web view expiry. The rows go to
 * TestRowsSheet, which closes after a press. The two longer jobs run through useAction and are not
 * waited for, so the sheet is already closing while they work.
 */
import {useAtom} from 'jotai'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useResetSceneAccountInfo} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {useDappsViewConfig} from '@/core/browser/opened/dappsViewConfig'
import {formatTimeReadable} from '@/core/foundation/format/time'
import {addWalletConnectSamples, mockLegacyTokenSettings} from '@/core/settings/previewData'
import {useMakeMockDataForRateGuideExposure} from '@/core/settings/rating/rateGuide'
import {showAlert} from '@/platform/alerts'
import {exitApp} from '@/platform/exit'
import {useAction} from '@/ui/hooks/useAction'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {TestRowsSheet} from './TestRowsSheet'

const visibleAtom = visibilityAtom()

export function useUIDevWipModalVisiable() {
  const [devUIWipModalVisibleAtom, setDevUIWipModalVisible] = useAtom(visibleAtom)
  return {devUIWipModalVisibleAtom, setDevUIWipModalVisible}
}

export function DevUIWipModal() {
  const {devUIWipModalVisibleAtom, setDevUIWipModalVisible} = useUIDevWipModalVisiable()
  const {mockExposureRateGuide} = useMakeMockDataForRateGuideExposure()
  const {resetSceneAccountInfo} = useResetSceneAccountInfo()
  const {dappsViewConfig, toggleUseShortConfig} = useDappsViewConfig()
  // Only the reload function is wanted here, so mounting this sheet does not itself set off a
  // fetch of the accounts.
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  const mockAssets = useAction(mockAssetsAndOfferExit)
  // The list is reloaded even when adding fails, because some of the samples may have been stored
  // by then. The failure still reaches useAction, as finally passes it on.
  const addAddresses = useAction(() => addWalletConnectSamples().finally(() => fetchAccounts()))
  // The expiry is divided by 1000 before it is formatted, so 60000 is shown as the text for 60. It
  // is part of the label, which TestRowsSheet uses as key, so a new duration also means a newly
  // mounted row.
  return (
    <TestRowsSheet
      visible={devUIWipModalVisibleAtom}
      title="Wip Helpers"
      notes={['1. redirecting to the wip screens', '2. or generating some data.']}
      onClose={() => setDevUIWipModalVisible(false)}
      rows={[
        {label: '[Data] Exposure Rate Guide on Home', onPress: mockExposureRateGuide},
        {label: '[Data] mock assets data <= 0.5.4', onPress: () => void mockAssets.run()},
        {label: '[Data] Add WalletConnect addresses', onPress: () => void addAddresses.run()},
        {label: '[Data] Reset Scene Account', onPress: resetSceneAccountInfo},
        {
          label: `[Switch] Dapp WebView Expire ${formatTimeReadable(dappsViewConfig.expireDuration / 1000)}`,
          onPress: toggleUseShortConfig,
        },
      ]}
    />
  )
}

/**
 * The mock data is written before the question is asked, so neither answer takes it back.
 * Migrations run at a start of the app, hence the offer to exit.
 */
async function mockAssetsAndOfferExit() {
  mockLegacyTokenSettings()
  const exits = await showAlert({
    title: 'Mock done',
    message: 'Address-indexed assets data has been mocked.\nRestart the app to trigger the migrations.',
    cancel: 'OK',
    confirm: 'Exit App',
    isDestructive: true,
  })
  // The button labelled OK is the cancel one: it leaves the app running with the mocked data in
  // place.
  if (exits) exitApp()
}
