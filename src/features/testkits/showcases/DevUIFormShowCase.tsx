/*
 * Shows the text input, the password input and the text area in their main variants, each beside
 * the property that causes it. The fields are the sample versions, which keep their own text, so
 * this screen holds no form state and typing in one field leaves the others alone. Icons are
 * passed as functions that receive the styles of the input and return what to draw.
 */
import {View} from 'react-native'
import {showAlert} from '@/platform/alerts'
import type {NextInputProps} from '@/ui/components/NextInput'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconScannerCC} from '@/ui/icons/addressIcons'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {makeProdBorder} from '@/ui/theme/styleMakers'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SampleInput, SamplePassword, SampleTextArea} from '../samples/sampleInputs'
import {Paragraph, Property, Showcase, Strong, Summary, Topic} from './Showcase'

const HINT = 'Must be at least 8 characters'
/**
 * The heading for the icon property, shared by the plain input and the text area.
 */
const ICON_TYPE = 'customIcon: ReactNode | (context) => ReactNode'

export function DevUIFormShowCase() {
  return (
    <Showcase title="Form">
      <Inputs />
      <Passwords />
      <TextAreas />
    </Showcase>
  )
}

function Inputs() {
  const checkMark = useCheckMark()
  // One element drawn under two properties. React keeps state by position, so the two fields hold
  // separate texts. No value is passed, so they start with the default sample text, and the
  // placeholder comes into view only once that is deleted.
  const failed = <SampleInput hasError fieldName="New password" inputProps={{placeholder: HINT}} />
  return (
    <Topic title="NextInput">
      <Summary>
        The basic input of the 2024 theme. It is built on the platform's text input, and also works in bottom sheets.
      </Summary>
      <SampleInput inputProps={{value: '', placeholder: HINT}} />
      <Property
        line="as: 'TextInput' | 'BottomSheetTextInput' "
        note="With 'BottomSheetTextInput' the field works inside a bottom sheet."
      />
      <Property line="fieldName: string" note="specify `fieldName` to show field name above input">
        {failed}
      </Property>
      <Property line="hasError: boolean" note="make input container has red border">
        {failed}
      </Property>
      <Property line="tipText: boolean" note="show tip text below input">
        <SampleInput fieldName="New password" tipText={HINT} />
        <Paragraph>use with `hasError` to show error tip</Paragraph>
        <SampleInput hasError fieldName="New password" tipText={HINT} />
      </Property>
      <Property line="clearable: boolean" note="make input clearable">
        <SampleInput clearable fieldName="New password" />
      </Property>
      <Property line={ICON_TYPE} note="Provide `customIcon` on Right">
        <SampleInput fieldName="New password" customIcon={checkMark} />
      </Property>
    </Topic>
  )
}

/**
 * The last two fields both ask for a visible password at the start. They differ in the custom
 * icon, so that its effect on visibility can be compared.
 */
function Passwords() {
  const checkMark = useCheckMark()
  return (
    <Topic title="NextInput.Password">
      <Property line="Default">
        <SamplePassword inputProps={{placeholder: HINT}} />
      </Property>
      <Property line="initialPasswordVisible: boolean" note="Show password by default">
        <SamplePassword initialPasswordVisible fieldName="New password" />
      </Property>
      <Property line="customIcon: boolean" note="Provide `customIcon` will make password invisible">
        <SamplePassword initialPasswordVisible fieldName="Confirm password" customIcon={checkMark} />
      </Property>
    </Topic>
  )
}

function TextAreas() {
  // Read here and not in the icon function below, because that function is called by the input and
  // must not call hooks itself.
  const {colors2024} = useTheme2024()
  // Both areas get this same object. The sample wrapper copies it before adding its own value and
  // handler, so they do not affect each other. It has no value, so each starts with the sample
  // phrase.
  const inputProps = {placeholder: 'Enter memonics'}
  return (
    <Topic title="NextInput.TextArea">
      <Property line="Default">
        <SampleTextArea inputProps={inputProps} />
      </Property>
      <Property line={ICON_TYPE}>
        <Paragraph>
          The icon sits at the lower right, in a wrapper whose position is <Strong>absolute</Strong>. Move it with top,
          right, bottom and left.
        </Paragraph>
        <SampleTextArea
          inputProps={inputProps}
          customIcon={({wrapperStyle, iconStyle}) => (
            <TouchableView
              aria-label="Scan"
              hitSlop={12}
              style={[wrapperStyle, makeProdBorder('yellow')]}
              onPress={() => void showAlert({title: 'Please implement Scan QR code!', confirm: 'OK'})}
            >
              <RcIconScannerCC {...iconStyle} color={colors2024['neutral-title-1']} />
            </TouchableView>
          )}
        />
      </Property>
    </Topic>
  )
}

/**
 * Returns a function and not an element, since the styles are known only to the input that calls
 * it. Whoever writes another such icon must put `wrapperStyle` on the outer view, which places it
 * within the field, and spread `iconStyle` on the icon. The colour is captured from the theme at
 * render, so a theme change produces a new function with the new colour.
 */
function useCheckMark(): NextInputProps['customIcon'] {
  const {colors2024} = useTheme2024()
  return ({wrapperStyle, iconStyle}) => (
    <View style={wrapperStyle}>
      <RcIconCheckCC {...iconStyle} color={colors2024['green-default']} />
    </View>
  )
}
