/** Values that lead somewhere: to the chain's block explorer, or to what is known about a spender. */

import {View} from 'react-native'
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import type {Fact, Party} from '@/core/history/detail/Detail'
import {ViewMore} from '@/features/actions/ViewMore'
import {t} from '@/i18n'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {getDetailStyles} from '../detailStyles'

const OutsideArrow = glyphIcon('arrowUpRight', {size: 14, strokeWidth: 3})
const Chevron = glyphIcon('chevronRight', {size: 14, strokeWidth: 3})

interface OnChain {
  chain: Chain | undefined
}

export function HashLink({hash, chain}: {hash: string} & OnChain) {
  const {styles, colors2024} = useTheme2024({getStyle: getDetailStyles})
  const open = useExplorer({chain, txHash: hash})
  const canOpen = Boolean(chain?.scanLink)
  return (
    <TouchableView hitSlop={12} onPress={canOpen ? open : undefined} style={styles.line}>
      <Text style={styles.value}>{ellipsisAddress(hash)}</Text>
      {canOpen && <OutsideArrow color={colors2024['neutral-foot']} style={styles.icon} />}
    </TouchableView>
  )
}

export function ContractLink({party, chain}: {party: Party} & OnChain) {
  const {styles} = useTheme2024({getStyle: getDetailStyles})
  const open = useExplorer({chain, address: party.address})
  return (
    <TouchableView hitSlop={12} onPress={party.address ? open : undefined} style={styles.block}>
      <PartyBlock party={party} Icon={party.address ? OutsideArrow : undefined} />
    </TouchableView>
  )
}

export function SpenderLink({spender, chain}: {spender: Extract<Fact, {type: 'spender'}>} & OnChain) {
  if (!chain) return <PartyBlock party={spender} />
  const {popup, facts, address, isRevoke} = spender
  return (
    <ViewMore type={popup} data={{...facts, spender: address, chain, isRevoke}}>
      <PartyBlock party={spender} Icon={Chevron} />
    </ViewMore>
  )
}

/** Without a name the address takes the first line. */
function PartyBlock({party: {name, logo, address}, Icon}: {party: Party; Icon?: IconComponent}) {
  const {styles, colors2024} = useTheme2024({getStyle: getDetailStyles})
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        {name ? <AssetAvatar logo={logo} size={16} /> : null}
        <Text numberOfLines={1} style={styles.value}>
          {name ? isolateDirection(name) : ellipsisAddress(address)}
        </Text>
        {Icon && <Icon color={colors2024['neutral-foot']} style={styles.icon} />}
      </View>
      {name ? <Text style={styles.small}>{ellipsisAddress(address)}</Text> : null}
    </View>
  )
}

function useExplorer(page: Parameters<typeof openTxExternalUrl>[0]) {
  const {run} = useAction(async () => {
    const {canOpen, openPromise} = openTxExternalUrl(page)
    if (!canOpen) throw new Error(t('page.transactions.detail.unknownChain'))
    await openPromise
  })
  return () => void run()
}
