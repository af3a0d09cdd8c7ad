import {type ReactNode, useEffect} from 'react'
import {View} from 'react-native'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Card} from '../Card'
import {getActionsStyle} from '../getActionsStyle'
import {OriginInfo, type OriginInfoProps} from './OriginInfo'

interface ActionPanelProps extends OriginInfoProps {
  /** Shares the first card with the origin. */
  balanceChange?: ReactNode
  children: ReactNode
}

/** The cards of every request for a signature: who asks and what would move, then what is asked. */
export function ActionPanel({balanceChange, children, ...origin}: ActionPanelProps) {
  const {styles} = useThemeStyles(getActionsStyle)
  const {init} = useApprovalSecurityEngine()
  useEffect(() => init(), [init])
  return (
    <View style={styles.actionWrapper}>
      <Card>
        <OriginInfo {...origin} />
        {balanceChange}
      </Card>
      {children}
    </View>
  )
}
