import {type MenuComponentRef, MenuView, type NativeActionEvent} from '@expo/ui/community/menu'
import {useEffect, useLayoutEffect, useRef, useState} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import type {MenuEntry, MenuProps} from './MenuProps'

export const SystemMenu = Platform.OS === 'ios' ? IosMenu : AndroidMenu

/** The system hears the gesture itself, so the menu lies around its view. */
function IosMenu({title, entries, opensOn, style, children}: MenuProps) {
  const box = useRef<View>(null)
  // The menu is only as wide as its content. A row must be told how much room it has.
  const [width, setWidth] = useState(0)
  useLayoutEffect(() => box.current?.measure((_x, _y, measured) => setWidth(measured)), [])
  const isOfRow = opensOn === 'longPress'
  return (
    <View ref={box} style={style} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
      <MenuView title={title} shouldOpenOnLongPress={isOfRow} {...actionsOf(entries)}>
        <View style={isOfRow && width > 0 && {width}}>{children(leaveToSystem)}</View>
      </MenuView>
    </View>
  )
}

function leaveToSystem() {}

/** The menu exists only while it is open, so the rows of a long list carry nothing for it. */
function AndroidMenu({entries, isDark, style, children}: MenuProps) {
  const menu = useRef<MenuComponentRef>(null)
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    if (isOpen) menu.current?.show()
  }, [isOpen])
  return (
    <View style={style}>
      {children(() => setIsOpen(entries.length > 0))}
      {isOpen && (
        <MenuView
          ref={menu}
          colorScheme={isDark ? 'dark' : 'light'}
          style={styles.anchor}
          onCloseMenu={() => setIsOpen(false)}
          {...actionsOf(entries)}
        >
          <View style={styles.point} />
        </MenuView>
      )}
    </View>
  )
}

function actionsOf(entries: readonly MenuEntry[]) {
  return {
    actions: entries.map(({key, title, symbol, destructive, disabled}) => ({
      id: key,
      title,
      image: symbol,
      attributes: {destructive, disabled},
    })),
    onPressAction: ({nativeEvent}: NativeActionEvent) => entries.find(({key}) => key === nativeEvent.event)?.action(),
  }
}

const styles = StyleSheet.create({
  anchor: {position: 'absolute', left: 0, bottom: 0},
  point: {width: 1, height: 1},
})
