export {PagePull as PullToRefresh} from './PagePull'
