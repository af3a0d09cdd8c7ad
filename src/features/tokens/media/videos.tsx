// In a browser the video package needs what this one sets up.
import 'expo-modules-core'
import {useVideoPlayer, type VideoPlayer, VideoView} from 'expo-video'
import {useEffect, useEffectEvent, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Picture, type PictureStyle} from '@/platform/picture'
import {overTls} from '@/platform/secureFetch'
import {TouchableView} from '@/ui/components/TouchableView'
import {IconPlay} from '../nftIcons'

interface VideoProps {
  uri: string
  poster?: string
  style: PictureStyle
  /**
   * It can run more than once, as each report of readyToPlay is passed on. PlayableVideo passes it
   * on only while the video plays.
   */
  onLoad: () => void
  onError: () => void
}

/** The poster or the first frame of a video that does not play. */
export function StillVideo({uri, poster, style, onLoad, onError}: VideoProps) {
  const player = useVideoPlayer(overTls(uri))
  useLoadResult(player, onLoad, onError)
  return <Frame player={player} poster={poster} style={style} />
}

/** A tap plays it, and pauses it again. */
export function PlayableVideo({uri, poster, style, onLoad, onError}: VideoProps) {
  const {t} = useTranslation()
  const player = useVideoPlayer(overTls(uri))
  // A boolean would not do: 'atStart' shows the poster, while 'paused' has to leave the frame
  // visible at which the video stopped.
  const [phase, setPhase] = useState<'atStart' | 'playing' | 'paused'>('atStart')
  const isPlaying = phase === 'playing'
  useLoadResult(player, () => isPlaying && onLoad(), onError)

  // The phase follows the player's events and not the taps, so the label, the controls and the
  // poster match what the player does. A false isPlaying leaves 'atStart' alone, or the poster
  // would vanish before the first play; after 'playing' it gives 'paused'.
  useEffect(() => {
    // The player's own controls pause it too.
    const playing = player.addListener('playingChange', ({isPlaying}) =>
      setPhase(before => (isPlaying ? 'playing' : before === 'atStart' ? before : 'paused')),
    )
    // The end brings back the poster and the play mark. If the pause inside rewind is announced
    // after setPhase, the listener above keeps 'atStart'.
    const end = player.addListener('playToEnd', () => {
      rewind(player)
      setPhase('atStart')
    })
    return () => {
      playing.remove()
      end.remove()
    }
  }, [player])

  return (
    <TouchableView
      aria-label={t(isPlaying ? 'component.Media.pause' : 'component.Media.play')}
      pressOpacity={1}
      onPress={() => (isPlaying ? player.pause() : player.play())}
      style={styles.fill}
    >
      <Frame player={player} poster={phase === 'atStart' ? poster : undefined} hasControls={isPlaying} style={style} />
      {!isPlaying && <IconPlay width={72} height={72} style={styles.playMark} />}
    </TouchableView>
  )
}

/**
 * The pause comes with the jump to 0, so that the video waits at its first frame for the next
 * play().
 */
function rewind(player: VideoPlayer) {
  player.pause()
  player.currentTime = 0
}

/**
 * Reports the status at once and then on each change. The effect event reads the callbacks of the
 * latest render, so callers may pass inline functions without a new subscription each time.
 */
function useLoadResult(player: VideoPlayer, onLoad: () => void, onError: () => void) {
  const report = useEffectEvent((status: VideoPlayer['status']) => {
    if (status === 'readyToPlay') onLoad()
    if (status === 'error') onError()
  })
  useEffect(() => {
    // A phone's player starts loading before anybody listens.
    report(player.status)
    const subscription = player.addListener('statusChange', ({status}) => report(status))
    return () => subscription.remove()
  }, [player])
}

interface FrameProps extends Pick<VideoProps, 'poster' | 'style'> {
  player: VideoPlayer
  hasControls?: boolean
}

/**
 * Without controls the frame takes no touches, so a tap reaches the button around it. The poster
 * comes after the video and therefore covers it.
 */
function Frame({player, poster, hasControls = false, style}: FrameProps) {
  return (
    <View style={[style, !hasControls && styles.deaf]}>
      {/* Android's other kind of surface ignores round corners, and shows through sheets. */}
      <VideoView
        player={player}
        nativeControls={hasControls}
        playsInline
        surfaceType="textureView"
        style={styles.fill}
      />
      {poster ? <Picture source={{uri: poster}} fit="contain" style={[StyleSheet.absoluteFill, styles.fill]} /> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: {width: '100%', height: '100%'},
  deaf: {pointerEvents: 'none'},
  playMark: {position: 'absolute', right: 6, bottom: 6},
})
