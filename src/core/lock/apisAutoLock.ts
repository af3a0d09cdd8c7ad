/*
 * Builds the app's auto-lock timer on the shared preferenceService and exports its members as
 * plain functions.
 */
import {preferenceService} from '@/core/container'
import {makeApisAutoLock} from './autoLock/makeApisAutoLock'

export const {
  autoLockEvent,
  getAutoLockTime,
  getPersistedAutoLockTimes,
  saveAutoLockTime,
  refreshAutolockTimeout,
  uiRefreshTimeout,
  timeOutIfOverdue,
  handleLock,
  handleUnlock,
} = makeApisAutoLock({preferenceService})
