import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type MarkName, markNameOf, TRUST_MARKS, type TrustMark} from '@/core/actions/security/trustMarks'
import {Radio} from '@/ui/components/Radio'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const OPTIONS: readonly MarkName[] = ['noMark', 'trusted', 'blocked']

export interface TrustMarkSheetProps extends TrustMark {
  visible: boolean
  title: string
  /** A site's options are rows of one card; an address has a card for each. */
  subject: 'site' | 'address'
  /** Stands between the title and the options. */
  children?: ReactNode
  /** Also reports the mark that is set already. The sheet stores nothing and stays open. */
  onChange: (mark: TrustMark) => void
  onClose: () => void
}

/** Lets a person trust or block a site or an address, or take the mark away. */
export function TrustMarkSheet({visible, title, subject, children, onChange, onClose, ...mark}: TrustMarkSheetProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const current = markNameOf(mark)
  const isSite = subject === 'site'

  return (
    <ControlledSheet
      visible={visible}
      onClose={onClose}
      title={title}
      minHeight={isSite ? 320 : undefined}
      contentStyle={styles.content}
    >
      {children}
      <View role="radiogroup" aria-label={title} style={isSite ? styles.card : styles.cards}>
        {OPTIONS.map(name => (
          <TouchableView
            key={name}
            role="radio"
            aria-checked={name === current}
            onPress={() => onChange(TRUST_MARKS[name])}
            style={[styles.option, !isSite && [styles.card, styles.outlined, name === current && styles.selected]]}
          >
            <Text style={[styles.name, styles[name]]}>{t(`page.${isSite ? 'connect' : 'signTx'}.${name}`)}</Text>
            <Radio
              right
              checked={name === current}
              iconStyle={styles.radio}
              uncheckedIcon={<View style={[styles.radio, styles.ring]} />}
            />
          </TouchableView>
        ))}
      </View>
    </ControlledSheet>
  )
}

const getStyles = createGetStyles(colors => ({
  content: {paddingHorizontal: 20},
  card: {borderRadius: 8, backgroundColor: colors['neutral-card-2']},
  cards: {gap: 12},
  option: {flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingHorizontal: 16},
  outlined: {borderWidth: 1, borderColor: 'transparent'},
  selected: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light1']},
  name: roundedFont(16, '500', 20),
  noMark: {color: colors['neutral-title-1']},
  trusted: {color: colors['green-default']},
  blocked: {color: colors['red-default']},
  radio: {width: 20, height: 20},
  // The kit's unchecked mark has a white tick, which reads as chosen in the dark theme.
  ring: {borderRadius: 10, borderWidth: 1.5, borderColor: colors['neutral-foot']},
}))
