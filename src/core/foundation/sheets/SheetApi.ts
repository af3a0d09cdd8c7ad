import {EventEmitter} from 'eventemitter3'
import {sleep} from '../sleep'
import {uniqueId} from '../uniqueId'
import type {GlobalSheetCreateParams, UnnamedSheetParams} from './GlobalSheetCreateParams'
import type {ModalName} from './modalNames'
import type {ModalName2024} from './modalNames2024'
import type {SheetCloseOptions, SheetEvents} from './SheetEvents'

interface SheetRemoveOptions extends SheetCloseOptions {
  /** The promise settles no earlier than this many milliseconds after the call. */
  waitMaxtime?: number
}

/**
 * Opens sheets by name from any code, also from code without a screen. A host component listens on
 * `globalSheetModalEvents`, draws the sheets and reports what becomes of them.
 */
export class SheetApi<SheetName extends ModalName2024 = ModalName> {
  /** Calls its listeners in the order they came, before `emit` returns. */
  readonly globalSheetModalEvents = new EventEmitter<SheetEvents>()

  /** Returns the sheet's id at once; the sheet opens shortly after. */
  createGlobalBottomSheetModal = (params: GlobalSheetCreateParams<SheetName> | UnnamedSheetParams): string => {
    ensureName(params)
    const id = uniqueId(`${params.name}_gBm_`)
    this.globalSheetModalEvents.emit('CREATE', id, params)
    return id
  }

  /** Settles when the sheet is gone. Callers may pass the empty handle of a sheet that they never opened. */
  removeGlobalBottomSheetModal = async (
    id: string | null | undefined,
    {waitMaxtime, ...closeOptions}: SheetRemoveOptions = {},
  ): Promise<void> => {
    if (typeof id !== 'string') return
    // The host has closed the sheet when this returns. Without a host there is no sheet to wait for.
    this.globalSheetModalEvents.emit('REMOVE', id, closeOptions)
    if (waitMaxtime) await sleep(waitMaxtime)
  }

  removeAllGlobalBottomSheetModals = ({waitMaxtime: _, ...closeOptions}: SheetRemoveOptions = {}): void => {
    this.globalSheetModalEvents.emit('REMOVE_ALL', closeOptions)
  }

  /** Brings an open sheet back up. */
  presentGlobalBottomSheetModal = (id: string): void => {
    this.globalSheetModalEvents.emit('PRESENT', id)
  }

  snapToIndexGlobalBottomSheetModal = (id: string, index: number): void => {
    this.globalSheetModalEvents.emit('SNAP_TO_INDEX', id, index)
  }

  /** With `once`, the listener hears only the next such event, whichever sheet it is about. */
  globalBottomSheetModalAddListener = <Name extends keyof SheetEvents>(
    event: Name,
    listener: EventEmitter.EventListener<SheetEvents, Name>,
    once = false,
  ): void => {
    if (once) this.globalSheetModalEvents.once(event, listener)
    else this.globalSheetModalEvents.on(event, listener)
  }
}

function ensureName(params: {name?: ModalName2024}): asserts params is GlobalSheetCreateParams {
  params.name ??= 'APPROVAL'
}
