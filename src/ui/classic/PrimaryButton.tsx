import {StyleSheet} from 'react-native'
import {Button, type ButtonProps} from './Button'

/** A pill over the whole width. Its own sizes win over those of the caller. */
export function PrimaryButton({containerStyle, buttonStyle, titleStyle, ...props}: ButtonProps) {
  return (
    <Button
      {...props}
      type="primary"
      containerStyle={[containerStyle, styles.container]}
      buttonStyle={[buttonStyle, styles.button]}
      titleStyle={[titleStyle, styles.title]}
    />
  )
}

const styles = StyleSheet.create({
  container: {width: '100%', borderRadius: 26},
  button: {height: 52},
  title: {fontSize: 15, fontWeight: '600'},
})
