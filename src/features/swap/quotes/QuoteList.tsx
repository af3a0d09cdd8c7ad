/*
 * Shows the quotes for the form's current swap question in a sheet and hands the one that is
 * chosen back to the form. Quotes, question and loading state all come from the form, while the
 * sort choice lives in the swap settings, which the sheet changes and the list reads. The list
 * puts usable quotes first, then placeholders for exchanges still awaited, and last either a note
 * about wrapping or the quotes that are not usable.
 */
import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {partition} from '@/core/foundation/lists'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {SwapForm} from '@/core/swap/form/useTokenPair'
import {isUsable, sortForList} from '@/core/swap/quotes/rankQuotes'
import type {SwapQuestion, SwapQuoteEntry} from '@/core/swap/quotes/SwapQuoteEntry'
import {useSwapSettings, useSwapViewDexIdList} from '@/core/swap/useSwapSettings'
import {DEX_ENUM} from '@/core/trade/dexes'
import {QuoteLoading} from '@/features/trade/QuoteLoading'
import {QuoteSheet} from '@/features/trade/QuoteSheet'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DexQuoteItem} from './DexQuoteItem'

const RcIconSwapHiddenArrow = glyphIcon('chevronDown', {size: 14})

interface QuoteListProps {
  form: SwapForm
  visible: boolean
  onClose: () => void
}

/** The quotes of all aggregators, from which the person can choose another than the best. */
export function QuoteList({form, visible, onClose}: QuoteListProps) {
  const {sortIncludeGasFee, setSwapSortIncludeGasFee} = useSwapSettings()

  // The form gets its new provider before the sheet is told to close.
  function choose(entry: SwapQuoteEntry) {
    form.setActiveProvider(entry)
    onClose()
  }

  // Without a question the sheet stays empty, so the list below can count on having one.
  return (
    <QuoteSheet
      {...{visible, onClose, sortIncludeGasFee}}
      loading={form.quoteLoading}
      onRefresh={form.refresh.again}
      onSortChange={setSwapSortIncludeGasFee}
    >
      {form.question && <Quotes form={form} question={form.question} onChoose={choose} />}
    </QuoteSheet>
  )
}

interface QuotesProps {
  form: SwapForm
  question: SwapQuestion
  onChoose: (entry: SwapQuoteEntry) => void
}

function Quotes({form: {quoteList, quoteLoading, isWrapToken}, question, onChoose}: QuotesProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const visibleDexes = useSwapViewDexIdList()
  // One object for sorting and for the rows, so that both judge by the same question and gas
  // setting.
  const order = {...question, sortIncludeGasFee: useSwapSettings().sortIncludeGasFee}
  const sorted = sortForList(quoteList, order)
  const [usable, unavailable] = partition(sorted, isUsable)
  // A wrap has a single giver, so waiting for the visible exchanges would leave placeholders that
  // nothing fills.
  const asked = isWrapToken ? [DEX_ENUM.WRAPTOKEN] : visibleDexes
  // With A, B and C asked and only B in the list, A and C get a placeholder. Once loading ends
  // there are none, even for those that gave no answer.
  const awaited = quoteLoading ? asked.filter(id => !quoteList.some(({name}) => name === id)) : []
  // The best is the first of the whole sorted list, not of the usable part, so every row is
  // measured against the same entry.
  const rowOf = (entry: SwapQuoteEntry) => (
    <DexQuoteItem key={entry.name} best={sorted[0] ?? entry} chain={question.chain} {...{entry, order, onChoose}} />
  )

  return (
    <>
      {usable.map(rowOf)}
      {awaited.map(id => (
        <QuoteLoading key={id} />
      ))}
      {isWrapToken ? (
        <Text style={styles.note}>{t('page.swap.directlySwap', {symbol: getTokenSymbol(question.payToken)})}</Text>
      ) : (
        <Unavailable isAll={unavailable.length === visibleDexes.length} rows={unavailable.map(rowOf)} />
      )}
    </>
  )
}

/** Folded away, unless there is nothing else. */
function Unavailable({isAll, rows}: {isAll: boolean; rows: ReactNode[]}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The hooks stand above the early return, because React needs them in the same order on each
  // render.
  const [isOpen, setIsOpen] = useState(false)
  // With 5 visible exchanges and 5 unavailable quotes the rows show at once; with 3 of 5 they wait
  // behind a toggle that counts 3. An empty list renders nothing, not a toggle for 0 rows.
  if (isAll || !rows.length) return rows
  return (
    <>
      <TouchableView aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.toggle}>
        <Text style={styles.note}>{t('page.swap.hidden-no-quote-rates', {count: rows.length})}</Text>
        <RcIconSwapHiddenArrow color={colors2024['neutral-foot']} style={isOpen && styles.turned} />
      </TouchableView>
      {isOpen && rows}
    </>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  note: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['neutral-body']},
  toggle: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 44},
  turned: {transform: [{rotate: '180deg'}]},
}))
