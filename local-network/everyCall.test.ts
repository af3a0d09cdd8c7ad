import {readdir, readFile} from 'node:fs/promises'
import {afterAll, beforeAll, expect, it} from 'vitest'
import {Endpoints} from '@/core/foundation/api/endpoints'
import {type LocalNetwork, startLocalNetwork} from './startLocalNetwork'

const SOURCE = new URL('../src/', import.meta.url)
/** The remote API's client goes by `openapi`, `testOpenapi`, `api` and `apiProvider`. */
const CALL = /[aA]pi(?:Provider)?\s*\.(\w+)/g
/** Where the app chooses the path by an argument. */
const ARGUMENTS: Record<string, unknown[]> = {tokenAuthorizedList: ['', '', {restfulPrefix: 'v2'}]}
/** Passes for an id, a record and a list that is not empty. */
const ANYTHING = ['0x']

/** Notes where its rows would send their requests. */
class Requests extends Endpoints {
  readonly noted: {method: string; path: string}[] = []

  protected async read<Reply>(path: string) {
    this.noted.push({method: 'GET', path})
    return {} as Reply
  }
  protected async write<Reply>(path: string) {
    this.noted.push({method: 'POST', path})
    return {} as Reply
  }
  protected readByPost = this.write
  protected writeByGet = this.read
  protected job = this.read
}

async function namesCalledByTheApp(): Promise<Set<string | undefined>> {
  const files = (await readdir(SOURCE, {recursive: true})).filter(name => /(?<!\.test)\.tsx?$/.test(name))
  const texts = await Promise.all(files.map(name => readFile(new URL(name, SOURCE), 'utf8')))
  return new Set(texts.flatMap(text => [...text.matchAll(CALL)].map(([, name]) => name)))
}

let network: LocalNetwork

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
})
afterAll(() => network.stop())

it('has every endpoint of the remote API that the app calls', async () => {
  const called = await namesCalledByTheApp()
  const requests = new Requests()
  for (const [name, row] of Object.entries(requests)) {
    // One that checks its answer refuses the empty one.
    if (called.has(name)) await Promise.allSettled([row(...(ARGUMENTS[name] ?? Array(4).fill(ANYTHING)))])
  }
  expect(requests.noted).toContainEqual({method: 'POST', path: '/v2/wallet/submit_tx'})

  const missing = []
  for (const {method, path} of requests.noted) {
    // An endpoint that exists refuses an unsigned request with another status.
    const {status} = await fetch(new URL(path, network.apiUrl), {method})
    if (status === 404) missing.push(`${method} ${path}`)
  }
  expect(missing).toEqual([])
})
