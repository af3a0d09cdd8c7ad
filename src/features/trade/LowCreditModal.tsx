/*
 * Shows a centred card about one token: who it is, then a heading, an explanation and one button.
 * Confirming does nothing more than close, since the button and the modal's own dismissal call the
 * same `onCancel`. The caller therefore cannot tell them apart and must not read consent into the
 * call. The token's address doubles as a link to the chain's explorer where there is one.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {Button} from '@/ui/components/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconWarningCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

const LinkIcon = glyphIcon('externalLink', {size: 14})

interface LowCreditModalProps {
  visible: boolean
  /**
   * Keep it set for as long as the modal should be on screen: clearing it removes the modal at
   * once, whatever `visible` says.
   */
  token?: TokenItem
  onCancel: () => void
}

/** Warns of a token to be received that the remote API does not trust. */
export function LowCreditModal({visible, token, onCancel}: LowCreditModalProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // This return must stay below the hooks, which have to run in the same order on every render,
  // with or without a token.
  if (!token) return null
  // The text is used twice, as the modal's label and as its heading, so both say the same.
  const title = t('page.swap.lowCreditModal.title')
  return (
    <CentredModal visible={visible} label={title} onCancel={onCancel} overlayStyle={styles.overlay}>
      <View style={styles.card}>
        <TokenIdentity token={token} />
        <View style={styles.heading}>
          <View>
            <RcIconWarningCC width={18} height={18} color={colors2024['orange-default']} />
          </View>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        </View>
        <Text style={styles.description}>{t('page.swap.lowCreditModal.desc')}</Text>
        <Button title={t('global.confirm')} onPress={onCancel} containerStyle={styles.button} />
      </View>
    </CentredModal>
  )
}

/**
 * As a component of its own it can call the chain hook with a token that is sure to exist. In the
 * modal that hook would have to run before the check for a missing token.
 */
function TokenIdentity({token}: {token: TokenItem}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const chain = useFindChain({serverId: token.chain})
  // It is undefined when the chain is not found or has no `scanLink`. The same value decides
  // whether the link icon is drawn, so the icon appears only where a press leads somewhere.
  const openExplorer = chain?.scanLink ? () => openTxExternalUrl({chain, address: token.id}) : undefined
  return (
    <View style={styles.identity}>
      <AssetAvatar logo={token.logo_url} chain={token.chain} size={40} chainSize={20} chainIconPosition="tr" />
      <Text numberOfLines={1} style={styles.symbol}>
        {getTokenSymbol(token)}
      </Text>
      <TouchableView onPress={openExplorer} hitSlop={13} style={styles.link}>
        <Text style={styles.address}>{ellipsisAddress(token.id)}</Text>
        {openExplorer && <LinkIcon color={colors2024['neutral-foot']} />}
      </TouchableView>
    </View>
  )
}

/**
 * A long symbol is held to the width of the card and cut to one line. The title may shrink, so it
 * wraps beside the warning icon instead of pushing it out of the row.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  overlay: {backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  card: {alignSelf: 'stretch', gap: 8, padding: 20, borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  identity: {alignItems: 'center', gap: 6, paddingTop: 4, paddingBottom: 16},
  symbol: {...roundedFont(20, '700', 24), maxWidth: '100%', color: colors2024['neutral-title-1']},
  link: {flexDirection: 'row', alignItems: 'center', gap: 4},
  address: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  title: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  description: {...roundedFont(14, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  button: {marginTop: 16},
}))
