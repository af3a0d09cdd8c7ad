import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {DeviceUtils} from '@/ui/layout/DeviceUtils'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface WordsMatrixProps {
  /** An empty one is still hidden, and has no number: it would run through what covers it. */
  words: readonly string[]
  /** The words can be chosen, and only chosen ones have a number. */
  isSelectIng?: boolean
  /** Indexes of the chosen words in the order of the choice. */
  selectArr?: readonly number[]
  onSelect?: (index: number) => void
  /** The numbers that the chosen words get, in the same order. */
  shuffledNumbers?: readonly number[]
  style?: StyleProp<ViewStyle>
}

/**
 * The words of a seed phrase in two columns. On a small phone they are lower, so that twelve of them are in view: nobody
 * may take the first ten for the whole phrase.
 */
export function WordsMatrix(props: WordsMatrixProps) {
  const {words, isSelectIng = false, selectArr = [], onSelect, shuffledNumbers = [], style} = props
  const {styles} = useTheme2024({getStyle})
  const cell = [styles.cell, {height: DeviceUtils.isMediumDevice() ? 48 : 60}]

  return (
    <View style={[styles.grid, style]}>
      {words.map((word, index) => {
        const isChosen = isSelectIng && selectArr.includes(index)
        const ownNumber = word ? index + 1 : undefined
        const number = isSelectIng ? shuffledNumbers[selectArr.indexOf(index)] : ownNumber
        const content = (
          <>
            {number !== undefined && <Text style={styles.number}>{`${number}.`}</Text>}
            <Text style={styles.word}>{word}</Text>
          </>
        )
        return isSelectIng ? (
          <TouchableView
            // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice
            key={index}
            role="checkbox"
            aria-checked={isChosen}
            activeOpacity={1}
            style={[cell, isChosen && styles.chosen]}
            onPress={() => onSelect?.(index)}
          >
            {content}
          </TouchableView>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice
          <View key={index} style={cell}>
            {content}
          </View>
        )
      })}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8},
  cell: {
    width: '47%',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: 'transparent',
    backgroundColor: colors2024['neutral-bg-2'],
  },
  chosen: {borderColor: colors2024['brand-default'], backgroundColor: colors2024['brand-light-1']},
  number: {
    ...roundedFont(12, '400', 16),
    position: 'absolute',
    top: 6,
    left: 10,
    color: colors2024['neutral-body'],
  },
  word: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
}))
