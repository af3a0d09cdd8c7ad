import {registerRootComponent} from 'expo'
import {Root} from './src/app/Root'
import {showPhoneFrame} from './src/platform/phoneFrame'

if (!showPhoneFrame()) registerRootComponent(Root)
