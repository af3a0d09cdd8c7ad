/*
 * Offers two ways to use the nonce of a queued transaction again, as rows of a bottom sheet. The
 * rows are built from one constant list, which also gives the type of the answer. The sheet keeps
 * no state: its owner sets `visible` and receives the pressed choice.
 */
import {useTranslation} from 'react-i18next'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/**
 * The order here is the order of the rows. Each entry is also the last part of a translation key,
 * as in `page.safeQueue.ReplacePopup.options.send`, so a new entry needs a text of its own.
 */
const CHOICES = ['send', 'reject'] as const

/**
 * Comes out as `'send' | 'reject'`. Without `as const` on the list it would widen to `string`.
 */
export type ReplaceChoice = (typeof CHOICES)[number]

interface ReplacePopupProps {
  visible: boolean
  onClose: () => void
  /**
   * A press on a row calls this alone and not `onClose`, so the owner decides when the sheet goes
   * away.
   */
  onSelect: (choice: ReplaceChoice) => void
}

/** Asks what is to take the nonce of a queued transaction. */
export function ReplacePopup({visible, onClose, onSelect}: ReplacePopupProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <ControlledSheet
      visible={visible}
      onClose={onClose}
      title={t('page.safeQueue.ReplacePopup.title')}
      minHeight={280}
      contentStyle={styles.content}
    >
      <Text style={styles.description}>{t('page.safeQueue.ReplacePopup.desc')}</Text>
      {CHOICES.map(choice => (
        <TouchableView key={choice} style={styles.row} onPress={() => onSelect(choice)}>
          <Text style={styles.label}>{t(`page.safeQueue.ReplacePopup.options.${choice}`)}</Text>
          <RcArrowRight width={16} height={16} />
        </TouchableView>
      ))}
    </ControlledSheet>
  )
}

const getStyles = createGetStyles(colors => ({
  content: {paddingHorizontal: 20},
  description: {...roundedFont(14, '400', 18), marginBottom: 4, textAlign: 'center', color: colors['neutral-body']},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginTop: 12,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-2'],
  },
  label: {...roundedFont(16, '500', 20), flex: 1, color: colors['neutral-title-1']},
}))
