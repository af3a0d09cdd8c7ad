/*
 * Lists the showcase screens for UI components, with the onboarding screen on top. Pressing a
 * showcase row pushes its screen and lets the sheet close. The onboarding row depends on the
 * account list: with accounts present it is disabled and a press explains why, leaving the sheet
 * open.
 */
import {useAtom} from 'jotai'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {showAlert} from '@/platform/alerts'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {KEEP_OPEN, type TestRow, TestRowsSheet} from './TestRowsSheet'

/**
 * Pairs of row label and screen. The labels also serve as React keys in TestRowsSheet, so two rows
 * must not share one.
 */
const SHOWCASES = [
  ['Text & Colors', RootNames.DevUIFontShowCase],
  ['Account, Brand & Address', RootNames.DevUIAccountShowCase],
  ['Form', RootNames.DevUIFormShowCase],
  ['Screen Container', RootNames.DevUIScreenContainerShowCase],
  ['Dapps', RootNames.DevUIDapps],
] as const

const visibleAtom = visibilityAtom()

export function useDevUIPlaygroundModalVisible() {
  const [devUIPlaygroundModalVisible, setDevUIPlaygroundModalVisible] = useAtom(visibleAtom)
  return {devUIPlaygroundModalVisible, setDevUIPlaygroundModalVisible}
}

export function DevUIPlaygroundModal() {
  const {devUIPlaygroundModalVisible, setDevUIPlaygroundModalVisible} = useDevUIPlaygroundModalVisible()
  const {accounts} = useAccounts()
  // Opens only for a wallet without accounts. Being disabled does not make the row dead:
  // TestRowsSheet then calls onDisabledPress in place of onPress.
  const getStarted: TestRow = {
    label: 'New Get Started 2024',
    disabled: accounts.length > 0,
    onPress: () => naviPush(RootNames.StackGetStarted, {screen: RootNames.GetStartedScreen2024}),
    onDisabledPress: () => warnOfAccounts(accounts.length),
  }
  const showcases = SHOWCASES.map(([label, screen]) => ({
    label,
    onPress: () => naviPush(RootNames.StackTestkits, {screen}),
  }))
  return (
    <TestRowsSheet
      visible={devUIPlaygroundModalVisible}
      title="Component Playground"
      rows={[getStarted, ...showcases]}
      onClose={() => setDevUIPlaygroundModalVisible(false)}
    />
  )
}

/**
 * Reached only with at least one account: 1 gives the singular text, 3 gives "You have 3 accounts,
 * please remove them first". KEEP_OPEN is returned after the alert is answered, which stops
 * TestRowsSheet from closing.
 */
async function warnOfAccounts(count: number) {
  const message =
    count > 1 ? `You have ${count} accounts, please remove them first` : 'You have an account, please remove it first'
  await showAlert({title: 'Warning', message, confirm: 'OK'})
  return KEEP_OPEN
}
