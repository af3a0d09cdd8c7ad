import {atom, useAtom} from 'jotai'

/** What begins with "ui_" is a part of the view and shows it. */
const floatingViewAtom = atom({collapsed: true, ui_showAutoLockCountdown: false})

export function useToggleShowAutoLockCountdown() {
  const [{ui_showAutoLockCountdown}, setView] = useAtom(floatingViewAtom)
  /** Without a value it flips the switch. */
  function toggleShowAutoLockCountdown(value?: boolean) {
    setView(view => ({...view, ui_showAutoLockCountdown: value ?? !view.ui_showAutoLockCountdown}))
  }
  return {showAutoLockCountdown: ui_showAutoLockCountdown, toggleShowAutoLockCountdown}
}

export function useFloatingView() {
  const [view, setView] = useAtom(floatingViewAtom)
  function toggleCollapsed(value?: boolean) {
    setView(current => ({...current, collapsed: value ?? !current.collapsed}))
  }
  const shouldShow = Object.entries(view).some(([key, isOn]) => key.startsWith('ui_') && isOn)
  return {collapsed: view.collapsed, toggleCollapsed, shouldShow}
}
