import {useEffect, useEffectEvent} from 'react'
import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {DepositReport} from '@/core/foundation/api/records/gasAccount'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {reportError} from '@/platform/crashReports'
import {getActiveLogin, useActiveLogin} from '../gasAccountSig'
import {useRefreshGasAccount} from '../useRefreshGasAccount'
import {recoverBegunDeposit} from './recoverBegunDeposit'

/** Tells the service of the logged-in account's deposits that it has not taken yet. True if it took any. */
export const reportDeposits = oneAtATime(async () => {
  const login = getActiveLogin()
  if (!login) return false
  const reports = gasAccountService.getUnreportedDeposits(login.accountId)
  const taken = await Promise.all(reports.map(report => send(report, login.sig)))
  return taken.includes(true)
})

async function send(report: DepositReport, sig: string): Promise<boolean> {
  try {
    await openapi.rechargeGasAccount({sig, ...report})
  } catch (error) {
    reportError(error)
    return false
  }
  gasAccountService.removeUnreportedDeposit(report)
  return true
}

/** Gives the function that reports the deposits and then shows them. It never rejects. */
export function useReportDeposits() {
  const refresh = useRefreshGasAccount()
  return async () => {
    if (await reportDeposits()) await refresh()
  }
}

/** For the root of the app: a report that failed is repeated at each start and each login. */
export function useRepeatDepositReports() {
  const loginKey = useActiveLogin()?.key
  const report = useEffectEvent(useReportDeposits())
  useEffect(() => void recoverBegunDeposit().then(report, reportError), [])
  useEffect(() => {
    if (loginKey) void report()
  }, [loginKey])
}
