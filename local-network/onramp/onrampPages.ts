import {formatUnits} from 'viem'
import type {Call} from '../api/Call'
import type {Answer} from '../api/createAnswers'
import type {World} from '../api/World'
import type {Checkout} from './Orders'

const PAYMENT_PATH = /^\/pay\/([\w-]+)$/
/** On the wallet's web site. */
const RETURN_PATH = /^\/static\/site\/(mobile-redirect\/\w+)$/

/** A provider's payment page, and the page that leads back to the wallet. Nothing for any other path. */
export function answerOnrampPage({orders}: World, {verb, path}: Call): Answer | undefined {
  const [, appPath] = RETURN_PATH.exec(path) ?? []
  if (appPath) return returnPage(`ferno://${appPath}`)
  const [, id = ''] = PAYMENT_PATH.exec(path) ?? []
  const checkout = orders.find(id)
  if (!checkout) return undefined
  if (verb === 'GET') return paymentPage(checkout)
  orders.pay(id)
  return {body: JSON.stringify({redirectUrl: checkout.redirectUrl})}
}

function paymentPage({provider, paid, currency, amount, token, chain, buyer}: Checkout): Answer {
  return page(
    provider.name,
    `<p>${formatUnits(amount, token.decimals)} ${token.symbol} on ${chain.name} go to <code>${buyer}</code>.</p>
<p>This is the local network: the payment costs nothing.</p>
<button>Pay ${paid} ${currency.id}</button>
<script>
document.querySelector('button').onclick = async () => {
  const reply = await fetch(location.href, {method: 'POST'})
  location.href = (await reply.json()).redirectUrl
}
</script>`,
  )
}

/** On a phone the link opens the wallet, which closes the tab. A computer has no app for it, so the tab closes itself. */
function returnPage(link: string): Answer {
  return page(
    'Thank you',
    `<p><a href="${link}">Back to the wallet</a></p>
<script>
if (/Android|iPhone|iPad/.test(navigator.userAgent)) location.href = '${link}'
setTimeout(close, 1000)
</script>`,
  )
}

function page(title: string, content: string): Answer {
  const body = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>${title}</title>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
body { font: 16px/1.4 sans-serif; max-width: 440px; margin: 16px auto; padding: 0 16px; overflow-wrap: anywhere; }
button { width: 100%; padding: 12px; font: inherit; }
</style>
</head>
<body><main><h1>${title}</h1>
${content}
</main></body>
</html>
`
  return {type: 'text/html', body}
}
