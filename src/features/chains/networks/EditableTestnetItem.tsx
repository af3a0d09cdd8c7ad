import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Swipeable, {type SwipeableMethods} from 'react-native-gesture-handler/ReanimatedSwipeable'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'
import type {Chain} from '@/core/foundation/chains/Chain'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CustomTestnetItem} from './CustomTestnetItem'

const EditIcon = glyphIcon('pencil', {size: 20, color: 'white'})
const DeleteIcon = glyphIcon('trash', {size: 20, color: 'white'})

const ACTION_WIDTH = 64

interface EditableTestnetItemProps {
  item: Chain
  onEdit: (item: Chain) => void
  onRemove: (item: Chain) => void
  /** A counter: each time it rises, the row closes. */
  close$: number
}

/** The row of a stored network. A tap edits it, and a swipe to the left offers to edit or to delete it. */
export function EditableTestnetItem({item, onEdit, onRemove, close$}: EditableTestnetItemProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const swipeable = useRef<SwipeableMethods>(null)
  // A swipe with a mouse ends in a click on the row.
  const wasDragged = useRef(false)
  const noteDrag = (dragged: boolean) => {
    wasDragged.current = dragged
  }
  // The keyboard's focus must not rest on a button that cannot be seen.
  const open = () => swipeable.current?.openRight()

  useEffect(() => {
    if (close$) swipeable.current?.close()
  }, [close$])

  return (
    <Swipeable
      ref={swipeable}
      rightThreshold={40}
      overshootRight={false}
      containerStyle={styles.container}
      onSwipeableOpenStartDrag={() => noteDrag(true)}
      onSwipeableCloseStartDrag={() => noteDrag(true)}
      renderRightActions={progress => (
        <View style={styles.actions}>
          <Action
            progress={progress}
            distance={2 * ACTION_WIDTH}
            aria-label={`${t('global.Edit')} ${item.name}`}
            style={styles.edit}
            onFocus={open}
            onPress={() => onEdit(item)}
          >
            <EditIcon />
          </Action>
          <Action
            progress={progress}
            distance={ACTION_WIDTH}
            aria-label={`${t('page.addressDetail.addressListScreen.delete')} ${item.name}`}
            style={styles.remove}
            onFocus={open}
            onPress={() => onRemove(item)}
          >
            <DeleteIcon />
          </Action>
        </View>
      )}
    >
      <CustomTestnetItem
        item={item}
        style={styles.row}
        accessibilityActions={[{name: 'delete', label: t('page.addressDetail.addressListScreen.delete')}]}
        onAccessibilityAction={() => onRemove(item)}
        onPointerDown={() => noteDrag(false)}
        onTouchStart={() => noteDrag(false)}
        onPress={() => wasDragged.current || onEdit(item)}
      />
    </Swipeable>
  )
}

interface ActionProps extends TouchableViewProps {
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>
  /** How far the button slides while the row opens. */
  distance: number
}

function Action({progress, distance, style, ...button}: ActionProps) {
  const {styles} = useThemeStyles(getStyles)
  const slide = useAnimatedStyle(() => ({transform: [{translateX: (1 - progress.get()) * distance}]}))
  return (
    <Animated.View style={slide}>
      <TouchableView {...button} style={[styles.action, style]} />
    </Animated.View>
  )
}

const getStyles = createGetStyles(colors => ({
  container: {borderRadius: 8},
  row: {backgroundColor: colors['neutral-card-1']},
  actions: {flexDirection: 'row'},
  action: {flex: 1, width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center'},
  edit: {backgroundColor: colors['blue-default']},
  remove: {backgroundColor: colors['red-default']},
}))
