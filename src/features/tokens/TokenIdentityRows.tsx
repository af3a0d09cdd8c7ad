/*
 * Renders the name, the chain and, where there is one, the contract of a token as rows without a
 * container of their own. The chain is looked up by its server id, and the result feeds both the
 * chain's name and the link to its explorer. The rows still render when the chain is not found.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {InfoRow} from './DetailSection'

const JumpIcon = glyphIcon('externalLink', {size: 14})
/**
 * Tells a contract from a coin by the shape of the id: an id such as 'eth' does not match, so the
 * contract row is left out.
 */
const CONTRACT_ID = /^0x.{40}/

/** The rows of a `DetailCard` that name a token, its chain and its contract. A chain's own coin has no contract. */
export function TokenIdentityRows({id, chain: serverId, name}: Pick<TokenItem, 'id' | 'chain' | 'name'>) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // May be undefined, hence the optional reads below: the chain row then has no value, and the
  // explorer button is absent.
  const chain = useFindChain({serverId})
  // Hidden from screen readers because the chain's name stands beside it as text.
  const logo = (
    <View aria-hidden>
      <ChainIconImage chainServerId={serverId} size={16} isShowRPCStatus />
    </View>
  )
  // The name is shortened before its direction is isolated, so the limit of 25 applies to the name
  // itself. The explorer gets the full id, while the row and the label show the shortened one.
  return (
    <>
      <InfoRow
        label={t('page.tokenDetail.TokenName')}
        value={isolateDirection(ellipsisOverflowedText(name ?? '', 25))}
      />
      <InfoRow label={t('page.sendToken.Chain')} beforeValue={logo} value={chain?.name} />
      {CONTRACT_ID.test(id) && (
        <InfoRow label={t('page.sendToken.ContractAddress')} value={ellipsisAddress(id)}>
          {chain?.scanLink ? (
            <TouchableView
              aria-label={t('page.dashboard.tokenDetail.viewInExplorer', {address: ellipsisAddress(id)})}
              hitSlop={15}
              onPress={() => openTxExternalUrl({chain, address: id})}
            >
              <JumpIcon color={colors2024['neutral-foot']} />
            </TouchableView>
          ) : null}
        </InfoRow>
      )}
    </>
  )
}
