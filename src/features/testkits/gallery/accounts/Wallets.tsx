/*
 * Shows how wallets, tokens, chains and plain cards look, from fixed samples and without reading
 * the wallet's accounts. Two sample accounts feed the address rows, and the table of keyring types
 * feeds the icons, so a type added there turns up here by itself.
 */
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {AddressItemShadowView} from '@/ui/accounts/AddressItemShadowView'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {WalletPin} from '@/ui/accounts/WalletPin'
import {Card as ClassicCard} from '@/ui/classic/Card'
import {Card} from '@/ui/components/Card'
import {ListItem} from '@/ui/components/ListItem'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {HardwareSVG} from '@/ui/icons/addressIcons'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {TestnetChainLogo} from '@/ui/tokens/TestnetChainLogo'
import {SAMPLE_ADDRESS as address, SAMPLE_ACCOUNT} from '../../samples/sampleAccount'
import {Row, Section} from '../Section'

/**
 * The second address swaps the first digit after "0x" for an "a" and keeps the length: 0x12…
 * becomes 0xa2…. The rows are keyed by address, so the two must differ. Its long alias tests how
 * the row cuts a name.
 */
const accounts = [
  {...SAMPLE_ACCOUNT, brandName: KEYRING_TYPE.HdKeyring},
  {
    address: `0xa${address.slice(3)}`,
    brandName: KEYRING_TYPE.LedgerKeyring,
    aliasName: 'A name that is too long for one line',
    balance: 9.999,
  },
]

/**
 * Icons come once with an address and once without, at a smaller size. The extra undefined stands
 * for an unknown type and needs the key "none". Both lists may use the same keys, because React
 * compares keys only within one array. The logo names include one letter words, an emoji and the
 * characters & and <, which would break markup if they were put into it unescaped.
 */
export function Wallets() {
  return (
    <>
      <Section title="Addresses">
        {accounts.map(account => (
          <AddressItemShadowView key={account.address}>
            <AddressItem account={account} style={{padding: 16}} />
            <WalletPin />
          </AddressItemShadowView>
        ))}
        <Row>
          {[...Object.values(KEYRING_TYPE), undefined].map(type => (
            <WalletIcon key={type ?? 'none'} type={type} address={address} />
          ))}
          {Object.values(KEYRING_TYPE).map(type => (
            <WalletIcon key={type} type={type} width={24} height={24} />
          ))}
          <WalletIcon type={KEYRING_TYPE.KeystoneKeyring} address={address} width={80} height={80} />
        </Row>
      </Section>
      <Section title="Tokens and chains">
        <Row>
          <AssetAvatar chain="eth" size={40} />
          <AssetAvatar size={40} logoStyle={{borderRadius: 8}} />
          <ChainIconImage chainServerId="eth" size={32} />
          <TestnetChainLogo name="Sepolia" size={32} />
          <TestnetChainLogo name="A Beta" />
          <TestnetChainLogo name="🦊&<Fox" size={40} />
        </Row>
      </Section>
      <Section title="Cards and rows">
        <Card onPress={() => {}} hasArrow>
          <Text>Card</Text>
        </Card>
        <ClassicCard shadow style={{padding: 16}}>
          <Text style={{color: 'black'}}>Classic card</Text>
        </ClassicCard>
        <ListItem title="Hardware wallet" subText="Ledger, Keystone, OneKey" Icon={HardwareSVG} onPress={() => {}} />
        <ListItem title="Disabled" Icon={HardwareSVG} onPress={() => {}} disabled />
        <Row>
          <Skeleton width={40} height={40} borderRadius={20} />
          <Skeleton width={180} height={20} />
        </Row>
      </Section>
    </>
  )
}
