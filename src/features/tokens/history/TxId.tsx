/*
 * Shows a shortened transaction hash in small type. The scanLink of the chain decides between
 * plain text and an underlined text that can be pressed. A press hands on the full id, since the
 * shortened one could not be looked up.
 */
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import {getChain} from '@/core/foundation/chains/findChain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** A short transaction hash. It leads to the block explorer, if the chain has one. */
export function TxId({chain, id}: {chain: string; id: string}) {
  const {styles} = useThemeStyles(getStyles)
  // A chain that getChain does not find ends here too, as the optional chaining then gives
  // undefined.
  if (!getChain(chain)?.scanLink) return <Text style={styles.hash}>{ellipsisAddress(id)}</Text>
  return (
    <TouchableView hitSlop={14} onPress={() => openTxExternalUrl({chain, txHash: id})}>
      <Text style={[styles.hash, styles.link]}>{ellipsisAddress(id)}</Text>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  hash: {...roundedFont(12, '400', 16), color: colors['neutral-foot']},
  link: {textDecorationLine: 'underline'},
}))
