/*
 * Shows an NFT once for each holding, with its media, its description and a button to send it. The
 * route supplies the token, and useNftDetail turns the parameters into holdings and a send
 * function. Each card passes its own holding back to that function, so the right holder sends.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet, View} from 'react-native'
import type {NftHolding} from '@/core/assetDetail/holders'
import {useNftDetail} from '@/core/assetDetail/useNftDetail'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {collectionNameOf} from '@/core/portfolio/nfts/nftFacts'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useAction} from '@/ui/hooks/useAction'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {LargeMedia} from './nft/LargeMedia'
import {NftDescription} from './nft/NftDescription'
import {NftMenu, NftTitle} from './nft/nftHeader'
import {HolderLine} from './parts/HolderLine'
import {useDetailHeader} from './parts/useDetailHeader'

/** One NFT, with a card for each address that holds it. */
export function NFTDetailScreen() {
  // Without a token just the empty container is drawn, and the hooks of the inner component do not
  // run.
  const {token, ...params} = useRouteParams<'NftDetail'>()
  return (
    <NormalScreenContainer2024 type="bg1">{token && <NftDetail {...params} token={token} />}</NormalScreenContainer2024>
  )
}

function NftDetail(params: RouteParams['NftDetail']) {
  const {holdings, send} = useNftDetail(params)
  // Cards share this one action; the holding given to `run` decides which is sent.
  const {run} = useAction(send)
  useDetailHeader(<NftTitle nft={params.token} />, <NftMenu nft={params.token} />)
  // The key joins type and address, since one address can be held under two account types. A
  // holding without an account gets the key undefined-undefined, so the list can hold just one of
  // those.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {holdings.map(holding => (
        <HolderCard
          key={`${holding.account?.type}-${holding.account?.address}`}
          {...holding}
          onSend={() => run(holding)}
        />
      ))}
    </ScrollView>
  )
}

/**
 * Without an account the card still shows the media and the description, but has neither a holder
 * line nor a send button.
 */
function HolderCard({account, nft, onSend}: NftHolding & {onSend: () => void}) {
  const {t} = useTranslation()
  return (
    <View testID="nft-card" style={styles.card}>
      {account && <HolderLine account={account} />}
      <LargeMedia nft={nft} style={styles.media} />
      <NftDescription nft={nft} collectionName={collectionNameOf(nft)} />
      {account && <Button title={t('page.sendNFT.sendButton')} onPress={onSend} containerStyle={styles.send} />}
    </View>
  )
}

/**
 * Cards stand 40 apart and their parts 12, which keeps each button visibly with its own NFT.
 */
const styles = StyleSheet.create({
  content: {gap: 40, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 40},
  card: {gap: 12},
  media: {height: 360},
  send: {marginTop: 12},
})
