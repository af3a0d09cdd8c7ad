/** What stands in the place of a list of approvals. */

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {cardLook} from '../parts/cardLook'

const NothingIcon = glyphIcon('searchX')
/**
 * A fixed set of eight that is never reordered, so the index can serve as the key.
 */
const PLACEHOLDERS = Array.from({length: 8}, (_, index) => index)

/**
 * The bars hold no text, so the role and the label on the list are what tell a screen reader that
 * something is loading.
 */
export function SkeletonList() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View role="progressbar" aria-label={t('global.loading')} style={styles.list}>
      {PLACEHOLDERS.map(index => (
        <View key={index} style={styles.card}>
          <Skeleton width={40} height={40} borderRadius={20} style={styles.shape} />
          <Skeleton width="auto" height={20} style={[styles.shape, styles.bar]} />
        </View>
      ))}
    </View>
  )
}

/**
 * Without `onReviewAll` there is no link. The type names `undefined` as well, so a caller may pass
 * the result of a condition directly, as the approvals list does when no search text is set.
 */
export function NotMatchedHolder({text, onReviewAll}: {text: string; onReviewAll?: (() => void) | undefined}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.holder}>
      <EmptyPicture Icon={NothingIcon} />
      <Text style={styles.text}>{text}</Text>
      {onReviewAll && (
        <TouchableView onPress={onReviewAll} style={styles.link}>
          <Text style={styles.linkText}>{t('page.approvals.reviewAll')}</Text>
        </TouchableView>
      )}
    </View>
  )
}

/**
 * The placeholders match the real cards, so the list does not jump when these arrive: a gap of 8
 * and a height of 74, which is the 72 of a card's header and two borders of 1. Within it, 74 less
 * the borders and twice the padding of 16 leaves exactly 40 for the round shape.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  list: {gap: 8},
  card: {
    ...cardLook(colors2024, isLight),
    height: 74,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
  },
  shape: {backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-4']},
  bar: {flex: 1},
  holder: {alignItems: 'center', gap: 8, paddingTop: 100},
  text: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
  link: {minHeight: 44, justifyContent: 'center', paddingHorizontal: 16},
  linkText: {...roundedFont(16, '700', 20), color: colors2024['brand-default']},
}))
