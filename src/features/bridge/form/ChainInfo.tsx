import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {ChainSelector} from '@/features/chains/ChainSelector'

interface ChainInfoProps {
  type: 'from' | 'to'
  chainEnum: ChainEnum | undefined
  account: Account | null
  onChange: (chain: ChainEnum) => void
}

/** The chain of one side. It offers every chain: for those that the wallet cannot bridge, the form names dapps. */
export function ChainInfo({type, chainEnum, account, onChange}: ChainInfoProps) {
  const {t} = useTranslation()
  return (
    <ChainSelector
      value={chainEnum}
      onChange={onChange}
      account={account}
      titleText={t(type === 'from' ? 'page.bridge.bridgeFrom' : 'page.bridge.bridgeTo')}
      placeholder={t('page.bridge.Select')}
      hideTestnetTab
      isShowRPCStatus
      isSmall
    />
  )
}
