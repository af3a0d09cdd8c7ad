import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const UnknownKindIcon = glyphIcon('circleQuestionMark')

export interface ViewAction {
  onView: () => void
  isViewLoading: boolean
}

interface ExplainLineProps extends ViewAction {
  /** Absent while it is worked out. */
  text: string | undefined
  icon?: ReactNode
  /** The button is drawn paler. */
  isHighlighted: boolean
}

/** Says in one sentence what waits, beside the button that opens it. */
export function ExplainLine({text, icon, isHighlighted, onView, isViewLoading}: ExplainLineProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  if (text === undefined) return <Skeleton width="100%" height={25} />
  return (
    <View style={styles.line}>
      <View aria-hidden>{icon ?? <UnknownKindIcon color={colors['neutral-foot']} />}</View>
      <Text numberOfLines={3} style={styles.text}>
        {text}
      </Text>
      <Button
        title={t('page.safeQueue.viewBtn')}
        hitSlop={9}
        loading={isViewLoading}
        onPress={onView}
        containerStyle={styles.target}
        buttonStyle={[styles.button, isHighlighted && styles.paleButton]}
        titleStyle={[styles.title, isHighlighted && styles.paleTitle]}
      />
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', alignItems: 'center', gap: 10},
  text: {...roundedFont(15, '500', 20), flex: 1, color: colors['neutral-title-1']},
  // A phone passes no touch to what lies outside a clipped view.
  target: {overflow: 'visible'},
  button: {minWidth: 60, height: 26, paddingHorizontal: 8, borderRadius: 2},
  paleButton: {backgroundColor: 'rgba(134, 151, 255, 0.2)'},
  title: roundedFont(13, '500', 16),
  paleTitle: {color: colors['blue-default']},
}))
