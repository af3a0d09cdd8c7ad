import {canOpenUrl, openUrl} from '@/platform/links'
import {copyTradingEvent} from './copyTradingEvent'

const APP_SCHEMES = ['twitter', 'x']

/** Shows what people write about a token: in the X app if the phone has it, else on the web. */
export async function searchOnX(symbol: string) {
  const query = encodeURIComponent(`$${symbol}`)
  if (await openInApp(query).catch(() => false)) return
  copyTradingEvent('LinkToX')
  await openUrl(`https://x.com/search?q=${query}`)
}

async function openInApp(query: string): Promise<boolean> {
  for (const scheme of APP_SCHEMES) {
    const link = `${scheme}://search?query=${query}`
    if (!(await canOpenUrl(link))) continue
    await openUrl(link)
    return true
  }
  return false
}
