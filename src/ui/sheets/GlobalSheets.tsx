/*
 * Turns the entries in a host's atom into bottom sheets, one component for each entry, keyed by
 * its id. A sheet announces itself to the host once it is mounted, can then be moved through the
 * entry's `ref`, and reports its dismissal under the same id. Its content is the view that the
 * design's table has for the sheet's name, wrapped according to whether the sheet takes its height
 * from that content.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {useAtomValue} from 'jotai'
import {Suspense, useEffect, useImperativeHandle, useRef} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {GlobalSheetEntry, SheetHost} from '@/core/foundation/sheets/SheetHost'
import {AppBottomSheetModal, type AppBottomSheetModalProps} from './AppBottomSheetModal'
import {AutoLockView} from './AutoLockView'
import {inAscendingOrder} from './inAscendingOrder'
import {SensitiveScene} from './SensitiveScene'
import {MODAL_VIEWS, type SheetDesign} from './sheetViews'
import {useHandleBackPressClosable} from './useHandleBackPressClosable'

type SheetProps = Partial<AppBottomSheetModalProps>

interface GlobalSheetsProps {
  host: SheetHost
  design: SheetDesign
  /** Callers may change these for their sheet. */
  defaults: SheetProps
  /**
   * The result is spread onto the sheet last, so it wins over `defaults` and over the caller's own
   * options.
   */
  getLook: (params: GlobalSheetEntry['params']) => SheetProps
}

/** Draws the sheets of one design, each above the ones before it, and holds Android's back button meanwhile. */
export function GlobalSheets({host, ...design}: GlobalSheetsProps) {
  const entries = useAtomValue(host.entriesAtom)
  useHandleBackPressClosable(() => entries.every(({params}) => params.allowAndroidHarewareBack === true), {
    autoEffectEnabled: entries.length > 0,
  })
  return (
    <View>
      {entries.map(entry => (
        <GlobalSheet key={entry.id} entry={entry} host={host} {...design} />
      ))}
    </View>
  )
}

function GlobalSheet({host, entry, design, defaults, getLook}: GlobalSheetsProps & {entry: GlobalSheetEntry}) {
  const {id, params, ref} = entry
  // The heights are taken out of the options so that only the sorted ones reach the sheet. An
  // empty list from the caller is kept, as `??` passes over null and undefined alone: the sheet
  // then fits its content by default.
  const {snapPoints: ownSnapPoints, ...options} = params.bottomSheetModalProps ?? {}
  const snapPoints = ownSnapPoints ?? entry.snapPoints ?? []
  const {sorted, indexOf} = inAscendingOrder(snapPoints)
  const {top} = useSafeAreaInsets()
  const sheet = useRef<BottomSheetModalMethods>(null)

  // There is no dependency list, so the handle is renewed with every render and `snapToIndex`
  // translates by the current order of heights. Its argument is an index into the unsorted list.
  useImperativeHandle(ref, () => ({
    present: () => sheet.current?.present(),
    close: closeOptions => sheet.current?.close(closeOptions),
    snapToIndex: index => sheet.current?.snapToIndex(indexOf(index)),
  }))
  // An effect runs after refs and imperative handles are set, so the entry's `ref` is already
  // filled when the host hears of the sheet.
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
        snapPoints={sorted}
        onDismiss={() => host.dismissed(id)}
        name={id}
        ref={sheet}
        stackBehavior="push"
        {...getLook(params)}
      >
        {/* The closing sheet outlives its entry: what it shows stays protected until it is off the screen. */}
        {params.preventScreenshotOnModalOpen && <SensitiveScene id={`${id} content`} />}
        <SheetContent design={design} params={params} fitsContent={options.enableDynamicSizing ?? !snapPoints.length} />
      </AppBottomSheetModal>
    </>
  )
}

interface SheetContentProps extends Pick<GlobalSheetsProps, 'design'> {
  params: GlobalSheetEntry['params']
  fitsContent: boolean
}

function SheetContent({design, params, fitsContent}: SheetContentProps) {
  // A sheet created without a name shows the approval view.
  const Content = MODAL_VIEWS[design][params.name ?? 'APPROVAL']
  const props = {...params, $createParams: params}
  const content = <Suspense fallback={null}>{Content && <Content {...props} />}</Suspense>
  const style = fitsContent ? undefined : {flex: 1}

  // A classic sheet with set heights gets its view bare, and `useBottomSheetScrollView` has no
  // effect on it, since this test comes first.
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
