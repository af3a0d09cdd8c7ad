import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {osName} from '@/platform/os'
import {BlurView} from './BlurView'

interface BlurShadowViewProps {
  isLight: boolean
  blurAmount?: number
  borderRadius?: number
  children: ReactNode
}

/** Frosted glass with a soft shadow behind a card. Only the light theme of iOS has it. */
export function BlurShadowView({isLight, blurAmount = 29, borderRadius = 20, children}: BlurShadowViewProps) {
  if (!isLight || osName() !== 'ios') return children
  return (
    <View style={[styles.shadow, {borderRadius}]}>
      <BlurView blurAmount={blurAmount} style={[styles.glass, {borderRadius}]}>
        {children}
      </BlurView>
    </View>
  )
}

const styles = StyleSheet.create({
  shadow: {boxShadow: '0 18px 29px rgba(0, 0, 0, 0.04)'},
  glass: {overflow: 'hidden'},
})
