// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {appStorage} from '@/core/foundation/storage/appStorage'
import type {FileOptions} from '@/platform/files'

const {opened, disk} = vi.hoisted(() => ({opened: new Set<string>(), disk: {isFull: false}}))

vi.mock('@/platform/files', async importOriginal => {
  const original = await importOriginal<typeof import('@/platform/files')>()
  const openFile = (options: FileOptions) => {
    opened.add(options.id)
    const file = original.openFile(options)
    const remove = (key: string) => {
      if (disk.isFull) throw new Error('The disk is full')
      file.delete(key)
    }
    return {...file, delete: remove}
  }
  return {...original, openFile}
})

const SHOT = 'data:image/jpeg;base64,AAAA'
const tab = {url: 'https://a.test', initialUrl: '', openTime: 1}

it('leaves the pictures of tabs to their cards: a start neither reads them nor carries older ones along', async () => {
  appStorage.setItem('@browserTabShot:a', SHOT)
  const tabs = [{...tab, id: 'a', viewShot: SHOT}]
  appStorage.setItem('browser', {browserTabs: {activeTabId: 'a', tabs}, config: {isMigrated: true}})
  const {browserService} = await import('@/core/container')
  const {closeAllTabs, closeTab, keepTabShot, openTab, useTabShot} = await import('./tabStore')
  expect(JSON.stringify(appStorage.getAllKeys().map(key => appStorage.getItem(key)))).not.toContain('AAAA')
  expect([...opened]).toContain('DEFAULT')
  expect([...opened]).not.toContain('TABSHOTS')

  openTab('https://b.test')
  const [start = '', a = '', b = ''] = browserService.getBrowserTabs().tabs.map(({id}) => id)
  const {result} = renderHook(() => [start, a, b].map(useTabShot))
  act(() => {
    for (const id of [start, a, b]) keepTabShot(id, SHOT)
  })
  expect(result.current).toEqual([SHOT, SHOT, SHOT])
  act(() => {
    closeTab(a)
    keepTabShot(a, SHOT)
  })
  expect(result.current).toEqual([SHOT, undefined, SHOT])
  // The start page shows the visited sites.
  act(closeAllTabs)
  expect(result.current).toEqual([undefined, undefined, undefined])
})

it('closes a tab also when the disk is too full to delete its picture', async () => {
  const {closeTab, keepTabShot, openTab, useBrowser} = await import('./tabStore')
  const {result} = renderHook(useBrowser)
  act(() => void openTab('https://c.test'))
  const id = result.current.activeTabId
  keepTabShot(id, SHOT)
  disk.isFull = true
  act(() => closeTab(id))
  expect(result.current.tabs.map(({url}) => url)).toEqual([''])
})
