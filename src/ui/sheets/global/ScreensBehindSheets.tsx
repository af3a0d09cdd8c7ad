import {useAtomValue} from 'jotai'
import type {PropsWithChildren} from 'react'
import {StyleSheet, View} from 'react-native'
import {outOfReach} from '../../layout/outOfReach'
import {openSheetsAtom} from '../openSheets'

/** Around the screens: while a sheet darkens them, neither a screen reader nor the keyboard's focus reaches them. */
export function ScreensBehindSheets({children}: PropsWithChildren) {
  const isCovered = useAtomValue(openSheetsAtom).length > 0
  return (
    <View style={styles.screens} {...outOfReach(isCovered)}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  screens: {flex: 1},
})
