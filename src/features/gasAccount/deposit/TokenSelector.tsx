/*
 * Lists the tokens with which an address can pay, and lets only those be pressed that cover the
 * cost. While the picker is visible a query reads the list, which `arrangeDepositTokens` splits
 * into three groups by cost and search text. The groups and their headings are then flattened into
 * one array of rows, where a string is a heading and an object is a token. A pick goes to the
 * parent, which also has to close the picker.
 */
import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {arrangeDepositTokens, covers} from '@/core/gasAccount/deposit/depositRules'
import {markTokens} from '@/core/portfolio/selector/selectorLists'
import {TokenChoiceRow} from '@/features/tokens/TokenChoiceRow'
import {TokenPickerSheet} from '@/features/tokens/TokenPickerSheet'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useTallSheetHeight} from '../parts/sheetHeights'

interface TokenSelectorProps {
  visible: boolean
  /** Dollars. */
  cost: number
  /** Who pays. */
  address: string
  onChange: (token: TokenItem) => void
  onClose: () => void
}

/** The tokens in which the service takes deposits. */
export function TokenSelector({visible, cost, address, onChange, onClose}: TokenSelectorProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [search, setSearch] = useState('')
  // A hidden picker fetches nothing. The address is part of the key, so each payer has a cache
  // entry of its own and does not get the tokens of another.
  const {data, isFetching, isError, refetch} = useQuery({
    queryKey: ['gas-account-tokens', address],
    queryFn: visible ? () => readTokens(address) : skipToken,
  })
  // There is no data before the first answer, hence the empty list. The search is applied here to
  // what was read, so typing sends no request.
  const {sufficient, insufficient, others, isAllInsufficient} = arrangeDepositTokens(data ?? [], cost, search)
  // The order here is the order on screen. A heading comes only with rows beneath it, and the
  // first one also drops out when all are insufficient, as the tip above the list says so then.
  // For example, 2 sufficient, 1 insufficient and 3 others give 2 + 1 + 1 + 1 + 3 = 8 rows. The
  // headings stay literal types because they complete a translation key.
  const rows = [
    ...sufficient,
    ...(insufficient.length && !isAllInsufficient ? (['followingTokenInSufficient'] as const) : []),
    ...insufficient,
    ...(others.length ? (['onlyDollars'] as const) : []),
    ...others,
  ]

  // A token's key joins id and chain, as the same id can occur on several chains. The `|| 0` turns
  // a value that is not a number into zero. A token that falls short gets no `onPress`, because
  // dimming alone would not stop a press.
  return (
    <TokenPickerSheet
      visible={visible}
      onCancel={onClose}
      snapPoint={useTallSheetHeight()}
      title={t('page.gasTopUp.Select-from-supported-tokens')}
      searchPlaceholder={t('component.TokenSelector.searchPlaceHolder2')}
      onSearch={setSearch}
      belowSearch={
        <>
          {isAllInsufficient && <Text style={styles.tip}>{t('page.gasAccount.depositPopup.inSufficientTip1')}</Text>}
          <ColumnTitles left={t('page.gasTopUp.Token')} right={t('page.gasTopUp.Balance')} />
        </>
      }
      isLoading={isFetching}
      onRetry={isError ? refetch : undefined}
      rows={rows}
      keyOf={row => (typeof row === 'string' ? row : row.id + row.chain)}
      renderRow={row =>
        typeof row === 'string' ? (
          <View style={styles.divider}>
            <Text style={styles.dividerText}>{t(`page.gasAccount.depositPopup.${row}`)}</Text>
          </View>
        ) : (
          <TokenChoiceRow
            token={row}
            detail={findChainByServerID(row.chain)?.name}
            value={formatUsdValue(row.amount * row.price || 0)}
            isDimmed={!covers(row, cost)}
            onPress={covers(row, cost) ? () => onChange(row) : undefined}
          />
        )
      }
    />
  )
}

/** Of the person's marks only the star shows here. */
async function readTokens(address: string) {
  // A failure is not caught here, so that the query turns to its error state and the list can
  // offer a retry.
  const tokens = await openapi.getGasAccountTokenList(address)
  // The fold mark is then set to false on copies, so a token that the person has folded is not
  // treated as folded in this list.
  const marked = markTokens(tokens, preferenceService.getUserTokenSettingsSync())
  return marked.map(token => ({...token, isManualFold: false}))
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  tip: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['red-default']},
  divider: {
    marginTop: 8,
    paddingTop: 12,
    paddingBottom: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors2024['neutral-line'],
  },
  dividerText: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['neutral-body']},
}))
