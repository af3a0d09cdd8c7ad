import {registerRootComponent} from 'expo'
import {Root} from './src/app/Root'
import {loadFiles} from './src/platform/files'
import {showPhoneFrame} from './src/platform/phoneFrame'

if (!showPhoneFrame()) {
  // They arrive while React gets ready. `Root` awaits them, and shows why if they cannot be read.
  void loadFiles()
  registerRootComponent(Root)
}
