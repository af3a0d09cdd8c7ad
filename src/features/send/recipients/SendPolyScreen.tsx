/*
 * Offers known recipients (recent ones and the whitelist) and switches in place to an input screen
 * for a new address. That switch is local state, not navigation, so the header's back button has
 * to be told about it. `KnownRecipients` only reports how the person wants to enter an address;
 * `SendPolyScreen` keeps the choice and draws the matching view. Other ways onward, such as adding
 * to the whitelist, are real routes.
 */
import {useLayoutEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useRecentSend} from '@/core/history/sent/useRecentSend'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {AccountList} from '@/features/accounts/AccountList'
import {OtherAddressNav} from '@/features/accounts/OtherAddressNav'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconScannerCC} from '@/ui/icons/addressIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {HeaderBackButton} from '@/ui/navigation/HeaderBackButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SendHeaderRight} from '../history/SendHeaderRight'
import {EmptyWhiteListHolder} from './rows/EmptyWhiteListHolder'
import {RecentSendItem, WhiteListItem} from './rows/recipientRows'
import {SendInputScreen} from './SendInputScreen'

const RcIconAddWhiteList = glyphIcon('userRoundPlus', {size: 22})

/**
 * Says how the input was opened, which decides whether its field takes the focus at once.
 */
type InputWay = 'typing' | 'scanning'

/**
 * These need no state of the screen, so they live outside the components. The whitelist header and
 * its empty placeholder share the first one.
 */
const gotoAddWhitelist = () => naviPush(RootNames.StackTransaction, {screen: RootNames.WhitelistInput})
const gotoOwnAddresses = () => naviPush(RootNames.StackTransaction, {screen: RootNames.SelectImportAddress})

/** The first screen of a send: asks for its recipient. */
export function SendPolyScreen() {
  const navigation = useFernoAppNavigation()
  const {isSingleAddress} = useSendRoutes()
  const color = useTheme2024().colors2024['neutral-title-1']
  // Undefined means that the known recipients are shown.
  const [input, setInput] = useState<InputWay>()

  // A layout effect sets the header before the frame is painted, so the old back button does not
  // flash. While the input is open, back only closes it; otherwise `leaveInput` is undefined and
  // the button gets no handler from here. `input` must be a dependency, or the button would keep
  // the handler of an earlier state.
  useLayoutEffect(() => {
    const leaveInput = input && (() => setInput(undefined))
    navigation.setOptions({
      headerLeft: () => <HeaderBackButton color={color} hitSlop={10} onPress={leaveInput} />,
      headerRight: () => <SendHeaderRight isForMultipleAddress={!isSingleAddress} />,
    })
  }, [navigation, input, color, isSingleAddress])

  // After a press on the scanner the field does not take the focus, so no keyboard comes up with
  // it. Both the back button and a press beside the empty field lead back to the list.
  if (input) return <SendInputScreen autoFocus={input === 'typing'} cleanInput={() => setInput(undefined)} />
  return <KnownRecipients onInput={setInput} />
}

/**
 * Puts everything into one list: the address row, the recent recipients and the heading are its
 * header, so they scroll together with the whitelist. The only group is the whitelist, which is
 * why its rows can be marked `inWhiteList` without a lookup.
 */
function KnownRecipients({onInput}: {onInput: (way: InputWay) => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {list} = useWhiteListAddress()
  return (
    <NormalScreenContainer2024 type="bg1">
      <AccountList
        groups={[{key: 'whitelist', accounts: list}]}
        renderRow={account => <WhiteListItem account={account} inWhiteList />}
        header={
          <>
            <AddressRow onInput={onInput} />
            <RecentRecipients />
            <WhiteListHeader />
          </>
        }
        empty={<EmptyWhiteListHolder gotoAddWhitelist={gotoAddWhitelist} />}
        footer={<OtherAddressNav text={t('page.sendPoly.sendToImportedAddress')} onPress={gotoOwnAddresses} />}
        contentContainerStyle={styles.list}
      />
    </NormalScreenContainer2024>
  )
}

/** Looks like the field that it leads to. */
function AddressRow({onInput}: {onInput: (way: InputWay) => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})

  // The input opens before the scanner, so closing the scanner leads to the address field and not
  // to the list.
  function scan() {
    onInput('scanning')
    navigate(RootNames.Scanner)
  }

  return (
    <View style={styles.field}>
      <TouchableView onPress={() => onInput('typing')} style={styles.fieldText}>
        <Text style={styles.placeholder}>{t('page.sendPoly.enterAddress')}</Text>
      </TouchableView>
      <TouchableView aria-label={t('page.scan.title')} onPress={scan} style={styles.scan}>
        <RcIconScannerCC color={colors2024['neutral-title-1']} />
      </TouchableView>
    </View>
  )
}

function RecentRecipients() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Asks for the history of all accounts, whichever is current, unlike the history sheet in the
  // header, which follows `isSingleAddress`.
  const {recentHistory} = useRecentSend({useAllHistory: true})
  const {findAccountWithoutBalance} = useWhiteListAddress(true)
  // Without recent sends the heading goes too, and the whitelist moves up.
  if (!recentHistory.length) return null
  return (
    <View style={styles.recent}>
      <Text role="heading" style={styles.heading}>
        {t('page.sendPoly.recent')}
      </Text>
      {recentHistory.map(({toAddress, time}) => {
        // The history holds bare addresses, so each is looked up to get the account that the row
        // draws. The time is part of the key because an address alone would clash if it occurred
        // twice.
        const {account, inWhitelist} = findAccountWithoutBalance(toAddress)
        return (
          <RecentSendItem key={`${toAddress}-${time}`} account={account} inWhiteList={inWhitelist} timeStamp={time} />
        )
      })}
    </View>
  )
}

/**
 * Keeps the add button in reach when the whitelist already has entries; the empty placeholder
 * offers the same route when it has none.
 */
function WhiteListHeader() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.whitelistHeader}>
      <Text role="heading" style={styles.heading}>
        {t('page.sendPoly.whitelistTitle')}
      </Text>
      <TouchableView aria-label={t('page.whitelist.addToWhitelist')} onPress={gotoAddWhitelist} style={styles.add}>
        <RcIconAddWhiteList color={colors2024['neutral-body']} />
      </TouchableView>
    </View>
  )
}

/**
 * The `heading` style serves both the recent and the whitelist section. `fieldText` takes all the
 * width that the scan button's 56 leaves, so nearly the whole row opens the keyboard input.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {paddingTop: 12, paddingBottom: 150},
  field: {height: 58, flexDirection: 'row', borderRadius: 16, backgroundColor: colors2024['neutral-bg-2']},
  fieldText: {flex: 1, justifyContent: 'center', paddingLeft: 16},
  placeholder: {...roundedFont(17, '500', 22), color: colors2024['neutral-body']},
  scan: {width: 56, alignItems: 'center', justifyContent: 'center'},
  recent: {gap: 12, marginTop: 24},
  heading: {...roundedFont(17, '700', 22), marginLeft: 4, color: colors2024['neutral-title-1']},
  whitelistHeader: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 13},
  add: {width: 56, height: 44, alignItems: 'center', justifyContent: 'center'},
}))
