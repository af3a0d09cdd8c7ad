import {firstScreens} from '@/app/firstScreens'
import {LockBench} from './LockBench'

const bench = () => LockBench

/** The app, with a bench in place of the screens that lead to what belongs to the lock. */
Object.assign(firstScreens, {GetStartedScreen2024: bench, Home: bench, Settings: bench})

export {Root} from '@/app/Root'
