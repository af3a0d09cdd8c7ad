/*
 * Holds the place of a seed phrase until the person taps to see it. It is given a count and not
 * the words, and draws that many empty cells under a blur and a dark shade. A tap anywhere on the
 * shade calls onReveal, upon which SeedPhrase puts the readable grid in its place.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {BlurView} from '@/ui/components/BlurView'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconEyeCC} from '@/ui/icons/commonIcons'
import {roundedFont} from '@/ui/theme/fontFaces'
import {WordsMatrix} from './WordsMatrix'

/** The words come to the screen only when a person asks for them: a blur alone would hide them from eyes only. */
export function HiddenWords({count, onReveal}: {count: number; onReveal: () => void}) {
  // The grid below is only a backdrop, so it is kept from screen readers, which find the text on
  // the cover instead.
  const {t} = useTranslation()
  return (
    <View style={styles.area}>
      <View aria-hidden>
        <WordsMatrix words={Array.from({length: count}, () => '')} />
      </View>
      <BlurView blurAmount={30} style={styles.cover}>
        <TouchableView style={styles.shade} onPress={onReveal}>
          <RcIconEyeCC width={48} height={48} color="white" />
          <Text style={styles.title}>{t('page.newAddress.seedPhrase.tapToReveal')}</Text>
          <Text style={styles.text}>{t('page.newAddress.seedPhrase.nobodyWatches')}</Text>
        </TouchableView>
      </BlurView>
    </View>
  )
}

/**
 * The area cuts off what is taller than 430, and the cover fills just what is left. Twelve words
 * in cells of 60 make six rows and five gaps of 8, so 400 fits; twenty-four would make 808 and are
 * cut.
 */
const styles = StyleSheet.create({
  area: {maxHeight: 430, flexShrink: 1, overflow: 'hidden', borderRadius: 16},
  cover: {...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: 16},
  shade: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 20,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  title: {...roundedFont(17, '700', 22), marginTop: 8, textAlign: 'center', color: 'white'},
  text: {...roundedFont(14, '400', 18), textAlign: 'center', color: 'white'},
})
