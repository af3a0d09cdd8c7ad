import {BigNumber} from 'bignumber.js'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {GasLevelList} from '@/features/gas/GasLevelList'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {TradeSheet} from './sheet/TradeSheet'

/** In the order of the rows. Each priced level is named one step faster than the gas market names it. */
const LABELS = new Map<string, 'instant' | 'fast' | 'normal' | 'doNotReserve'>([
  ['fast', 'instant'],
  ['normal', 'fast'],
  ['slow', 'normal'],
  ['custom', 'doNotReserve'],
])

interface Reserve {
  chain: ChainEnum | undefined
  /** The gas units that the transaction is taken to need. */
  limit?: number
  /** Of the chain's coin, in its smallest unit. Levels that cost more cannot be chosen. */
  rawHexBalance?: string
}

interface SendReserveGasPopupProps extends Reserve {
  visible: boolean
  gasList: readonly GasLevel[] | undefined
  /** The level that is highlighted when the sheet opens. */
  selectedItem?: string
  onGasChange: (level: GasLevel) => void
  /** Hears the highlighted level whichever way the sheet went, so also after `onGasChange`. */
  onClose: (level: GasLevel | null) => void
}

/** Asks how much of the coin Max should keep back for gas. */
export function SendReserveGasPopup(props: SendReserveGasPopupProps) {
  const {visible, gasList, selectedItem = 'normal', onGasChange, onClose, ...reserve} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  const [highlighted, setHighlighted] = useState(selectedItem)
  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    setWasVisible(visible)
    if (visible) setHighlighted(selectedItem)
  }

  const level = gasList?.find(gas => gas.level === highlighted) ?? null
  const title = t('component.ReserveGasPopup.title')
  return (
    <TradeSheet visible={visible} onClose={() => onClose(level)} height={500 + bottom} title={title}>
      {gasList && (
        <>
          <ReserveGasContent {...reserve} gasList={gasList} highlighted={highlighted} onHighlight={setHighlighted} />
          <Button
            title={t('global.Confirm')}
            onPress={() => level && onGasChange(level)}
            containerStyle={styles.confirm}
          />
        </>
      )}
    </TradeSheet>
  )
}

interface ReserveGasContentProps extends Reserve {
  gasList: readonly GasLevel[]
  highlighted: string
  onHighlight: (level: string) => void
}

function ReserveGasContent(props: ReserveGasContentProps) {
  const {gasList, limit = 1_000_000, rawHexBalance, highlighted, onHighlight} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const chain = useFindChain({enum: props.chain})

  function detailsOf({level, price}: GasLevel) {
    const reserve = new BigNumber(limit).times(price)
    const amount = formatTokenAmount(reserve.shiftedBy(-(chain?.nativeTokenDecimals ?? 18)), 6)
    const text = `≈ ${amount} ${chain?.nativeTokenSymbol ?? ''}`
    return {
      name: t(`component.ReserveGasPopup.${LABELS.get(level) ?? 'doNotReserve'}`),
      value: level !== 'custom' && <Text style={styles.reserve}>{text}</Text>,
      disabled: rawHexBalance !== undefined && reserve.gt(rawHexBalance),
    }
  }

  return (
    <GasLevelList
      look="reserve"
      gasList={[...LABELS.keys()].flatMap(name => gasList.filter(({level}) => level === name))}
      selectedLevel={highlighted}
      detailsOf={detailsOf}
      onSelect={({level}) => onHighlight(level)}
    />
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  reserve: {...roundedFont(13, '700', 17), color: colors2024['neutral-title-1']},
  confirm: {marginTop: 'auto'},
}))
