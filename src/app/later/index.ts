export {headerParts} from './headerParts'
export {Overlays} from './Overlays'
export {screens} from './screens'
export {MODAL_VIEWS} from './sheets'
