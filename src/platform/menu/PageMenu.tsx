import {type RefObject, useLayoutEffect, useRef, useState} from 'react'
import {Modal, Pressable, StyleSheet, Text, useWindowDimensions, View} from 'react-native'
import type {MenuEntry, MenuProps} from './MenuProps'
import {type Anchor, placeMenu} from './placeMenu'

const WIDTH = 260
const ENTRY_HEIGHT = 46
const TITLE_HEIGHT = 52

/** A browser has no menu that a page could fill, so this one is drawn. */
export function PageMenu({style, children, ...menu}: MenuProps) {
  const box = useRef<View>(null)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <View ref={box} style={style}>
      {children(() => setIsOpen(menu.entries.length > 0))}
      {isOpen && <OpenMenu {...menu} box={box} onClose={() => setIsOpen(false)} />}
    </View>
  )
}

interface OpenMenuProps extends Pick<MenuProps, 'title' | 'entries' | 'colors'> {
  box: RefObject<View | null>
  onClose: () => void
}

function OpenMenu({title, entries, colors, box, onClose}: OpenMenuProps) {
  const screen = useWindowDimensions()
  const [anchor, setAnchor] = useState<Anchor>()
  useLayoutEffect(() => box.current?.measureInWindow((x, y, _width, height) => setAnchor({x, y, height})), [box])
  // Lifting the finger that opened the menu makes a click on whatever lies under it by then.
  const isNewTouch = useRef(false)
  if (!anchor) return null

  const size = {width: WIDTH, height: (title ? TITLE_HEIGHT : 0) + entries.length * ENTRY_HEIGHT}
  return (
    <Modal transparent aria-label={title ?? entries[0]?.title} onRequestClose={onClose}>
      <View style={styles.screen}>
        <View
          style={StyleSheet.absoluteFill}
          onPointerDown={() => {
            isNewTouch.current = true
          }}
          {...{onClick: () => isNewTouch.current && onClose()}}
        />
        <View style={[styles.menu, placeMenu(anchor, size, screen), {backgroundColor: colors.background}]}>
          {title ? (
            <View style={styles.heading}>
              <Text numberOfLines={2} style={[styles.title, {color: colors.title}]}>
                {title}
              </Text>
            </View>
          ) : null}
          <View role="menu">
            {entries.map((entry, index) => (
              <Entry key={entry.key} {...{entry, colors, onClose}} hasLine={index > 0 || Boolean(title)} />
            ))}
          </View>
        </View>
      </View>
    </Modal>
  )
}

interface EntryProps extends Pick<OpenMenuProps, 'colors' | 'onClose'> {
  entry: MenuEntry
  hasLine: boolean
}

function Entry({entry, colors, hasLine, onClose}: EntryProps) {
  const color = colors[entry.disabled ? 'title' : entry.destructive ? 'destructive' : 'text']
  function choose() {
    onClose()
    // The closing menu hands the focus back. It must not take it from a field that the action shows.
    setTimeout(entry.action)
  }
  return (
    <Pressable
      role="menuitem"
      disabled={entry.disabled}
      onPress={choose}
      style={({pressed}) => [
        styles.entry,
        hasLine && {borderTopWidth: 1, borderTopColor: colors.line},
        pressed && {backgroundColor: colors.line},
      ]}
    >
      <Text numberOfLines={1} style={[styles.text, {color}]}>
        {entry.title}
      </Text>
      {entry.drawIcon?.(color)}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.2)', userSelect: 'none'},
  menu: {
    position: 'absolute',
    width: WIDTH,
    borderRadius: 14,
    overflow: 'hidden',
    boxShadow: '0 8px 32px rgba(0, 0, 0, 0.24)',
  },
  heading: {height: TITLE_HEIGHT, justifyContent: 'center', paddingHorizontal: 16},
  title: {fontSize: 13, lineHeight: 17},
  entry: {
    height: ENTRY_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    outlineOffset: -3,
  },
  text: {flex: 1, fontSize: 16},
})
