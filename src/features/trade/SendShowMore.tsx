import {View} from 'react-native'
import {type GasLineHost, useDirectSignGas} from '@/core/trade/useDirectSignGas'
import {DirectSignGasInfo} from './panel/DirectSignGasInfo'
import {type Fold, FoldHeader} from './panel/FoldHeader'

/** The panel of the send form. It holds only the gas line, which stands above the folded header when it needs a look. */
export function SendShowMore({open, setOpen, ...host}: Fold & GasLineHost) {
  const {needsAttention} = useDirectSignGas(host)
  if (!host.supportDirectSign) return null
  return (
    <View>
      {!open && needsAttention && <DirectSignGasInfo {...host} />}
      <FoldHeader open={open} setOpen={setOpen} />
      {open && <DirectSignGasInfo {...host} />}
    </View>
  )
}
