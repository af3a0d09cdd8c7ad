import {settings} from '@/platform/settings'

export type BuildChannel = 'appstore' | 'selfhost' | 'selfhost-reg'

export const APP_RUNTIME_ENV = settings.FERNO_RUNTIME_ENV
export const BUILD_CHANNEL = readChannel(settings.FERNO_BUILD_CHANNEL)

interface BuildGitInfo {
  BUILD_GIT_HASH: string
  BUILD_GIT_HASH_TIME?: string
  BUILD_GIT_COMMITOR?: string
  BUILD_GIT_COMMITS_COUNT?: string
  BUILD_GIT_COMMITS_COUNT_BASEVER?: string
}

export const BUILD_GIT_INFO: BuildGitInfo = {BUILD_GIT_HASH: 'unknown', ...JSON.parse(settings.FERNO_BUILD_GIT_INFO)}

/** An internal build: developer settings, a choice of API host, simulated submission and the like. */
export const isNonPublicProductionEnv = settings.FERNO_NON_PUBLIC === 'true'

/** A self-hosted package for regression tests. */
export const isSelfhostRegPkg = BUILD_CHANNEL === 'selfhost-reg'

/** Shows the developer blocks of the settings screen. */
export const NEED_DEVSETTINGBLOCKS = isNonPublicProductionEnv

/** Makes the crash reporter tell on the console what it does. */
export const SENTRY_DEBUG = false

/** Environment of crash reports. */
export function getSentryEnv(): string {
  return `ch:${BUILD_CHANNEL}|env:${APP_RUNTIME_ENV}`
}

function readChannel(channel: string): BuildChannel {
  if (channel === 'appstore' || channel === 'selfhost' || channel === 'selfhost-reg') return channel
  throw new Error(`unknown build channel ${channel}`)
}
