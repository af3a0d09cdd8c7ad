/*
 * Lays out pairs of label and value on a faint gradient. Each field takes half the width and the
 * box wraps, so three facts make two rows. The trend of a fact is also the name of the style that
 * colours its value.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {PositionFact} from '@/core/portfolio/defi/positions/positionFacts'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const TINT = ['rgba(112, 132, 255, 0.12)', 'rgba(112, 132, 255, 0.02)'] as const
/**
 * These are fractions of the box and not points. The equal y keeps the gradient horizontal.
 */
const LEFT = {x: 0, y: 0}
const RIGHT = {x: 1, y: 0}

/** The facts of a position, two in a row. */
export function Supplements({data}: {data: readonly PositionFact[]}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  if (!data.length) return null
  // The label is the React key as well as the end of the translation key, so it must be unique
  // within data.
  return (
    <LinearGradient colors={TINT} start={LEFT} end={RIGHT} style={styles.box}>
      {data.map(({label, content, trend}) => (
        <View key={label} style={styles.field}>
          <Text style={styles.label}>{t(`page.defiDetail.fact.${label}`)}</Text>
          <Text style={[styles.content, trend && styles[trend]]}>{content}</Text>
        </View>
      ))}
    </LinearGradient>
  )
}

/**
 * The names gain and loss have to match the values of trend. They are applied after content, so
 * their colour replaces its blue.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {flexDirection: 'row', flexWrap: 'wrap', borderRadius: 8},
  // A long value goes under its label.
  field: {
    width: '50%',
    minHeight: 34,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    columnGap: 6,
    paddingLeft: 10,
    paddingVertical: 4,
  },
  label: {...roundedFont(13, '500', 18), color: colors2024['neutral-body']},
  content: {...roundedFont(13, '700', 18), flexShrink: 1, color: colors2024['blue-default']},
  gain: {color: colors2024['green-default']},
  loss: {color: colors2024['red-default']},
}))
