import {useTranslation} from 'react-i18next'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {ChainBalances} from '@/core/foundation/chains/sortChains'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {ChainItem} from './ChainItem'
import {ChainRows, type ListLook} from './ChainRows'
import type {TokenChips} from './tokenChips'

interface MixedFlatChainListProps
  extends Pick<ChainSelectorProps, 'value' | 'onChange' | 'supportChains' | 'disabledTips'> {
  look: ListLook
  matteredList?: readonly Chain[]
  unmatteredList: readonly Chain[]
  balances?: ChainBalances
  chips?: TokenChips
}

/** The chains that matter to the person, and below them the rest. */
export function MixedFlatChainList(props: MixedFlatChainListProps) {
  const {t} = useTranslation()
  const {look, matteredList = [], unmatteredList, balances, chips} = props
  const {value, onChange, supportChains, disabledTips = t('component.TokenSelector.notSupported')} = props

  function disabledTipOf(chain: Chain) {
    if (!supportChains || supportChains.includes(chain.enum)) return undefined
    return typeof disabledTips === 'function' ? disabledTips({chain}) : disabledTips
  }

  return (
    <ChainRows
      look={look}
      sections={[matteredList, unmatteredList]}
      keyOf={chain => chain.enum}
      isSelected={chain => chain.enum === value}
      drawRow={(chain, row) => (
        <ChainItem
          {...row}
          data={chain}
          usdValue={balances?.[chain.serverId]?.usd_value}
          tokens={chips?.get(chain.serverId)}
          disabledTip={disabledTipOf(chain)}
          onPress={() => onChange(chain.enum)}
        />
      )}
    />
  )
}
