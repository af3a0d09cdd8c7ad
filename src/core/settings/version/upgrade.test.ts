// @vitest-environment happy-dom
import {readFileSync, rmSync} from 'node:fs'
import {act, renderHook} from '@testing-library/react'
import {createStore} from 'jotai'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {pretendOs} from '@/platform/os'
import {DownloadStage, useDownloadLatestApk} from './latestApk'
import {fetchReleaseNotes} from './selfHost'
import {checkUpgradeAtom, remoteVersionAtom} from './upgradeState'

const PLAY = '/stores/details'
/**
 * For this body the stubbed `fetch` returns a promise that never settles, so only the timeout of
 * the lookup can end the request.
 */
const SILENCE = 'never answers'
/**
 * The neighbours of the version must not match: the pattern wants digits with a dot, in quotes,
 * inside three brackets.
 */
const playPage = (version: string) => `<script>[[["x"]],[[["${version}"]],[[[35]]]]]</script>`

/** By the end of their path. Anything else is not found. */
let files: Record<string, string> = {}
/**
 * Shared by the tests of this file, so what one check leaves in `remoteVersionAtom` is still there
 * for the next.
 */
const store = createStore()
const check = (forceLocalVersion: string) => store.set(checkUpgradeAtom, {forceLocalVersion})

beforeEach(() => {
  pretendOs('android')
  vi.stubGlobal('fetch', async (url: string) => {
    // The first key that ends the path wins. An empty body is answered with 404, just like a path
    // without an entry.
    const body = Object.entries(files).find(([end]) => new URL(url).pathname.endsWith(end))?.[1]
    return body === SILENCE ? new Promise(() => {}) : new Response(body, {status: body ? 200 : 404})
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

// 1.10.0 over 1.9.0 shows that the parts are compared as numbers, and 1.2.0 over its own beta that
// a pre-release ranks below the release.
it.each([
  {local: '1.9.0', listed: '1.10.0', couldUpgrade: true},
  {local: '1.2.0-beta.1', listed: '1.2.0', couldUpgrade: true},
  {local: '1.2.0', listed: '1.2.0', couldUpgrade: false},
  {local: '1.2.0', listed: '1.1.9', couldUpgrade: false},
])('$listed in the store over $local: $couldUpgrade', async ({local, listed, couldUpgrade}) => {
  // The maker's host names 9.0.0, higher than any listing here, yet the result must follow the
  // store.
  files = {[PLAY]: playPage(listed), 'version.json': '{"version": "9.0.0"}', [`android/${listed}.md`]: 'Notes'}
  expect(await check(local)).toMatchObject({version: listed, couldUpgrade, changelog: 'Notes'})
})

it('takes the version and its page from the App Store, and refuses a version that cannot be compared', async () => {
  pretendOs('ios')
  const listing = (version: string) => JSON.stringify({results: [{version, trackViewUrl: 'https://store.test/app'}]})
  files = {'/stores/lookup': listing('2.0.0')}
  expect(await check('1.0.0')).toMatchObject({couldUpgrade: true, downloadUrl: 'https://store.test/app', changelog: ''})
  // "2.1" lacks the third part that strict validation demands, so `isNewer` throws and the check
  // rejects without storing anything.
  files = {'/stores/lookup': listing('2.1')}
  await expect(check('1.0.0')).rejects.toThrow('no semantic version')
})

it.each(['', '<p>Varies with device</p>', SILENCE])(
  'a store that does not tell (%j) is no answer: a known update stays until it is installed',
  async page => {
    // This first check, still on real timers, stores 2.0.0 as an available update. The silent
    // store below must not erase it.
    files = {[PLAY]: playPage('2.0.0')}
    await check('1.0.0')
    files = {[PLAY]: page}
    vi.useFakeTimers()
    // The order matters: the second round clears `couldUpgrade`, and a check without an answer
    // from the store never sets it again.
    for (const [installed, couldUpgrade] of [
      ['1.0.0', true],
      ['2.0.0', false],
    ] as const) {
      const checking = check(installed)
      // As long as `LOOKUP_TIMEOUT`. The check is started before and awaited after, because on a
      // stopped clock the silent store would otherwise hold it forever.
      await vi.advanceTimersByTimeAsync(10_000)
      expect(await checking).toBeUndefined()
      expect(store.get(remoteVersionAtom)).toMatchObject({version: '2.0.0', couldUpgrade})
    }
  },
)

it('gives a regression build its own notes, or else the public ones', async () => {
  // The keys name the folder, since both addresses end in the same `android/2.0.0.md`.
  files = {'wallet-mobile-reg/android/2.0.0.md': 'Own', 'wallet-mobile/android/2.0.0.md': 'Public'}
  expect(await fetchReleaseNotes('2.0.0', 'selfhost-reg')).toBe('Own')
  expect(await fetchReleaseNotes('2.0.0', 'appstore')).toBe('Public')
  // The regression folder now answers 404, which sends the search on to the public folder. Another
  // kind of failure would end it with empty notes.
  files = {'wallet-mobile/android/2.0.0.md': 'Public'}
  expect(await fetchReleaseNotes('2.0.0', 'selfhost-reg')).toBe('Public')
})

it('downloads the package once at a time, and can try again after a failure', async () => {
  const {result} = renderHook(useDownloadLatestApk)
  files = {}
  // The rejection also clears the running download. Otherwise the next `startDownload` would
  // return this failed promise again.
  await act(() => expect(result.current.startDownload()).rejects.toThrow('404'))
  expect(result.current.downloadStage).toBe(DownloadStage.none)

  files = {'android/ferno-mobile.apk': 'package'}
  await act(async () => {
    const download = result.current.startDownload()
    // `toBe` asks for the very same promise: a second call during a download joins it and starts
    // no other.
    expect(result.current.startDownload()).toBe(download)
    await download
  })
  expect(result.current).toMatchObject({downloadStage: DownloadStage.downloaded, progressPercentText: '100%'})
  const path = result.current.progressInfo.downloadedApkPath ?? ''
  expect(readFileSync(path, 'utf8')).toBe('package')
  // The download wrote a real file into the caches folder, so the test removes it.
  rmSync(path)
})
