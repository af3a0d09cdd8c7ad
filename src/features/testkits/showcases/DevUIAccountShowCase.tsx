/*
 * Draws address rows and wallet icons for each entry of `KEYRING_TYPE`, so that the looks of all
 * keyrings can be compared on one page. The rows and icons share one sample account, and only the
 * keyring type changes between them. A new entry in `KEYRING_TYPE` appears in both topics without
 * a change here.
 */
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native'
import {preferenceService} from '@/core/container'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Text} from '@/ui/components/Text'
import {roundedFont} from '@/ui/theme/fontFaces'
import {SAMPLE_ACCOUNT} from '../samples/sampleAccount'
import {Property, Showcase, Summary, Topic} from './Showcase'

export function DevUIAccountShowCase() {
  return (
    <Showcase title="Address">
      <AddressItems />
      <WalletIcons />
    </Showcase>
  )
}

function AddressItems() {
  // May be undefined when there is no account. The whole property is then left out, and the sample
  // rows still show.
  const current = preferenceService.getFallbackAccount()?.address
  return (
    <Topic title="AddressItem">
      <Summary>
        Shows the basic facts of an imported address, from the address alone. With a function as its child, the caller
        arranges the inner parts.
      </Summary>
      {current && (
        <Property line="Your current address">
          <AddressItem address={current} />
        </Property>
      )}
      {Object.entries(KEYRING_TYPE).map(([key, type]) => {
        // The spread makes a new object per keyring, so the shared sample is never changed. The
        // type also serves as the brand name.
        const account = {...SAMPLE_ACCOUNT, brandName: type, type}
        return (
          <View key={key} style={styles.keyring}>
            <Text style={styles.keyringName}>KEYRING_TYPE.{key}</Text>
            <AddressItem account={account} />
          </View>
        )
      })}
      <Property line="account.brandName: KEYRING_TYPE " />
      <Property line="account.type: KEYRING_TYPE " note="use `account.brandName` to show brand icon" />
    </Topic>
  )
}

function WalletIcons() {
  // A third of the window less 16, rounded down first: a window of 400 gives 133 - 16 = 117. The
  // grid is then set to 3 * 117 = 351, so three cells fill a row and the fourth wraps. A
  // horizontal scroll view puts no limit on its content's width, so without this fixed width the
  // cells would not wrap.
  const width = Math.floor(useWindowDimensions().width / 3) - 16
  return (
    <Topic title="WalletIcon">
      <Summary>Wallet icon component.</Summary>
      <ScrollView horizontal>
        <View style={[styles.grid, {width: 3 * width}]}>
          {Object.values(KEYRING_TYPE).map(type => (
            <View key={type} style={[styles.cell, {width}]}>
              <WalletIcon type={type} address={SAMPLE_ACCOUNT.address} width={64} height={64} />
              <Text style={styles.caption}>{type}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
    </Topic>
  )
}

/**
 * An icon of 64, a gap of 4 and one caption line of 20 take 88, and two lines take 108, so both
 * fit the minimum height of 110. A longer caption makes its cell grow.
 */
const styles = StyleSheet.create({
  keyring: {gap: 6},
  keyringName: roundedFont(14, '700', 18),
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: 8},
  cell: {minHeight: 110, alignItems: 'center', gap: 4},
  caption: {...roundedFont(16, '700', 20), textAlign: 'center'},
})
