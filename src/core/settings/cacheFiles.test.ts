/*
 * Checks sizes and removal on real files in a temporary folder.
 */
import {mkdtempSync, readdirSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {afterAll, expect, it, vi} from 'vitest'
import {getDbFileSize, getSemanticBytes, removeDBFiles} from './cacheFiles'

const folder = mkdtempSync(join(tmpdir(), 'ferno-size-'))
afterAll(() => rmSync(folder, {recursive: true}))
// The folder is read only when databaseFolder is called, because vi.mock is hoisted above the
// constant.
vi.mock('@/platform/sqlite', () => ({databaseFolder: () => folder}))

it('counts and removes the database together with its companions', async () => {
  // A companion without its database counts as no database.
  writeFileSync(join(folder, 'ferno-app.db-wal'), 'x'.repeat(24))
  expect(await getDbFileSize()).toBeNull()
  writeFileSync(join(folder, 'ferno-app.db'), 'x'.repeat(1000))
  // 1000 bytes plus the 24 of the companion.
  expect(await getDbFileSize()).toBe(1024)
  await removeDBFiles()
  expect(readdirSync(folder)).toEqual([])
})

it.each([
  [1023, '1023 B'],
  [1024, '1.00 KB'],
  [1.5 * 1024 ** 2, '1.50 MB'],
  [1024 ** 3, '1.00 GB'],
])('%d bytes read %s', (bytes, text) => {
  expect(getSemanticBytes(bytes)).toBe(text)
})
