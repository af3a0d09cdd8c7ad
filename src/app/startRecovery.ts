import {keyringService} from '@/core/container'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {failedQueries} from '@/core/foundation/query/failedQueries'
import {queryClient} from '@/core/foundation/query/queryClient'
import {hasUntoldTrades, repeatTradeReports} from '@/core/trade/repeatTradeReports'
import {appState} from '@/platform/appState'

/** Failed reads mend only while a person can see them, and none is sent again with a login that has ended. */
export function startRecovery() {
  const isLocked = () => keyringService.isBooted() && !keyringService.isUnlocked()
  keyringService.on('lock', () => recovery.forget())
  eventBus.on(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, () => recovery.forget())
  recovery.addWaiter(failedQueries(queryClient))
  recovery.addWaiter({isWaiting: hasUntoldTrades, readAgain: repeatTradeReports})
  void repeatTradeReports()
  recovery.start(() => appState() === 'active' && !isLocked())
}
