/*
 * Shows a description that can fold, in two passes. First an invisible copy is laid out and
 * reports its lines; then foldedText works out the short form from them, and the visible text
 * takes the place of the copy. Without a short form the card gets neither a link nor a press.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {foldedText} from '@/core/assetDetail/foldedText'
import {DetailCard, DetailSection} from '@/features/tokens/DetailSection'
import {reportLines} from '@/platform/textLines'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** A token's description. One of more than two lines is cut, and a press on its card shows the rest. */
export function ExpandableDescription({description}: {description: string}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [isExpanded, setIsExpanded] = useState(false)
  const [measured, setMeasured] = useState<{description: string; lines: string[]}>()
  // Lines measured for an earlier description don't count, so a new text brings the unseen copy
  // back in the same render. Otherwise it would be folded by the line breaks of the old one. The
  // copy's key is the description too, so it mounts anew and reports again.
  const lines = measured?.description === description ? measured.lines : undefined
  const folded = lines && foldedText(description, lines)
  const link = ` ${t(isExpanded ? 'page.tokenDetail.Fold' : 'page.tokenDetail.showMore')}`

  return (
    <DetailSection title={t('page.tokenDetail.Introduction')}>
      <DetailCard
        aria-expanded={folded ? isExpanded : undefined}
        onPress={folded ? () => setIsExpanded(!isExpanded) : undefined}
      >
        {lines ? (
          <Text style={styles.text}>
            {folded && !isExpanded ? folded : description}
            {folded ? <Text style={styles.link}>{link}</Text> : null}
          </Text>
        ) : (
          <UnseenCopy key={description} text={description} onLines={lines => setMeasured({description, lines})} />
        )}
        {folded && isExpanded ? <Text style={styles.note}>{t('page.tokenDetail.ContentGeneratedByAI')}</Text> : null}
      </DetailCard>
    </DetailSection>
  )
}

/** Lays the whole text out to learn its lines, and takes the room of two meanwhile. */
function UnseenCopy({text, onLines}: {text: string; onLines: (lines: string[]) => void}) {
  const {styles} = useTheme2024({getStyle})
  // The copy must break where the visible text will, so it shares `styles.text` and spans the same
  // width. Being absolute, it adds no height to the card, however long the text is.
  return (
    <View aria-hidden style={styles.placeholder}>
      <Text {...reportLines(onLines)} style={[styles.text, styles.unseen]}>
        {text}
      </Text>
    </View>
  )
}

/**
 * The placeholder's 40 is two lines of 20, so it has to change along with the line height in
 * `text`.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  text: {...roundedFont(14, '500', 20), color: colors2024['neutral-body']},
  link: {...roundedFont(14, '700', 20), color: colors2024['neutral-title-1']},
  note: {
    ...roundedFont(12, '500', 16),
    paddingTop: 12,
    borderTopWidth: 1,
    borderColor: colors2024[isLight ? 'neutral-line' : 'neutral-bg-4'],
    color: colors2024['neutral-body'],
  },
  placeholder: {height: 40},
  unseen: {position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none'},
}))
