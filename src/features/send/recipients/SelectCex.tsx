/*
 * Shows the supported exchanges as rows in a bottom sheet and reports the pressed one through
 * `onSelect`. The list and its loading state come from `useCexSupportList`; a failed load offers a
 * retry with that hook's `refetch`.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator} from 'react-native'
import type {Cex} from '@/core/foundation/api/records/addresses'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {useCexSupportList} from '@/core/recipients/exchanges'
import {ListItem} from '@/ui/components/ListItem'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/** Asks which exchange an address belongs to. The caller removes the sheet. */
export function SelectCex({onSelect}: SheetProps['SELECT_CEX']) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {list, status, refetch} = useCexSupportList()
  // The title stands outside the scroll view, so it stays in place while the rows move. The rows
  // do not depend on `status`: whatever `list` holds is drawn, even below the spinner or the
  // failure notice. `list` must therefore be an array in each state. `onSelect` gets the whole
  // exchange record, not just its id.
  return (
    <>
      <BottomSheetHandlableView>
        <Text role="heading" style={styles.title}>
          {t('component.selectCexModal.title')}
        </Text>
      </BottomSheetHandlableView>
      <BottomSheetScrollView contentContainerStyle={styles.list}>
        {status === 'pending' && (
          <ActivityIndicator aria-label={t('global.loading')} color={colors2024['neutral-body']} />
        )}
        {status === 'error' && <LoadFailure onRetry={refetch} />}
        {list.map(exchange => (
          <CexItem key={exchange.id} {...exchange} onPress={() => onSelect(exchange)} />
        ))}
      </BottomSheetScrollView>
    </>
  )
}

/**
 * Takes the fields of the record as props, because the caller spreads it. The arrow is turned off,
 * as a press chooses the row and opens nothing further.
 */
function CexItem({name, logo_url, onPress}: Cex & {onPress: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const logo = <AssetAvatar logo={logo_url} size={46} logoStyle={styles.logo} />
  return <ListItem disableArrow title={name} Icon={logo} onPress={onPress} style={styles.row} />
}

/**
 * The large bottom padding of 120 lets the last row scroll well up from the lower edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {...roundedFont(20, '700', 24), paddingBottom: 20, textAlign: 'center', color: colors2024['neutral-title-1']},
  list: {gap: 8, paddingHorizontal: 20, paddingBottom: 120},
  row: {
    padding: 16,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  logo: {borderRadius: 12, backgroundColor: 'transparent'},
}))
