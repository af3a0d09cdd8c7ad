/** What the screens about one asset are made of: titled sections, their cards, and the rows of a card. */

import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Made once at module level, so every section shares one component whose size and stroke are
 * fixed; only the colour is given at render, from the current theme.
 */
const ArrowIcon = glyphIcon('chevronRight', {size: 13, strokeWidth: 3})

interface DetailSectionProps {
  title: string
  /** Given when the section shows only its first entries. */
  onSeeMore?: () => void
  children: ReactNode
}

/**
 * The link is drawn only when `onSeeMore` is given; without it the header holds the title alone.
 * The children follow the header directly, spaced by the section's own gap of 12, so callers need
 * no margins between cards.
 */
export function DetailSection({title, onSeeMore, children}: DetailSectionProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Used twice: as the visible text, and joined with the title in the `aria-label`, so that a
  // screen reader can tell the links of several sections apart.
  const seeMore = t('page.tokenDetail.SeeMore')
  return (
    <View testID={`section-${title}`} style={styles.section}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {onSeeMore && (
          <TouchableView aria-label={`${seeMore}: ${title}`} hitSlop={12} onPress={onSeeMore} style={styles.line}>
            <Text style={styles.seeMore}>{seeMore}</Text>
            <ArrowIcon color={colors2024['neutral-foot']} />
          </TouchableView>
        )}
      </View>
      {children}
    </View>
  )
}

/**
 * `style` is taken out of the props so that it can be merged with the card's look instead of
 * replacing it. The caller's style comes last and wins: `{padding: 0}` removes the padding of 16
 * but keeps the radius and background.
 */
export function DetailCard({style, ...props}: TouchableViewProps) {
  const {styles} = useTheme2024({getStyle})
  return <TouchableView {...props} style={[styles.card, style]} />
}

interface InfoRowProps {
  label: string
  afterLabel?: ReactNode
  beforeValue?: ReactNode
  value?: string
  /** Stands at the end of the row. */
  children?: ReactNode
}

/**
 * The label group keeps its own width, while the group at the end takes what is left and aligns to
 * the right. An undefined or empty `value` draws no text at all, so `beforeValue` and `children`
 * can stand there alone.
 */
export function InfoRow({label, afterLabel, beforeValue, value, children}: InfoRowProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        {afterLabel}
      </View>
      <View style={[styles.line, styles.end]}>
        {beforeValue}
        {value ? (
          <Text numberOfLines={1} style={styles.value}>
            {value}
          </Text>
        ) : null}
        {children}
      </View>
    </View>
  )
}

/**
 * `line` serves the header's link as well as both halves of a row, so a change to it shows in all
 * three. `flexShrink` on `title` lets a long title wrap instead of pushing the link out of the
 * header.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  section: {gap: 12, paddingHorizontal: 16, paddingTop: 24},
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 4},
  title: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  seeMore: {...roundedFont(14, '700', 20), color: colors2024['neutral-foot']},
  card: {gap: 12, padding: 16, borderRadius: 16, backgroundColor: colors2024['neutral-bg-2']},
  row: {minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 16},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  end: {flex: 1, justifyContent: 'flex-end'},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  value: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
