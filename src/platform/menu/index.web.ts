export type {MenuEntry, MenuProps, SystemSymbol} from './MenuProps'
export {PageMenu as Menu} from './PageMenu'
