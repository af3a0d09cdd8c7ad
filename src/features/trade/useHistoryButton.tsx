import {useEffect, useEffectEvent} from 'react'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {HistoryButton} from './HistoryButton'

/** Puts the button that opens a form's history into the header of its screen. */
export function useHistoryButton(label: string, onPress: () => void) {
  const navigation = useFernoAppNavigation()
  const press = useEffectEvent(onPress)
  useEffect(() => {
    navigation.setOptions({headerRight: () => <HistoryButton label={label} onPress={() => press()} />})
  }, [navigation, label])
}
