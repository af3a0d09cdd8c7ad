/*
 * Draws a host's entries as bottom sheets once there are views to fill them. Each sheet announces
 * itself to the host after mounting, takes orders through the entry's `ref` and reports its
 * dismissal by id. Its view is looked up by name and, through `OwnSheetContext`, can hold its
 * sheet open or ask the host to fit it to an approval. Props are spread in a fixed order:
 * defaults, the caller's options, the hold, then the look.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {useAtomValue} from 'jotai'
import {createElement, useEffect, useImperativeHandle, useRef, useState} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {ModalName2024} from '@/core/foundation/sheets/modalNames2024'
import type {GlobalSheetEntry, SheetHost} from '@/core/foundation/sheets/SheetHost'
import {DrawingBoundary} from '../../components/DrawingBoundary'
import {AppBottomSheetModal, type AppBottomSheetModalProps} from '../AppBottomSheetModal'
import {AutoLockView} from '../AutoLockView'
import {type OwnSheet, OwnSheetContext} from '../ownSheet'
import {inAscendingOrder} from './inAscendingOrder'
import {SensitiveScene} from './SensitiveScene'
import type {SheetDesign, SheetViews} from './sheetViews'
import {useHandleBackPressClosable} from './useHandleBackPressClosable'

type SheetProps = Partial<AppBottomSheetModalProps>

interface GlobalSheetsProps {
  host: SheetHost
  design: SheetDesign
  views: SheetViews | undefined
  /** Callers may change these for their sheet. */
  defaults: SheetProps
  /**
   * Goes onto the sheet last. A style that callers may adjust must therefore be merged in here, as
   * `makeBottomSheetProps` does with `style`.
   */
  getLook: (params: GlobalSheetEntry['params']) => SheetProps
}

/** Draws the sheets of one design, each above the ones before it, and holds Android's back button meanwhile. */
export function GlobalSheets({host, views, ...design}: GlobalSheetsProps) {
  const entries = useAtomValue(host.entriesAtom)
  // One sheet that does not allow the back button holds it for all: with one entry set to true and
  // another unset, the test gives false and the press is swallowed.
  useHandleBackPressClosable(() => entries.every(({params}) => params.allowAndroidHarewareBack === true), {
    autoEffectEnabled: entries.length > 0,
  })
  return (
    <View>
      {views &&
        entries.map(entry => <GlobalSheet key={entry.id} entry={entry} host={host} views={views} {...design} />)}
    </View>
  )
}

interface GlobalSheetProps extends GlobalSheetsProps {
  entry: GlobalSheetEntry
  views: SheetViews
}

/**
 * Stops both dragging down and pressing the backdrop from closing the sheet. `backdropProps`
 * replaces the caller's object as a whole, so nothing of that object remains while the sheet is
 * held.
 */
const HELD_OPEN: SheetProps = {enablePanDownToClose: false, backdropProps: {pressBehavior: 'none', accessible: false}}

function GlobalSheet({host, entry, design, views, defaults, getLook}: GlobalSheetProps) {
  const {id, params, ref} = entry
  const {snapPoints: ownSnapPoints, ...options} = params.bottomSheetModalProps ?? {}
  const snapPoints = ownSnapPoints ?? entry.snapPoints ?? []
  // Heights [600, 300] become [300, 600], and `indexOf(0)` gives 1, so the sheet still opens at
  // 600. If any height is not a number, the order stays as written.
  const {sorted, indexOf} = inAscendingOrder(snapPoints)
  const {top} = useSafeAreaInsets()
  const sheet = useRef<BottomSheetModalMethods>(null)
  const [isHeldOpen, setHeldOpen] = useState(false)
  const ownSheet: OwnSheet = {id, setHeldOpen, fitApproval: component => host.fitApproval(id, component)}

  // Renewed with every render, so that `snapToIndex` uses the current order: callers count in the
  // unsorted list.
  useImperativeHandle(ref, () => ({
    present: () => sheet.current?.present(),
    close: closeOptions => sheet.current?.close(closeOptions),
    snapToIndex: index => sheet.current?.snapToIndex(indexOf(index)),
  }))
  // Runs after the handle above is in place, so the host is told only when the `ref` can be used.
  useEffect(() => host.present(id), [host, id])

  return (
    <>
      {params.preventScreenshotOnModalOpen && <SensitiveScene id={id} />}
      <AppBottomSheetModal
        topInset={top}
        keyboardBlurBehavior="restore"
        index={indexOf(0)}
        enableDynamicSizing={!snapPoints.length}
        {...defaults}
        {...options}
        {...(isHeldOpen && HELD_OPEN)}
        snapPoints={sorted}
        onDismiss={() => host.dismissed(id)}
        name={id}
        ref={sheet}
        stackBehavior="push"
        {...getLook(params)}
      >
        {/* The closing sheet outlives its entry: what it shows stays protected until it is off the screen. */}
        {params.preventScreenshotOnModalOpen && <SensitiveScene id={`${id} content`} />}
        <OwnSheetContext value={ownSheet}>
          <SheetContent
            design={design}
            views={views}
            params={params}
            fitsContent={options.enableDynamicSizing ?? !snapPoints.length}
          />
        </OwnSheetContext>
      </AppBottomSheetModal>
    </>
  )
}

interface SheetContentProps extends Pick<GlobalSheetProps, 'design' | 'views'> {
  params: GlobalSheetEntry['params']
  /**
   * Follows the caller's `enableDynamicSizing` if set; otherwise it is true when there are no
   * heights.
   */
  fitsContent: boolean
}

function SheetContent({design, views, params, fitsContent}: SheetContentProps) {
  const content = <DrawingBoundary>{drawView(views, params.name, params)}</DrawingBoundary>
  const style = fitsContent ? undefined : {flex: 1}

  // Comes before the scroll test: a classic sheet with set heights gets neither wrapper, and its
  // view has to fill and scroll by itself.
  if (design === 'classic' && !fitsContent) return content
  if (!params.bottomSheetModalProps?.useBottomSheetScrollView) {
    return (
      <AutoLockView as="BottomSheetView" style={style}>
        {content}
      </AutoLockView>
    )
  }
  return (
    <AutoLockView style={style}>
      <BottomSheetScrollView>{content}</BottomSheetScrollView>
    </AutoLockView>
  )
}

/**
 * `Name` ties the view to the params, so a view cannot be given the params of another sheet.
 */
function drawView<Name extends ModalName2024>(views: SheetViews, name: Name, params: GlobalSheetCreateParams<Name>) {
  // A name without a view leaves the sheet empty. The function found here is called at every draw
  // and must give the same component each time: a new one would make React mount the content
  // afresh and lose its state.
  const view = views[name]
  return view && createElement(view(), {...params, $createParams: params})
}
