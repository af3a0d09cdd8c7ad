/*
 * Shows a card with a question and a row of empty stars. A press passes its count to
 * `useStarChoice`, whose `pendingStars` comes back and makes the stars up to that count burst.
 * When the delay is over, the hook opens the modal with the count and resets it to 0, which
 * returns the stars to their empty look.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useExposureRateGuide} from '@/core/settings/rating/rateGuide'
import {sendRateEvent} from '@/core/settings/rating/useRateModal'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {PressableStar, STAR_COUNTS} from './PressableStar'
import {MS_PLAY_ONCE} from './StarBurst'
import {useStarChoice} from './useStarChoice'

/**
 * Sizes the silhouette and also sets the least height of the card. As it is a minimum, larger text
 * can still make the card grow.
 */
const CARD_HEIGHT = 88
const RcIconSilhouetteCC = glyphIcon('sprout', {size: CARD_HEIGHT, strokeWidth: 1.5})

/** The card that asks for stars. */
export function RateModalTriggerOnHome() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The close button calls this directly, so the card can be dismissed without the modal ever
  // opening.
  const {disableExposureRateGuide} = useExposureRateGuide()
  // The burst repeats without end, so this delay of one round, 600 ms, is what makes it play once.
  // While a choice is pending the stars are disabled, and the hook keeps the first count even if a
  // second press arrives before the next render.
  const {pendingStars, choose} = useStarChoice(MS_PLAY_ONCE)
  // The empty dependency list ties the event to the mounting of the card, not to each render.
  useEffect(() => sendRateEvent('Rate_Show'), [])

  return (
    <View style={styles.card}>
      <RcIconSilhouetteCC color={colors2024['brand-light-1']} style={styles.silhouette} />
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.question}>
        {t('page.nextComponent.rateModalTriggerOnHome.description')}
      </Text>
      <View style={styles.stars}>
        {STAR_COUNTS.map(stars => (
          <PressableStar
            key={stars}
            aria-label={t('page.nextComponent.rateModal.stars', {stars})}
            size={38}
            isFilled={false}
            isActive={stars <= pendingStars}
            disabled={pendingStars > 0}
            style={styles.star}
            onPress={() => choose(stars)}
          />
        ))}
      </View>
      <TouchableView aria-label={t('global.closeButton')} style={styles.close} onPress={disableExposureRateGuide}>
        <RcIconCloseCC width={16} height={16} color={colors2024['neutral-foot']} />
      </TouchableView>
    </View>
  )
}

/**
 * The side padding of the question equals the 44 of the close button, which keeps the text from
 * running under it. A star of 38 sits in a box of 46, so the touch area reaches 4 beyond it on
 * each side. The silhouette hangs over the left and bottom edges and is cut by `overflow`.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: {
    minHeight: CARD_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 8,
    paddingBottom: 4,
    overflow: 'hidden',
    borderRadius: 16,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  silhouette: {position: 'absolute', left: -20, bottom: -8},
  question: {
    ...roundedFont(16, '700', 22),
    paddingHorizontal: 44,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
  stars: {flexDirection: 'row'},
  star: {width: 46, height: 46, alignItems: 'center', justifyContent: 'center'},
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
