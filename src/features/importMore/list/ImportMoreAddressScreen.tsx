/*
 * Looks up a seed phrase by the handle in the route and lets the person pick further addresses of
 * it. The outer component only guards: without a secret it renders nothing and useLeaveWithout
 * takes over. With one, AddressPicker builds the source and passes it to useImportMoreAddress,
 * whose choices fill the list and whose toggle and importSelected answer the presses. A successful
 * import leads on to the success screen.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, FlatList, StyleSheet, View} from 'react-native'
import {formatAddressToShow} from '@/core/foundation/format/address'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {seedPhraseSource} from '@/core/importMore/seedPhraseSource'
import {useAddressBalance} from '@/core/importMore/useAddressBalance'
import {type HeldSecret, secretHolder} from '@/core/keyring/secretHolder'
import {AddressAndCopy} from '@/ui/accounts/AddressAndCopy'
import {FooterButton} from '@/ui/classic/FooterButton'
import {RootScreenContainer} from '@/ui/classic/RootScreenContainer'
import {RoundCheck} from '@/ui/classic/RoundCheck'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {useLeaveWithout} from '@/ui/navigation/useLeaveWithout'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {type AddressChoice, useImportMoreAddress} from './useImportMoreAddress'

/** The classic screen on which further addresses of a seed phrase are picked. It leaves when the phrase is gone. */
export function ImportMoreAddressScreen() {
  const handle = useRouteParams<'ImportMoreAddress'>().secret
  const secret = secretHolder.get(handle)
  // Called before the conditional return, because hooks must run in the same order on each render,
  // with or without a secret.
  useLeaveWithout(secret)
  // The key remounts the picker when the handle changes. Without it the source held in the
  // picker's state would go on listing the former phrase.
  return secret ? <AddressPicker key={handle} secret={secret} /> : null
}

function AddressPicker({secret}: {secret: HeldSecret}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const [source] = useState(() => seedPhraseSource(secret, 1))
  // No onEnd is given, so after a failed import the screen stays open with its picks and the
  // person can confirm again.
  const {choices, isListing, selectedCount, toggle, isImporting, importSelected} = useImportMoreAddress(source, {
    onImported: params => navigate(RootNames.StackAddress, {screen: RootNames.ImportSuccess, params}),
  })
  // Undefined while there are no rows: before the first batch, and again after a new setting has
  // emptied the list. The spinner shows then. Otherwise its index numbers the placeholder, so
  // after row 10 the footer row reads 11.
  const last = choices.at(-1)

  return (
    <RootScreenContainer hideBottomBar style={styles.screen}>
      {last ? (
        <FlatList
          data={choices}
          keyExtractor={({address}) => address}
          renderItem={({item}) => <AddressRow choice={item} onPress={() => toggle(item)} />}
          ListFooterComponent={isListing ? <NextRow index={last.index + 1} /> : null}
          contentContainerStyle={styles.list}
        />
      ) : (
        <ActivityIndicator aria-label={t('global.loading')} color={colors['blue-default']} style={styles.spinner} />
      )}
      <FooterButton
        title={selectedCount ? `${t('global.Confirm')} (${selectedCount})` : t('global.Confirm')}
        disabled={isImporting || selectedCount === 0}
        loading={isImporting}
        onPress={importSelected}
      />
    </RootScreenContainer>
  )
}

/**
 * An imported row looks checked but is not among the picks, so it does not count in the footer's
 * number. It stays pressable, and toggle answers with a toast instead of picking it. The row and
 * its mark share one handler.
 */
function AddressRow({choice, onPress}: {choice: AddressChoice; onPress: () => void}) {
  const {styles} = useThemeStyles(getStyles)
  const {address, index, isImported, isSelected} = choice
  // Undefined means that there is no balance to show yet. A balance of zero is still drawn, as the
  // check below is against undefined and not for truth.
  const balance = useAddressBalance(address)
  return (
    // Screen readers get the copy button and the mark as two controls.
    <SilentTouchableView
      viewStyle={[styles.row, isSelected && styles.selected, isImported && styles.faint]}
      onPress={onPress}
    >
      <Text style={styles.index}>{index}</Text>
      <View style={styles.facts}>
        <AddressAndCopy address={address} style={styles.address} />
        {balance !== undefined && <Text style={styles.balance}>{formatUsdValue(balance)}</Text>}
      </View>
      <TouchableView
        role="checkbox"
        aria-label={formatAddressToShow(address)}
        aria-checked={isImported || isSelected}
        hitSlop={10}
        onPress={onPress}
      >
        <RoundCheck checked={isImported || isSelected} />
      </TouchableView>
    </SilentTouchableView>
  )
}

/**
 * Stands in for the address expected next while listing goes on. It uses the same row style, 60
 * high, so the real row can take its place without a jump, and it is hidden from screen readers.
 */
function NextRow({index}: {index: number}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View aria-hidden style={styles.row}>
      <Text style={styles.index}>{index}</Text>
      <Skeleton width={100} height={20} />
    </View>
  )
}

/**
 * Each row has a transparent border from the start, so selecting it changes colours and not its
 * size. The order in the style array matters: selected must follow row to override its border and
 * background.
 */
const getStyles = createGetStyles(colors => ({
  screen: {backgroundColor: colors['neutral-bg-2']},
  spinner: {flex: 1},
  list: {gap: 12, paddingHorizontal: 20, paddingBottom: 20},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 60,
    paddingHorizontal: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-1'],
  },
  selected: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light-1']},
  faint: {opacity: 0.5},
  index: {minWidth: 18, fontSize: 13, color: colors['neutral-body']},
  address: {fontSize: 14, fontWeight: '500', color: colors['neutral-title-1']},
  facts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  balance: {fontSize: 13, color: colors['neutral-body']},
}))
