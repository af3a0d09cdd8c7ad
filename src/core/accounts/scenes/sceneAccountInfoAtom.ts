import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {AccountSwitcherInfos, type SceneTable} from './sceneAccounts'

export const sceneAccountInfoAtom = atomByMMKV<SceneTable>('@SceneAccounts', AccountSwitcherInfos)
