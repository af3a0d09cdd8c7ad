/*
 * Writes a page as one string, with the provider's script inline and a posted self-check request
 * after it.
 */
import {PROVIDER_CHANNEL, SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {BLANK_FERNO_PAGE} from '@/core/provider/bridge/pageOrigin'
import {entryScriptWeb3} from '@/core/provider/inpage/pageScripts'
import {toScript} from '@/platform/webView/deliveryScript'

const selfCheck = {
  name: PROVIDER_CHANNEL,
  data: {method: SELF_CHECK_RPC_METHOD, jsonrpc: '2.0', id: '-999', params: [], toNative: true},
  origin: BLANK_FERNO_PAGE,
}

/** A page that loads the provider and sends one request through the whole bridge. */
export function getTouchHtml(): string {
  // A `</script` inside the provider's code would end the element early and spill the rest as
  // text. Within a JavaScript string, `<\/script` means the same.
  return `<!doctype html>
<html>
<head><title></title></head>
<body>
<div hidden>touch view</div>
<script>
(function () {
${entryScriptWeb3.replaceAll('</script', '<\\/script')}
})();
(function () {
  window.ReactNativeWebView.postMessage(JSON.stringify(${toScript(selfCheck)}))
})();
</script>
</body>
</html>`
}
