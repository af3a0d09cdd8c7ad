/*
 * Runs one wallet through three states, whole, partly restored and failed, and checks the returned
 * answer and the alerts. The steps share the unlocked wallet and the list of titles, so their
 * order matters.
 */
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {isUnlocked, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {t} from '@/i18n'
import {pretendAlertAnswer} from '@/platform/alerts'
import {reportVaultProblem} from './reportVaultProblem'

it('locks a wallet that did not open, and tells what is missing in one that opened in part', async () => {
  const titles: string[] = []
  // `push` returns the new length, which is at least 1, so each alert is recorded and answered
  // with true.
  pretendAlertAnswer(({title}) => Boolean(titles.push(title)))
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  expect([await reportVaultProblem(t), titles]).toEqual([true, []])

  // Holds for a single call, so the next step starts without it.
  vi.spyOn(keyringService, 'getUnrestoredKeyrings').mockReturnValueOnce([{type: 'HD Key Tree', error: new Error()}])
  expect([await reportVaultProblem(t), isUnlocked()]).toEqual([true, true])
  vi.spyOn(keyringService, 'getVaultError').mockReturnValueOnce(new Error())
  expect([await reportVaultProblem(t), isUnlocked()]).toEqual([false, false])
  expect(titles).toEqual([t('page.unlock.vault.partialTitle'), t('page.unlock.vault.closedTitle')])
})
