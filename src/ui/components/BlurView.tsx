import {BlurView as PlatformBlurView, type BlurViewProps as PlatformProps} from 'expo-blur'
import type {Ref} from 'react'
import {View} from 'react-native'
import {osName} from '@/platform/os'
import {useGetBinaryMode} from '../theme/useGetBinaryMode'

interface BlurViewProps extends Omit<PlatformProps, 'intensity' | 'ref'> {
  ref?: Ref<View>
  /** From 0 to 100. */
  blurAmount?: number
}

/** Blurs what is behind it. Android draws a plain view: blurring costs too much there. */
export function BlurView({blurAmount = 80, tint, ref, ...props}: BlurViewProps) {
  const mode = useGetBinaryMode()
  if (osName() === 'android') return <View {...props} ref={ref} />
  return <PlatformBlurView {...props} intensity={blurAmount} tint={tint ?? mode} />
}
