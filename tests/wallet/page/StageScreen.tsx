import {useIsFocused} from '@react-navigation/native'
import {useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {View} from 'react-native'
import {globalSetActiveDappState} from '@/core/browser/activeDappState'
import {DappWebViewControl} from '@/features/browser/webview/DappWebViewControl'
import {GalleryScreen} from '@/features/testkits/gallery/GalleryScreen'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {stageAtom} from './stage'

export function StageScreen() {
  const stage = useAtomValue(stageAtom)
  if (!stage) return null
  if ('dappUrl' in stage) return <Dapp key={stage.dappUrl} origin={stage.dappUrl} />
  return <GalleryScreen only={stage.gallerySection} />
}

function Dapp({origin}: {origin: string}) {
  const isFocused = useIsFocused()
  useEffect(() => {
    globalSetActiveDappState({dappOrigin: origin, tabId: origin, isScreenHide: !isFocused})
    return () => globalSetActiveDappState({dappOrigin: null, tabId: null, isScreenHide: true})
  }, [origin, isFocused])
  return (
    <NormalScreenContainer2024 noHeader>
      <View style={{flex: 1}} testID={origin}>
        <DappWebViewControl dappOrigin={origin} dappTabId={origin} />
      </View>
    </NormalScreenContainer2024>
  )
}
