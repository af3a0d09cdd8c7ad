import {dismissBrowser, openBrowserAsync, WebBrowserPresentationStyle} from 'expo-web-browser'
import {AppState, Linking} from 'react-native'
import {requireWebPage} from './requireWebPage'

export function canOpenUrl(url: string): Promise<boolean> {
  // iOS rejects for a scheme that the app does not declare.
  return Linking.canOpenURL(url).catch(() => false)
}

export async function openUrl(url: string): Promise<void> {
  await Linking.openURL(url)
}

export async function openBrowserTab(url: string | Promise<string>): Promise<void> {
  const look = {presentationStyle: WebBrowserPresentationStyle.FULL_SCREEN, showInRecents: true}
  const {type} = await openBrowserAsync(requireWebPage(await url), look)
  // Android answers as soon as the tab is open. It lies over the app, which is active again when it is closed.
  if (type === 'opened') await returnToApp()
}

export async function closeBrowserTab(): Promise<void> {
  await dismissBrowser()
}

function returnToApp(): Promise<void> {
  return new Promise(resolve => {
    let left = AppState.currentState !== 'active'
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') left = true
      else if (left) {
        subscription.remove()
        resolve()
      }
    })
  })
}
