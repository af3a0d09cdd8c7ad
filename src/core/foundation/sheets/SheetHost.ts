import {atom, getDefaultStore} from 'jotai'
import {APPROVAL_SNAP_POINTS, isApprovalModalName} from './approvalSheet'
import type {GlobalSheetCreateParams, SnapPoints} from './GlobalSheetCreateParams'
import type {SheetApi} from './SheetApi'
import type {SheetCloseOptions} from './SheetEvents'

/** What the host asks of the component that draws a sheet. */
export interface SheetHandle {
  present(): void
  close(options?: SheetCloseOptions): void
  snapToIndex(index: number): void
}

export interface GlobalSheetEntry {
  id: string
  /** The caller's, with the component of the approval that was current when the sheet was asked for. */
  params: GlobalSheetCreateParams & {approvalComponent?: string}
  /** None: the sheet takes the height of its content. */
  snapPoints?: SnapPoints
  ref: {current: SheetHandle | null}
}

interface SheetHostOptions {
  sheets: Pick<SheetApi, 'globalSheetModalEvents'>
  snapPoints: Readonly<Partial<Record<string, SnapPoints>>>
  /** Component of the approval that is being decided. */
  getApprovalComponent: () => string | undefined
}

const store = getDefaultStore()

/** Keeps the open sheets of one design. Components draw `entriesAtom` and report what a person does to a sheet. */
export class SheetHost {
  /** In the order of their creation: later sheets lie above earlier ones. */
  readonly entriesAtom = atom<readonly GlobalSheetEntry[]>([])
  readonly #options: SheetHostOptions
  readonly #events: SheetApi['globalSheetModalEvents']

  constructor(options: SheetHostOptions) {
    this.#options = options
    this.#events = options.sheets.globalSheetModalEvents
    this.#events.on('CREATE', (id, params) => this.#create(id, params))
    this.#events.on('REMOVE', (id, closeOptions) => this.#remove(id, closeOptions))
    this.#events.on('REMOVE_ALL', closeOptions => this.#removeAll(closeOptions))
    this.#events.on('PRESENT', id => this.present(id))
    this.#events.on('SNAP_TO_INDEX', (id, index) => this.#find(id)?.ref.current?.snapToIndex(index))
  }

  /** Shows a sheet. Its component calls this as soon as it is mounted. */
  present(id: string) {
    const sheet = this.#find(id)?.ref.current
    if (!sheet) return
    sheet.present()
    this.#events.emit('PRESENTED', id)
  }

  /** The component reports that its sheet is gone. After a removal that is no news. */
  dismissed(id: string) {
    const entry = this.#find(id)
    if (!entry) return
    this.#events.emit('DISMISS', id)
    this.#remove(id, {})
    entry.params.bottomSheetModalProps?.onDismiss?.()
  }

  /** The approval window stays open from one request to the next, which may need another height. */
  fitApproval(id: string, approvalComponent: string | undefined) {
    const entry = this.#find(id)
    if (!entry || entry.params.approvalComponent === approvalComponent) return
    const fitted = {...entry, ...this.#layOut(entry.params, approvalComponent)}
    store.set(this.entriesAtom, entries => entries.map(each => (each === entry ? fitted : each)))
  }

  #create(id: string, params: GlobalSheetCreateParams) {
    const entry = {id, ref: {current: null}, ...this.#layOut(params, this.#options.getApprovalComponent())}
    store.set(this.entriesAtom, [...this.#entries, entry])
  }

  #layOut(
    params: GlobalSheetCreateParams,
    approvalComponent?: string,
  ): Pick<GlobalSheetEntry, 'params' | 'snapPoints'> {
    return {
      params: {...params, approvalComponent},
      snapPoints:
        params.name === 'APPROVAL' && approvalComponent
          ? APPROVAL_SNAP_POINTS[isApprovalModalName(approvalComponent) ? approvalComponent : 'Unknown']
          : this.#options.snapPoints[params.name],
    }
  }

  #remove(id: string, closeOptions: SheetCloseOptions) {
    const entry = this.#find(id)
    const others = this.#entries.filter(each => each !== entry)
    store.set(this.entriesAtom, others)
    if (entry) close(entry, closeOptions)
    this.#events.emit('CLOSED', id)
    this.#events.emit('DISMISS', id)
  }

  #removeAll(closeOptions: SheetCloseOptions) {
    const entries = this.#entries
    store.set(this.entriesAtom, [])
    for (const entry of entries) close(entry, closeOptions)
  }

  get #entries() {
    return store.get(this.entriesAtom)
  }

  #find(id: string) {
    return this.#entries.find(entry => entry.id === id)
  }
}

/** The sheet component takes an empty record for an animation without settings. */
function close({ref}: GlobalSheetEntry, options: SheetCloseOptions) {
  ref.current?.close(Object.keys(options).length ? {...options} : undefined)
}
