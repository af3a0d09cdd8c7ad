/*
 * Draws the bottom of the connection screen: a warning when something holds Connect back, the
 * account picker and the two buttons. It keeps no choice of its own; picks, ignoring and
 * connecting go up through callbacks, and the parent sends back a new heldBy and account. Refusing
 * is the exception, as it goes from here to the approval.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {USER_REJECTED, useApproval} from '@/core/signing/approval/useApproval'
import {useCancelButton} from '@/core/signing/approval/useCancelButton'
import type {HoldingLevel} from '@/core/signing/connect/whatHoldsConnect'
import {AccountSelector} from '@/features/accounts/AccountSelector'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getConnectStyles} from './connectStyles'
import {SecurityTip} from './SecurityTip'

const MoreChoicesIcon = glyphIcon('chevronDown', {size: 18})

interface ConnectFooterProps {
  /**
   * Null means nothing stands in the way, and only then can Connect be pressed. With 'forbidden'
   * the other button says close instead of cancel.
   */
  heldBy: HoldingLevel | null
  account: KeyringAccount | null
  onAccountChange: (account: KeyringAccount) => void
  onIgnoreAll: () => void
  onConnect: () => void
}

export function ConnectFooter({heldBy, account, onAccountChange, onIgnoreAll, onConnect}: ConnectFooterProps) {
  const {styles, colors2024} = useTheme2024({getStyle: getConnectStyles})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const [, , rejectApproval] = useApproval()
  // A plain refusal is passed in as USER_REJECTED, but what a press does is up to the hook. Its
  // hasChoices only adds the arrow to the button.
  const cancel = useCancelButton('CANCEL_CONNECT', () => rejectApproval(USER_REJECTED))
  return (
    <View style={[styles.footer, {paddingBottom: 20 + safeOffBottom}]}>
      {heldBy && <SecurityTip level={heldBy} onIgnoreAll={onIgnoreAll} />}
      <View style={styles.titleRow}>
        <Text style={styles.label}>{t('page.connect.connectWallet')}</Text>
        <AccountSelector value={account} style={styles.account} onChange={onAccountChange} />
      </View>
      <View style={styles.buttons}>
        <Button
          type="ghost"
          title={t(heldBy === 'forbidden' ? 'global.closeButton' : 'global.Cancel')}
          iconRight={cancel.hasChoices && <MoreChoicesIcon color={colors2024['brand-default']} />}
          containerStyle={styles.button}
          onPress={cancel.onPress}
        />
        <Button
          title={t('page.connect.connectBtn')}
          disabled={heldBy !== null}
          containerStyle={styles.button}
          onPress={onConnect}
        />
      </View>
    </View>
  )
}
