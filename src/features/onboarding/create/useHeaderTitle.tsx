import {useLayoutEffect} from 'react'
import {HeaderTitleText2024} from '@/ui/navigation/HeaderTitleText2024'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** Several flows pass the calling screen, each under a title of its own. */
export function useHeaderTitle(title: string) {
  const navigation = useFernoAppNavigation()
  useLayoutEffect(() => {
    navigation.setOptions({title, headerTitle: () => <HeaderTitleText2024>{title}</HeaderTitleText2024>})
  }, [navigation, title])
}
