/*
 * Lists actions in a sheet, each as a row with icon, title and badge. The sheet keeps no state:
 * visible comes from the owner, and onClose asks the owner to change it, both when the sheet is
 * dismissed and when a row is pressed.
 */
import {useTranslation} from 'react-i18next'
import {BadgeText} from '@/ui/components/BadgeText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {AddressAction} from './useAddressActions'

interface MoreActionsSheetProps {
  visible: boolean
  actions: readonly AddressAction[]
  onClose: () => void
}

/** The actions for which the row of buttons has no room. */
export function MoreActionsSheet({visible, actions, onClose}: MoreActionsSheetProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})

  // Asks to close before running the action, so a sheet or screen that the action opens does not
  // find this one still wanted.
  function choose({run}: AddressAction) {
    onClose()
    run()
  }

  // The minimum height grows with the rows: three actions give 80 + 70 * 3 = 290, while the rows
  // with their gaps and top padding take 3 * 60 + 2 * 12 + 16 = 220.
  return (
    <ControlledSheet
      visible={visible}
      onClose={onClose}
      minHeight={80 + 70 * actions.length}
      contentStyle={styles.rows}
    >
      {actions.map(action => (
        <TouchableView key={action.name} style={styles.row} onPress={() => choose(action)}>
          <action.Icon width={24} height={24} />
          <Text style={styles.title}>{t(`page.home.services.${action.name}`)}</Text>
          <BadgeText count={action.badge} />
          <RcArrowRight width={16} height={16} />
        </TouchableView>
      ))}
    </ControlledSheet>
  )
}

const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  rows: {gap: 12, paddingTop: 16, paddingHorizontal: 20},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 60,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: colors['neutral-card-2'],
  },
  title: {...roundedFont(16, '700', 20), flex: 1, color: colors2024['neutral-title-1']},
}))
