import {toScript} from '@/platform/webView/deliveryScript'
import scripts from './pageScripts.json'

/**
 * Scripts that the wallet runs inside web pages. Their sources are in the folder `page`; `npm run settings` makes texts
 * of them.
 */
export const {SPA_urlChangeListener, JS_WINDOW_INFORMATION, JS_DESELECT_TEXT, PATCH_ANCHOR_TARGET} = scripts

/** The wallet's provider, as pages find it. */
export const entryScriptWeb3 = scripts.InpageBridgeWeb3

/**
 * Runs in every page that may talk to the wallet, before the page's own scripts. The sites of `metamaskModeHosts` look
 * for their flag sooner than the app could answer a request. iOS wants a value at the end.
 */
export function writeFullScript(metamaskModeHosts: readonly unknown[]): string {
  const flag = `;if (${toScript(metamaskModeHosts)}.includes(location.host)) window.ethereum.isMetaMask = true;`
  return [entryScriptWeb3, flag, SPA_urlChangeListener, ';true;'].join('\n')
}
