import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {isSameAddress} from '@/core/foundation/format/address'
import {RcIconTagNotYou, RcIconTagYou} from '@/ui/icons/addressIcons'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {NameAndAddress} from './NameAndAddress'

interface SafeOwnerNameProps {
  address: string
  hideCopy?: boolean
  /** An owner that the wallet does not hold is greyed, and has a tag of its own. */
  marksOthers?: boolean
}

/** An owner of a Safe, with a tag when it is one of the wallet's addresses. */
export function SafeOwnerName({address, hideCopy, marksOthers = false}: SafeOwnerNameProps) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const {accounts} = useAccounts({disableAutoFetch: true})
  const isYou = accounts.some(account => isSameAddress(account.address, address))
  const grey = marksOthers && !isYou ? {color: colors['neutral-body']} : undefined
  const Tag = isYou ? RcIconTagYou : RcIconTagNotYou
  return (
    <View style={styles.line}>
      <NameAndAddress
        address={address.toLowerCase()}
        hideCopy={hideCopy}
        style={styles.name}
        nameStyle={grey}
        addressStyle={grey}
      />
      {(isYou || marksOthers) && (
        <View
          accessible
          role="img"
          aria-label={t(isYou ? 'page.safeQueue.ownerIsYou' : 'page.safeQueue.ownerIsNotYou')}
        >
          <Tag width={16} height={16} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 12},
  name: {flexShrink: 1},
})
