import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {PropsWithChildren, ReactNode} from 'react'
import {View} from 'react-native'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {RuleDrawer} from '@/features/actions/RuleDrawer'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** What all requests for a signature share: a body that scrolls, the footer, and the drawer that explains a finding. */
export function SignFrame({footer, children}: PropsWithChildren<{footer: ReactNode}>) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.wrapper}>
      <BottomSheetScrollView nestedScrollEnabled style={styles.approvalTx} contentContainerStyle={styles.content}>
        {children}
      </BottomSheetScrollView>
      {footer}
      <FindingDrawer />
    </View>
  )
}

function FindingDrawer() {
  const {currentTx, processRule, unProcessRule, closeRuleDrawer} = useApprovalSecurityEngine()
  const andClose = (change: (id: string) => void) => (id: string) => {
    change(id)
    closeRuleDrawer()
  }
  return (
    <RuleDrawer
      {...currentTx.ruleDrawer}
      onIgnore={andClose(processRule)}
      onUndo={andClose(unProcessRule)}
      onClose={closeRuleDrawer}
    />
  )
}

const getStyles = createGetStyles(colors => ({
  wrapper: {flex: 1, backgroundColor: colors['neutral-bg-4']},
  approvalTx: {flex: 1},
  content: {gap: 12, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 20},
}))
