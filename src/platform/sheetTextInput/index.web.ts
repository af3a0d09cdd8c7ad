/** The sheet's own input asks the system which input has the focus; a browser cannot say, and the input fails. */
export {TextInput as SheetTextInput} from 'react-native'
