/*
 * Keeps several dapps open at once, each in a web view of its own, and brings one of them to the
 * front. Opening an address reduces it to an origin, adds that origin to the list if it is new,
 * and shows it; the buttons of the earlier origins only switch. The origin serves as list entry,
 * React key, tab id and test id, so one origin can have only one view.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {MODAL_VIEWS} from '@/app/later/sheets'
import {globalSetActiveDappState} from '@/core/browser/activeDappState'
import {safeGetOrigin} from '@/core/foundation/format/safeParse'
import {DappWebViewControl} from '@/features/browser/webview/DappWebViewControl'
import {WebViewControlPreload} from '@/features/browser/webview/WebViewControlPreload'
import {MiniButton} from '@/ui/components/MiniButton'
import {NextInput} from '@/ui/components/NextInput'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {SheetRoot} from '@/ui/sheets/SheetRoot'
import {ToastHost} from '@/ui/toast/ToastHost'

export function DappsWithSheets() {
  return (
    <SheetRoot views={MODAL_VIEWS}>
      <DappsScreen />
      <ToastHost />
    </SheetRoot>
  )
}

/** Several dapps at once, one of them in front. */
function DappsScreen() {
  const [address, setAddress] = useState('')
  const [origins, setOrigins] = useState<string[]>([])
  const [active, setActive] = useState('')
  // The local state decides which view is laid out, the global one tells the app's core which dapp
  // is in front. The two have to change together.
  const show = (origin: string) => {
    setActive(origin)
    globalSetActiveDappState({dappOrigin: origin, tabId: origin, isScreenHide: false})
  }
  const open = () => {
    const origin = safeGetOrigin(address)
    // An origin in the list twice would give two buttons and two views the same key.
    if (!origins.includes(origin)) setOrigins([...origins, origin])
    show(origin)
  }
  return (
    <NormalScreenContainer2024 noHeader>
      <View style={styles.bar}>
        <NextInput fieldName="Address" inputProps={{value: address, onChangeText: setAddress}} />
        <View style={styles.buttons}>
          <MiniButton title="Open" onPress={open} />
          {origins.map(origin => (
            <MiniButton key={origin} title={new URL(origin).host} onPress={() => show(origin)} />
          ))}
        </View>
      </View>
      {origins.map(origin => (
        <View key={origin} style={origin === active ? styles.shown : styles.hidden} testID={origin}>
          <DappWebViewControl dappOrigin={origin} dappTabId={origin} />
        </View>
      ))}
      <WebViewControlPreload />
    </NormalScreenContainer2024>
  )
}

/**
 * A view in the back is hidden, not unmounted, so its dapp stays mounted through a switch.
 */
const styles = StyleSheet.create({
  bar: {padding: 12, gap: 8},
  buttons: {flexDirection: 'row', gap: 8},
  shown: {flex: 1},
  hidden: {display: 'none'},
})
