/*
 * Builds a bottom sheet with a fixed head and a list below it, generic over the type of row. The
 * owner controls it through `visible` and hears of its end through `onCancel`. Typed text goes out
 * through `onSearch`, and the owner answers with new `rows`; nothing is filtered here. The search
 * box sits outside the list, so it neither scrolls away nor remounts when the list switches
 * between skeletons and rows.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactElement, ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {ModalLayouts} from '@/ui/layout/layouts'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {NotFoundHolder} from './NotFoundHolder'
import {LoadingItem} from './selector/LoadingItem'
import {TokenSearchBox} from './selector/TokenSearchBox'

/**
 * Fixed indexes that serve as keys for the ten placeholders.
 */
const SKELETONS = Array.from({length: 10}, (_, index) => index)

interface PickerListProps<Row> {
  rows: readonly Row[]
  /**
   * Must be unique among `rows`, since the list tells its items apart by it.
   */
  keyOf: (row: Row) => string
  renderRow: (row: Row) => ReactElement
  /** Skeletons stand in place of the rows. */
  isLoading?: boolean
  /** Says that the load failed, above the rows that are still known. */
  onRetry?: () => void
  /** In place of "No tokens". */
  emptyText?: string
  /** Scrolls with the rows. */
  listHeader?: ReactElement
}

export interface TokenPickerSheetProps<Row> extends PickerListProps<Row> {
  /**
   * The owner must set this to false after a pick, because a press on a row does not close the
   * sheet by itself.
   */
  visible: boolean
  /** Called once the sheet is gone, whichever way. */
  onCancel: () => void
  title: string
  /** Gets the trimmed text once the typing pauses, and the empty text when the sheet is gone. */
  onSearch: (keyword: string) => void
  searchPauseMs?: number
  searchPlaceholder?: string
  aboveSearch?: ReactNode
  /** Filters, tips and the titles of columns. */
  belowSearch?: ReactNode
  /**
   * The single height of the sheet; without it the default percentage of `ModalLayouts` applies.
   */
  snapPoint?: number | string
}

/** The sheet of every token picker: a title, a search box and a list. Its owner loads, filters and draws the rows. */
export function TokenPickerSheet<Row>(props: TokenPickerSheetProps<Row>) {
  // The props are split in two steps, and whatever is left in `list` is spread into `PickerList`.
  // A new prop meant for the sheet must be taken out here, or it ends up there.
  const {visible, onCancel, title, onSearch, searchPauseMs = 150, searchPlaceholder, ...rest} = props
  const {aboveSearch, belowSearch, snapPoint = ModalLayouts.defaultHeightPercentText, ...list} = rest
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Turns the `visible` flag into calls on the sheet's ref. The sheet reports back through
  // `onDismiss`, which is passed straight to `onCancel`.
  const sheet = useControlledSheet(visible)
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[snapPoint]}
      onDismiss={onCancel}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg0'})}
    >
      <AutoLockView style={styles.body}>
        <View style={styles.header}>
          <BottomSheetHandlableView style={styles.handle}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            {aboveSearch}
          </BottomSheetHandlableView>
          <TokenSearchBox
            placeholder={searchPlaceholder ?? t('component.TokenSelector.searchPlaceHolder2')}
            quietMs={searchPauseMs}
            onSearch={onSearch}
          />
          {belowSearch}
        </View>
        <PickerList {...list} />
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

/**
 * Chooses between skeletons, rows, a failure and the empty text.
 */
function PickerList<Row>({rows, keyOf, renderRow, isLoading, onRetry, emptyText, listHeader}: PickerListProps<Row>) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  // Loading comes before everything else: rows, `listHeader` and a failure are all hidden
  // meanwhile. An owner that wants known rows to stay during a refresh must leave `isLoading` off.
  if (isLoading) {
    return (
      <View role="progressbar" aria-label={t('global.loading')} style={styles.rows}>
        {SKELETONS.map(index => (
          <LoadingItem key={index} />
        ))}
      </View>
    )
  }
  // With `onRetry` set, an empty list shows only the failure, since "No tokens" would be a claim
  // that nobody could check. `handled` lets a tap on a row count while the keyboard is up, instead
  // of only closing the keyboard; a drag closes it. A bottom inset of 34 makes the padding 24 + 34
  // = 58.
  return (
    <>
      {onRetry ? <LoadFailure onRetry={onRetry} /> : null}
      <BottomSheetFlatList<Row>
        data={rows}
        keyExtractor={keyOf}
        renderItem={({item}: {item: Row}) => renderRow(item)}
        ListHeaderComponent={listHeader}
        ListEmptyComponent={
          onRetry ? null : <NotFoundHolder text={emptyText ?? t('page.gasTopUp.No_Tokens')} style={styles.empty} />
        }
        initialNumToRender={20}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={Keyboard.dismiss}
        contentContainerStyle={[styles.rows, {paddingBottom: 24 + bottom}]}
      />
    </>
  )
}

/**
 * `rows` is shared by the skeletons and the list, so both have the same gaps and margins. It does
 * not grow to fill the sheet, which is why `empty` needs a fixed height to centre its text in. The
 * background falls back to `neutral-bg-1` where the theme has no `neutral-bg-0`.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1, overflow: 'hidden', backgroundColor: colors2024['neutral-bg-0'] ?? colors2024['neutral-bg-1']},
  header: {gap: 12, paddingHorizontal: 16, paddingBottom: 12},
  handle: {gap: 12, paddingBottom: 4},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  rows: {gap: 8, paddingHorizontal: 16},
  empty: {height: 400},
}))
