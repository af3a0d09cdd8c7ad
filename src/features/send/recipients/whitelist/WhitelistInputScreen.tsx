/*
 * Shows the form for a new whitelist entry: the address, typed or taken from an earlier send, then
 * its name and exchange. The state and the saving live in useWhitelistInput; this code only binds
 * them to fields. Name and exchange stay locked until there is a valid address, because both are
 * kept per address. Confirm calls `submit`, which checks the entry once more before anything is
 * stored.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {AddressEntryField} from '@/features/accounts/AddressEntryField'
import {RcIconSwapBottomArrow} from '@/features/tokens/swapIcons'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Button} from '@/ui/components/Button'
import {FormScreen} from '@/ui/components/FormScreen'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcEditPenCC} from '@/ui/icons/addressIcons'
import {getReadyNavigationInstance} from '@/ui/navigation/navigationRef'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {SendHeaderRight} from '../../history/SendHeaderRight'
import {useAutoFocusInput} from './useAutoFocusInput'
import {useWhitelistInput} from './useWhitelistInput'

/** Adds an address to the whitelist, with a name and the exchange at which it takes deposits. */
export function WhitelistInputScreen() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {isSingleAddress} = useSendRoutes()
  // The ref goes to the address field, which gets the focus when the screen's opening transition
  // has ended.
  const input = useAutoFocusInput()
  const {entry, details, hasAddress, editName, submit} = useWhitelistInput()
  // Looser than `hasAddress`, which wants a valid address. Here some text without an error is
  // enough, and `submit` still stops if the entry does not confirm.
  const isDisabled = !entry.text || Boolean(entry.error)
  // Used twice, as the visible heading and as the switch's label, since a screen reader would not
  // tie the two together.
  const exchangeQuestion = t('page.whitelist.header.exchange')

  // Takes the recipient of a past send. A `to` that is no valid address is ignored, and the detail
  // stays open.
  function takeFromHistory({to}: {to: string}) {
    if (!isValidHexAddress(to)) return
    // The detail of that send lies over this screen.
    getReadyNavigationInstance()?.goBack()
    // Goes through the same entry as typing, so the name and exchange begin anew for this address
    // too.
    entry.setText(to)
  }

  // The row for the exchange appears only while the switch is on. Until an exchange is picked or
  // known it has no picture and shows its placeholder.
  return (
    <FormScreen footer={<Button title={t('global.Confirm')} disabled={isDisabled} onPress={submit} />}>
      <Heading title={t('page.whitelist.header.address')}>
        <SendHeaderRight
          title={t('page.sendPoly.SelectFromHistory')}
          isForMultipleAddress={!isSingleAddress}
          onPressBottomBtn={takeFromHistory}
        />
      </Heading>
      <AddressEntryField isCompact ref={input} entry={entry} placeholder={t('page.sendPoly.enterAddress')} />
      <Heading title={t('page.whitelist.header.name')} />
      <Choice
        value={details.name}
        placeholder={t('page.whitelist.placeholder.name')}
        icon={<RcEditPenCC width={18} height={18} color={colors2024['neutral-foot']} />}
        disabled={!hasAddress}
        onPress={editName}
      />
      <Heading title={exchangeQuestion}>
        <AppSwitch2024
          aria-label={exchangeQuestion}
          disabled={!hasAddress}
          value={details.isExchange}
          onValueChange={details.switchExchange}
        />
      </Heading>
      {details.isExchange && (
        <Choice
          picture={
            details.exchange && <AssetAvatar logo={details.exchange.logo_url} size={24} logoStyle={styles.logo} />
          }
          value={details.exchange?.name}
          placeholder={t('page.whitelist.placeholder.exchange')}
          icon={<RcIconSwapBottomArrow />}
          onPress={details.pickExchange}
        />
      )}
    </FormScreen>
  )
}

/**
 * The title takes all the free width, which pushes a child such as the switch to the right end.
 */
function Heading({title, children}: {title: string; children?: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.heading}>
      <Text style={styles.headingText}>{title}</Text>
      {children}
    </View>
  )
}

/**
 * `disabled` and `onPress` are not named by Choice; they reach the TouchableView through the rest
 * props. An `aria-label` or `style` passed that way would be overridden.
 */
interface ChoiceProps {
  picture?: ReactNode
  value?: string
  placeholder: string
  icon: ReactNode
  disabled?: boolean
  onPress: () => void
}

/** Looks like a field, and opens the place where its value is changed. */
function Choice({picture, value, placeholder, icon, ...touchable}: ChoiceProps) {
  // An empty value counts as none, on screen and in the label alike. With a value the label reads
  // placeholder, colon, value, so a screen reader says what the field is for and what it holds.
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView {...touchable} aria-label={value ? `${placeholder}: ${value}` : placeholder} style={styles.choice}>
      {picture}
      <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
      {icon}
    </TouchableView>
  )
}

/**
 * `value` takes the free width, so the icon of a Choice sits at the right end, and a long name is
 * cut before it reaches the icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  heading: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 4},
  headingText: {...roundedFont(17, '700', 22), flex: 1, color: colors2024['neutral-title-1']},
  choice: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  value: {...roundedFont(16, '500', 20), flex: 1, color: colors2024['neutral-title-1']},
  placeholder: {color: colors2024['neutral-body']},
  logo: {borderRadius: 6, backgroundColor: 'transparent'},
}))
