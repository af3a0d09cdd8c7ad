/*
 * Shows a sheet of addresses in three titled groups: those outside the top ten, the Safe ones and
 * the watched ones. useAccountInfo supplies the groups and is asked to fetch again once the sheet
 * mounts. The scroll guard links the list to its rows: the list's scroll events feed it, and each
 * row receives the resulting `isScrolling`. A help button beside the first title opens a second
 * sheet with an explanation.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {createGlobalBottomSheetModal2024} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {type AccountGroup, AccountList} from '@/features/accounts/AccountList'
import {AddressItemEntry} from '@/features/accounts/AddressItemEntry'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useScrollGuard} from './useScrollGuard'

/**
 * Prefix of the translation keys that both components below build, so moving these texts means
 * changing it here.
 */
const TEXTS = 'page.addressDetail.notMatterAddressDialog'
const HelpIcon = glyphIcon('circleQuestionMark', {size: 20})

/** The addresses that the home's total leaves out. */
export function NotMatterAddressDialog({onDone}: SheetProps['NOT_MATTER_ADDRESS_DIALOG']) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const {notTop10Addresses, gnosisAccounts, watchAccounts, fetchAccounts} = useAccountInfo()
  // On Android `isScrolling` stays true until 100 ms after the last end event; a new drag within
  // that time cancels the reset.
  const {isScrolling, scrollEvents} = useScrollGuard()
  // `void` makes the effect return undefined; otherwise React would take the returned value for a
  // cleanup function. The fetch repeats if `fetchAccounts` changes identity.
  useEffect(() => void fetchAccounts(), [fetchAccounts])

  // The order here is the order handed to the list. Just the first group carries a help button.
  const groups: AccountGroup[] = [
    {
      key: 'notTop10Addresses',
      accounts: notTop10Addresses,
      title: t(`${TEXTS}.notTop10Address`),
      titleAccessory: <HelpButton />,
    },
    {key: 'gnosisAccounts', accounts: gnosisAccounts, title: t(`${TEXTS}.safeWallet`)},
    {key: 'watchAccounts', accounts: watchAccounts, title: t(`${TEXTS}.watchOnlyWallet`)},
  ]
  return (
    <>
      <BottomSheetHandlableView style={styles.handle}>
        <Text role="heading" style={styles.title}>
          {t(`${TEXTS}.title`)}
        </Text>
      </BottomSheetHandlableView>
      <AccountList
        inSheet
        groups={groups}
        renderRow={account => (
          <AddressItemEntry account={account} handleGoDetail={onDone} isScrolling={isScrolling} useLongPressing />
        )}
        contentContainerStyle={{paddingBottom: safeOffBottom + 16}}
        {...scrollEvents}
      />
    </>
  )
}

function HelpButton() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const title = t(`${TEXTS}.helpTitle`)

  // The label that a screen reader speaks for the button also serves as the title of the sheet it
  // opens.
  function explain() {
    createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title,
      sections: [{description: t(`${TEXTS}.helpDescription1`)}, {description: t(`${TEXTS}.helpDescription2`)}],
      sectionStyle: styles.paragraph,
      bottomSheetModalProps: {snapPoints: [300], enablePanDownToClose: true, enableContentPanningGesture: true},
    })
  }
  return (
    <TouchableView aria-label={title} hitSlop={12} onPress={explain}>
      <HelpIcon color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * Both components use these styles. `paragraph` is applied by the description sheet, which gets it
 * as `sectionStyle`.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  handle: {alignItems: 'center', paddingBottom: 12},
  title: {...roundedFont(20, '700', 24), maxWidth: 280, textAlign: 'center', color: colors2024['neutral-title-1']},
  paragraph: {marginTop: 16},
}))
