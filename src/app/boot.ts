/** Loaded once, after the files and before any screen. Each import relies on those above it. */
// Components ask react-i18next for texts, which knows them only after this.
import '@/i18n'
import '@/core/database/startAppDataSource'
import '@/core/container'
import {initSentry} from '@/core/foundation/reports/crashReports'
import {connectAutoLock} from '@/core/lock/autoLock/connectAutoLock'
import {reportError} from '@/platform/crashReports'
import {keepRunningAfterErrors} from '@/platform/uncaughtErrors'
import {startRecovery} from './startRecovery'

keepRunningAfterErrors(reportError)
initSentry()
startRecovery()
// Not by a component: an error can take all screens away, and the wallet must lock then too.
connectAutoLock()

export {App} from './App'
