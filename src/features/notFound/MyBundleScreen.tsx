import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {Text} from '@/ui/components/Text'

/** A place that is kept for bundles of addresses. */
export function MyBundleScreen() {
  return (
    <NormalScreenContainer overwriteStyle={{alignItems: 'center', justifyContent: 'center'}}>
      <Text style={{fontSize: 16}}>MyBundle Screen</Text>
    </NormalScreenContainer>
  )
}
