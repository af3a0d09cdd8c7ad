import {ScrollView, StyleSheet} from 'react-native'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {AppColorSchemes} from '@/ui/theme/themeMode'
import {useAppTheme} from '@/ui/theme/useAppTheme'
import {Buttons} from './Buttons'
import {Controls} from './Controls'
import {Fields} from './Fields'
import {Icons} from './Icons'
import {Importing} from './Importing'
import {Sheets} from './Sheets'
import {Toasts} from './Toasts'
import {Wallets} from './Wallets'

const themes = AppColorSchemes.map(key => ({key, label: key}))

/** Every component that screens are made of, in its states. */
export function GalleryScreen() {
  const {appTheme, toggleThemeMode} = useAppTheme({isAppTop: true})
  return (
    <NormalScreenContainer2024 noHeader>
      <ScrollView contentContainerStyle={styles.content}>
        <PillsSwitch options={themes} value={appTheme} onTabChange={toggleThemeMode} />
        <Buttons />
        <Controls />
        <Fields />
        <Importing />
        <Wallets />
        <Toasts />
        <Sheets />
        <Icons />
      </ScrollView>
    </NormalScreenContainer2024>
  )
}

const styles = StyleSheet.create({
  content: {padding: 20, gap: 16},
})
