/** The page and the kinds of text that all showcases share. */
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {roundedFont} from '@/ui/theme/fontFaces'

/**
 * Children are required here. `Property` loosens this with `Partial`, since a property may be only
 * a line of text.
 */
interface WithChildren {
  children: ReactNode
}

/**
 * The title is drawn within the page and scrolls away with it. By default there is no header above
 * it; a page that wants one passes `noHeader={false}`.
 */
export function Showcase({title, noHeader = true, children}: WithChildren & {title: string; noHeader?: boolean}) {
  return (
    <NormalScreenContainer noHeader={noHeader}>
      <ShowcaseScroll>
        <Title>{title}</Title>
        {children}
      </ShowcaseScroll>
    </NormalScreenContainer>
  )
}

/**
 * Kept apart from `Showcase` for a page that brings its own screen container. The bottom padding
 * replaces the 20 of `styles.page`: with a safe area of 34 it is 54, so the last item can scroll
 * clear of the system bar. With 'handled', a button reacts to the first tap while the keyboard is
 * open, and a tap on empty space closes the keyboard.
 */
export function ShowcaseScroll({children}: WithChildren) {
  const {safeOffBottom} = useSafeSizes()
  return (
    <ScrollView
      tabIndex={0}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.page, {paddingBottom: 20 + safeOffBottom}]}
    >
      {children}
    </ScrollView>
  )
}

export function Title({children}: WithChildren) {
  return (
    <Text role="heading" style={styles.title}>
      {children}
    </Text>
  )
}

export function Topic({title, children}: WithChildren & {title: string}) {
  return (
    <View style={styles.topic}>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      {children}
    </View>
  )
}

/**
 * The children end up inside a `Paragraph`, so they should be text.
 */
export function Summary({children}: WithChildren) {
  return (
    <View style={styles.summary}>
      <Strong>Summary</Strong>
      <Paragraph>{children}</Paragraph>
    </View>
  )
}

/**
 * Being one text element, it can hold a `Strong` in the middle of a sentence, which then flows
 * with the line.
 */
export function Paragraph({children}: WithChildren) {
  return <Text style={styles.paragraph}>{children}</Text>
}

export function Strong({children}: WithChildren) {
  return <Text style={styles.strong}>{children}</Text>
}

/** A property of a component, what it does, and samples of it. */
export function Property({line, note, children}: Partial<WithChildren> & {line: string; note?: string}) {
  // Samples come last, below the line and the note. Without either, just the line is drawn.
  return (
    <View style={styles.property}>
      <Strong>{line}</Strong>
      {note ? <Paragraph>{note}</Paragraph> : null}
      {children}
    </View>
  )
}

/**
 * The margin of a property adds to the gap of its topic: 12 + 8 puts 20 between two properties,
 * while the parts within one are 8 apart.
 */
const styles = StyleSheet.create({
  page: {gap: 20, padding: 20},
  title: roundedFont(36, '800', 44),
  topic: {gap: 12},
  heading: roundedFont(20, '700', 26),
  summary: {gap: 4},
  paragraph: roundedFont(16, '400', 22),
  strong: roundedFont(16, '700', 22),
  property: {gap: 8, marginTop: 8},
})
