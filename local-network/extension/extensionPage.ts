import {encodeQR} from 'qr'
import {EXTENSION_PASSWORD} from './extensionWallet'
import {makeSyncCode} from './syncCode'

/** Always the same code: a scanner that has begun one message ignores every other. */
let page: Promise<string> | undefined

/** Plays the browser extension, which hands its wallet over in an animated QR code. */
export function extensionPage(): Promise<string> {
  page ??= makeSyncCode(4).then(writePage)
  return page
}

function writePage(parts: string[]): string {
  const pictures = parts.map(part => encodeQR(part, 'svg', {border: 4}))
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>Ferno Extension</title>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
body { font: 16px/1.4 sans-serif; max-width: 440px; margin: 16px auto; padding: 0 16px; text-align: center; }
#code { width: min(100%, 55vh); margin: auto; background: #fff; shape-rendering: crispEdges; }
</style>
</head>
<body>
<h1>Ferno Extension</h1>
<div id="code" role="img" aria-label="Sync code"></div>
<p>Scan this with the app's sync. The password is <code>${EXTENSION_PASSWORD}</code>. The keys are public.</p>
<p>With only one screen: press “Point the camera at a tab” beside the phone, choose this tab, then start the sync.</p>
<script>
const pictures = ${JSON.stringify(pictures)}
let shown = 0
setInterval(() => (document.getElementById('code').innerHTML = pictures[shown++ % pictures.length]), 200)
</script>
</body>
</html>
`
}
