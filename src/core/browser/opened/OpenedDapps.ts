import {atom, getDefaultStore, type PrimitiveAtom} from 'jotai'
import {dappService} from '@/core/container'
import {globalSetActiveDappState} from '@/core/dapps/activeDappState'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {largestFirst} from '@/core/foundation/lists'
import {syncBasicDappInfo} from '@/core/provider/apisDapp'
import {reportError} from '@/platform/crashReports'
import {dappsViewConfigAtom} from './dappsViewConfig'

export interface OpenedDappRecord {
  /** Also the key. */
  origin: string
  /** Id of the dapp's web view. */
  dappTabId: string
  openTime: number
  /** Of the web view that showed the dapp when it was last put away. */
  lastOpenWebViewId?: string | null
  $openParams?: {initialUrl?: string}
}

/** An address, or a record whose origin may be one. */
export type OpenTarget = string | Omit<OpenedDappRecord, 'dappTabId'>

export interface OpenOptions {
  isActiveDapp?: boolean
  /** Begins at the given address even if the dapp was only put away. */
  forceReopen?: boolean
}

export interface LeftView {
  dappOrigin: string
  webviewId: string
  latestUrl?: string
}

const store = getDefaultStore()

/** Dapps that show in a view of their own instead of a tab, and which of them is in front. Nothing of it is stored. */
export class OpenedDapps {
  readonly recordsAtom = atom<OpenedDappRecord[]>([])

  constructor(readonly originAtom: PrimitiveAtom<string | null>) {}

  get originInFront(): string | null {
    return store.get(this.originAtom)
  }

  /** Gives the dapp's origin, or nothing for what is not a web page. */
  open(target: OpenTarget, {isActiveDapp = true, forceReopen = false}: OpenOptions = {}): string | undefined {
    const asked = typeof target === 'string' ? {origin: target, openTime: Date.now()} : target
    const origin = canoicalizeDappUrl(asked.origin).httpOrigin
    if (!origin) return undefined
    if (!dappService.getDapp(origin)) dappService.addDapp(createDappBySession({origin}))
    syncBasicDappInfo(origin).catch(reportError)

    const dappTabId = makeDappTabId(origin)
    const $openParams = {initialUrl: asked.$openParams?.initialUrl || asked.origin}
    const known = this.#find(origin)
    const resumes = !forceReopen && known?.lastOpenWebViewId === dappTabId
    if (known) this.#put({...known, openTime: Date.now(), ...(!resumes && {$openParams})})
    else this.#put({...asked, origin, dappTabId, $openParams})
    if (isActiveDapp || resumes) this.#setInFront(origin)
    return origin
  }

  /** A view that has wandered to another site is not worth coming back to. */
  noteLeftView({dappOrigin, webviewId, latestUrl}: LeftView) {
    const known = this.#find(dappOrigin)
    if (known && canoicalizeDappUrl(latestUrl).httpOrigin === dappOrigin) {
      this.#put({...known, lastOpenWebViewId: webviewId})
    }
  }

  remove(origin: string) {
    this.#write(this.#without(origin))
    if (this.originInFront === origin) this.#setInFront(null)
  }

  #setInFront(dappOrigin: string | null) {
    globalSetActiveDappState({dappOrigin})
    store.set(this.originAtom, dappOrigin)
  }

  #find(origin: string) {
    return store.get(this.recordsAtom).find(record => record.origin === origin)
  }

  #without(origin: string) {
    return store.get(this.recordsAtom).filter(record => record.origin !== origin)
  }

  #put(record: OpenedDappRecord) {
    this.#write([record, ...this.#without(record.origin)])
  }

  /** Records expire only here: there is no timer. */
  #write(records: OpenedDappRecord[]) {
    const {maxCount, expireDuration} = store.get(dappsViewConfigAtom)
    const fresh = records.filter(({openTime}) => Date.now() - openTime <= expireDuration)
    store.set(this.recordsAtom, largestFirst(fresh, ({openTime}) => openTime).slice(0, maxCount))
  }
}

/** The djb2 hash of the origin. */
function makeDappTabId(httpOrigin: string): string {
  return [...httpOrigin].reduce((hash, letter) => (hash * 33 + letter.charCodeAt(0)) >>> 0, 5381).toString(16)
}
