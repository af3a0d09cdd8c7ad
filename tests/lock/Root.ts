import {screens} from '@/app/screens'

const loadBench = () => import('./LockBench').then(it => it.LockBench)

/** The app, with a bench in place of the screens that lead to what belongs to the lock. */
Object.assign(screens, {GetStartedScreen2024: loadBench, Home: loadBench, Settings: loadBench})

export {Root} from '@/app/Root'
