import {type ReactNode, useLayoutEffect} from 'react'
import {HeaderBackButton} from '@/ui/navigation/HeaderBackButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Fills the header of the calling screen. */
export function useDetailHeader(title: ReactNode, right: ReactNode) {
  const navigation = useFernoAppNavigation()
  const color = useTheme2024().colors2024['neutral-title-1']
  useLayoutEffect(() => {
    navigation.setOptions({
      // The usual reach of the back button would cover what lies under the header.
      headerLeft: () => <HeaderBackButton color={color} hitSlop={0} />,
      headerTitle: () => title,
      headerRight: () => right,
    })
  }, [navigation, color, title, right])
}
