export type {MenuEntry, MenuProps, SystemSymbol} from './MenuProps'
export {SystemMenu as Menu} from './SystemMenu'
