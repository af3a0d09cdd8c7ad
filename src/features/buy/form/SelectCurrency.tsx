/*
 * Lets the person pick the currency to pay in. The list comes from a query, and the chosen code
 * belongs to the parent: it arrives as value and leaves through onSelect. Only the sheet's
 * visibility and the search keyword are kept here. A press on the pill opens the sheet, typing
 * there narrows the rows, and a press on a row reports its code and closes the sheet.
 */
import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {openapi} from '@/core/foundation/api/openapi'
import {RcIconSwapBottomArrow} from '@/features/tokens/swapIcons'
import {TokenPickerSheet} from '@/features/tokens/TokenPickerSheet'
import {Picture} from '@/platform/picture'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {anyContains} from './anyContains'

/** Shows the currency that is paid in, and opens the list of all. */
export function SelectCurrency({value, onSelect}: {value: string; onSelect: (code: string) => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [visible, setVisible] = useState(false)
  // Filters the fetched rows on this side, without a new request. Id and name are both searched,
  // so "usd" finds the row whose id is "USD".
  const [keyword, setKeyword] = useState('')
  const currencies = useQuery({queryKey: ['buyCurrencies'], queryFn: () => openapi.getBuyCurrencyList()})
  // Empty until the query has data, so the sheet can be opened before then and shows its loading
  // state or, after an error, gets a retry handler.
  const list = currencies.data ?? []
  // Undefined while the list is absent or lacks the chosen code. The pill then shows the code
  // alone, without a flag.
  const flag = list.find(({id}) => id === value)?.image_url
  const title = t('page.buy.currencyBottomSheet.title')

  // The amount input of the same form may still have the keyboard up, which would share the screen
  // with the sheet.
  function open() {
    Keyboard.dismiss()
    setVisible(true)
  }

  function choose(code: string) {
    onSelect(code)
    setVisible(false)
  }

  return (
    <>
      <TouchableView aria-label={`${title}: ${value}`} hitSlop={4} onPress={open} style={styles.pill}>
        {flag ? <Picture source={{uri: flag}} style={styles.smallFlag} /> : null}
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.code}>
          {value}
        </Text>
        <RcIconSwapBottomArrow />
      </TouchableView>
      <TokenPickerSheet
        visible={visible}
        onCancel={() => setVisible(false)}
        title={title}
        searchPlaceholder={t('page.buy.currencyBottomSheet.searchPlaceholder')}
        emptyText={t('page.buy.currencyBottomSheet.NoFound')}
        onSearch={setKeyword}
        isLoading={currencies.isLoading}
        onRetry={currencies.isError ? currencies.refetch : undefined}
        rows={list.filter(({id, name}) => anyContains([id, name], keyword))}
        keyOf={({id}) => id}
        renderRow={({id, name, image_url}) => (
          <TouchableView aria-label={`${id}, ${name}`} onPress={() => choose(id)} style={styles.row}>
            <Picture source={{uri: image_url}} style={styles.flag} />
            <Text style={styles.code}>{id}</Text>
          </TouchableView>
        )}
      />
    </>
  )
}

/**
 * The pill is 36 high and its hitSlop adds 4 on each side, which makes a touch height of 44.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  pill: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-line'],
  },
  smallFlag: {width: 22, height: 22, borderRadius: 11},
  code: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  row: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  flag: {width: 32, height: 32, borderRadius: 16},
}))
