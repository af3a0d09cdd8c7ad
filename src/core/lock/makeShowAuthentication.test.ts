import {expect, it, vi} from 'vitest'
import {SheetApi} from '@/core/foundation/sheets/SheetApi'
import {makeShowAuthentication} from './makeShowAuthentication'

it('opens one sheet for two presses of a button, and another one for the question that follows', async () => {
  vi.useFakeTimers()
  const sheets = new SheetApi()
  const titles: (string | undefined)[] = []
  sheets.globalSheetModalEvents.on('CREATE', (_, params) => titles.push(Object(params).title))
  const show = makeShowAuthentication({
    create: sheets.createGlobalBottomSheetModal,
    remove: sheets.removeGlobalBottomSheetModal,
  })
  for (const title of ['Backup', 'Backup', 'Passphrase']) await show({title})
  vi.advanceTimersByTime(1000)
  await show({title: 'Passphrase'})
  expect(titles).toEqual(['Backup', 'Passphrase', 'Passphrase'])
  vi.useRealTimers()
})
