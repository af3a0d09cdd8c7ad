import {secureFetch} from '@/platform/secureFetch'
import {settings} from '@/platform/settings'

type Parameters = Record<string, string | number | boolean | undefined>

const DEADLINE_MS = 30_000

/** The product analytics of the app. Rejects when the event could not be delivered; callers ignore that. */
export const analytics = {
  logEvent(name: string, parameters: Parameters = {}): Promise<void> {
    return send({name, parameters})
  },
  logScreenView(screen: {screen_name: string; screen_class: string}): Promise<void> {
    return send({name: 'screen_view', parameters: screen})
  },
}

async function send(event: {name: string; parameters: Parameters}) {
  if (!settings.FERNO_ANALYTICS_URL) return
  const response = await secureFetch(settings.FERNO_ANALYTICS_URL, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({events: [event]}),
    signal: AbortSignal.timeout(DEADLINE_MS),
  })
  if (!response.ok) throw new Error(`analytics answered ${response.status}`)
}
