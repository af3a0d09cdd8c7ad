/*
 * Renders the exports of the sections module one below the other, or just the one that is asked
 * for. An export's name serves as filter, as React key and as the way to look up its component.
 */
import {createElement} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {AppColorSchemes} from '@/ui/theme/themeMode'
import {useAppTheme} from '@/ui/theme/useAppTheme'
import * as sections from './sections'

const themes = AppColorSchemes.map(key => ({key, label: key}))
/**
 * Each export has to be a component that works without props, since it is created with a key
 * alone.
 */
const sectionNames = Object.keys(sections)

/** Every component that screens are made of, in its states. `only` names the one section to show. */
export function GalleryScreen({only}: {only?: string}) {
  const {appTheme, toggleThemeMode} = useAppTheme({isAppTop: true})
  const shown = sectionNames.filter(name => !only || name === only)
  // A misspelt name fails here with the list of valid ones, instead of showing an empty screen.
  if (!shown.length) throw new Error(`The gallery has no section ${only}, only ${sectionNames.join(', ')}`)
  return (
    <NormalScreenContainer2024 noHeader>
      <ScrollView contentContainerStyle={styles.content}>
        {!only && <PillsSwitch options={themes} value={appTheme} onTabChange={toggleThemeMode} />}
        {shown.map(name => createElement(Reflect.get(sections, name), {key: name}))}
      </ScrollView>
    </NormalScreenContainer2024>
  )
}

const styles = StyleSheet.create({
  content: {padding: 20, gap: 16},
})
