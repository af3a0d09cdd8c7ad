import {skipToken, useQuery} from '@tanstack/react-query'
import type {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {formatAmount} from '@/core/foundation/format/amounts'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {symbolText} from '@/core/history/detail/parts'
import {type Grant, readGrant, revokeGrant} from '@/core/revoke/grants'
import type {Translate} from '@/i18n'
import {Button} from '@/ui/components/Button'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useReturnHome} from '../../useReturnHome'
import {getDetailStyles} from '../detailStyles'
import {BriefTip} from './BriefTip'

/** Whole tokens. From here on what is left of an allowance reads "unlimited". */
const UNLIMITED_ALLOWANCE = 1e9

/** What is left of an approval on the chain now, and a way to end it. */
export function RevokeCard({grant, account}: {grant: Grant | undefined; account: Account | undefined}) {
  const {t} = useTranslation()
  const {styles: detail} = useTheme2024({getStyle: getDetailStyles})
  const {styles} = useTheme2024({getStyle})
  const {data, isLoading, isError, refetch} = useQuery({
    queryKey: ['grant', account?.address, grant],
    queryFn: grant && account ? () => readGrant(grant, account) : skipToken,
  })
  const returnHome = useReturnHome()
  const revoke = useAction(
    () => grant && account && revokeGrant(grant, account).catch(ignoreUserRejection).finally(returnHome),
  )
  const canRevoke = data?.gt(0) ?? false
  const unreadable = t('page.transactions.detail.allowanceUnreadable')
  const whyUnknown = account ? unreadable : t('page.signTx.canOnlyUseImportedAddress')

  return (
    <View style={[detail.card, styles.card]}>
      <View testID="fact-totalApprovedAmount" style={detail.row}>
        <Text style={[detail.label, styles.label]}>{t('page.transactions.detail.totalApprovedAmount')}</Text>
        {isLoading ? (
          <CustomSkeleton style={styles.placeholder} />
        ) : (
          <Text style={detail.value}>{grant && data ? amountText(grant, data, t) : t('global.Unknown')}</Text>
        )}
      </View>
      {isError ? (
        <LoadFailure message={unreadable} onRetry={refetch} style={styles.failure} />
      ) : (
        <BriefTip
          content={canRevoke || isLoading ? undefined : data ? t('page.transactions.detail.NoApproveNeed') : whyUnknown}
          style={styles.action}
        >
          <Button
            type="ghost"
            title={t('page.transactions.detail.Revoke')}
            loading={isLoading || revoke.isBusy}
            disabled={!canRevoke}
            onPress={() => revoke.run()}
            buttonStyle={styles.button}
          />
        </BriefTip>
      )}
    </View>
  )
}

function amountText(grant: Grant, left: BigNumber, t: Translate): string {
  if (grant.type !== 'token') return left.toFixed()
  return `${left.gte(UNLIMITED_ALLOWANCE) ? t('global.unlimited') : formatAmount(left)} ${symbolText(grant.token)}`
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {paddingTop: 4, paddingBottom: 16},
  label: {flexShrink: 1},
  placeholder: {width: 80, height: 16, alignSelf: 'center', backgroundColor: colors2024['neutral-bg-4']},
  failure: {paddingTop: 4, paddingBottom: 0},
  action: {marginTop: 4, marginHorizontal: 16},
  button: {borderWidth: 0, backgroundColor: colors2024['brand-light-1']},
}))
