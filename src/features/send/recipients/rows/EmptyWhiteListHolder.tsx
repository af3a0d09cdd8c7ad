/*
 * Draws a card with a title, an explanation and a small decorative picture of a recipient row with
 * a lock. If the caller passes `gotoAddWhitelist`, a line with a link to add an address follows;
 * without it the card is text and picture only.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconLockCC} from '@/ui/icons/addressIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Made once, outside the component. A component created during render would be a new type each
 * time, and React would mount it afresh.
 */
const RcIconMan = glyphIcon('userRoundCheck', {size: 20, color: '#ffffff'})

/** Stands in place of a list of recipients that is empty. */
export function EmptyWhiteListHolder({gotoAddWhitelist}: {gotoAddWhitelist?: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The picture is hidden from screen readers, as it says nothing that the texts don't. Its lock
  // gets the picture's own background as `surroundColor`. The tip is trimmed because `columnGap`
  // already sets the space before the link. The link's line is 18 high, and a `hitSlop` of 13 on
  // each side makes 44 to touch.
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{t('page.sendPoly.emptyWhitelistHeader')}</Text>
      <Text style={styles.text}>{t('page.sendPoly.emptyWhitelistContent')}</Text>
      <View aria-hidden style={styles.picture}>
        <View style={styles.person}>
          <RcIconMan />
          <RcIconLockCC width={16} height={17} surroundColor={colors2024['neutral-bg-2']} style={styles.lock} />
        </View>
        <View style={styles.bars}>
          <View style={[styles.bar, {width: 96}]} />
          <View style={[styles.bar, {width: 56}]} />
        </View>
      </View>
      {gotoAddWhitelist ? (
        <View style={styles.offer}>
          <Text style={styles.text}>{t('page.sendPoly.emptyWhitelistTip').trim()}</Text>
          <TouchableView hitSlop={13} onPress={gotoAddWhitelist}>
            <Text style={styles.link}>{t('page.sendPoly.emptyWhitelistBtn')}</Text>
          </TouchableView>
        </View>
      ) : null}
    </View>
  )
}

/**
 * `person` is a circle because its radius of 17 is half of its 34. The lock hangs over its edge by
 * negative offsets. `offer` may wrap, so a long translation puts the link on a second line and
 * does not squeeze the tip.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    alignItems: 'center',
    gap: 8,
    marginBottom: 12,
    padding: 20,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  title: {...roundedFont(17, '700', 22), textAlign: 'center', color: colors2024['neutral-title-1']},
  text: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['neutral-foot']},
  picture: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    marginVertical: 10,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 14,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  person: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: 'rgba(112, 132, 255, 0.4)',
  },
  lock: {position: 'absolute', right: -5, bottom: -3},
  bars: {gap: 6},
  bar: {height: 8, borderRadius: 4, backgroundColor: colors2024['neutral-line']},
  offer: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4},
  link: {...roundedFont(14, '700', 18), color: colors2024['brand-default']},
}))
