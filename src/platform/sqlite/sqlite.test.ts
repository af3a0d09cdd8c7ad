import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {afterAll, expect, it} from 'vitest'
import {contractCases} from './contractCases'
import {openDatabaseAsync} from './index'

const folder = mkdtempSync(join(tmpdir(), 'ferno-sqlite-'))
afterAll(() => rmSync(folder, {recursive: true}))

it.each(contractCases)('$name', async ({run, result}) => {
  expect(await run(name => openDatabaseAsync(join(folder, name)))).toEqual(result)
})
