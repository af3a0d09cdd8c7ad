import {getTimeSpan, type TimeSpan} from '@/core/foundation/format/time'
import {type Translate, t} from '@/i18n'

export const MINUTE_MS = 60_000

/** A day: the auto-lock delay of a wallet whose owner chose none. */
export const DEFAULT_AUTO_LOCK_MINUTES = 24 * 60

export interface TimeSetting {
  key: string
  /** In the language of this moment. Components give the function that tells them of another language. */
  getLabel: (translate?: Translate) => string
  milliseconds: number
}

/** What the settings offer. */
export const TIME_SETTINGS: readonly TimeSetting[] = [
  {
    key: '24h',
    getLabel: (translate = t) => translate('global.time.hours', {t: 24}),
    milliseconds: DEFAULT_AUTO_LOCK_MINUTES * MINUTE_MS,
  },
  {key: '12h', getLabel: (translate = t) => translate('global.time.hours', {t: 12}), milliseconds: 720 * MINUTE_MS},
  {key: '4h', getLabel: (translate = t) => translate('global.time.hours', {t: 4}), milliseconds: 240 * MINUTE_MS},
  {key: '1h', getLabel: (translate = t) => translate('global.time.hour', {t: 1}), milliseconds: 60 * MINUTE_MS},
  {key: '10m', getLabel: (translate = t) => translate('global.time.mins', {t: 10}), milliseconds: 10 * MINUTE_MS},
  {key: '5m', getLabel: (translate = t) => translate('global.time.mins', {t: 5}), milliseconds: 5 * MINUTE_MS},
]

/** A time that is none of the choices is spelled out; parts that are zero leave their blank. */
export function autoLockLabel(minutes: number, translate: Translate = t): string {
  const setting = TIME_SETTINGS.find(({milliseconds}) => milliseconds === minutes * MINUTE_MS)
  if (setting) return setting.getLabel(translate)
  const {d, h, m} = getTimeSpan(minutes * 60)
  return [
    d ? translate('page.setting.lockDays', {t: d}) : '',
    h ? translate('page.setting.lockHours', {t: h}) : '',
    m ? translate('page.setting.lockMinutes', {t: m}) : '',
  ].join(' ')
}

/** "1d", "2h", "3m" and "4s", each empty when it is zero. */
export function timeParts({d, h, m, s}: TimeSpan): string[] {
  return [d && `${d}d`, h && `${h}h`, m && `${m}m`, s && `${s}s`].map(part => part || '')
}
