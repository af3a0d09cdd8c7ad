import type {ReactNode} from 'react'
import {View} from 'react-native'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {ListLook} from './ChainRows'

interface SelectorFrameProps {
  look: ListLook
  header: ReactNode
  children: ReactNode
}

/** The body of a chain selector's sheet. In the 2024 design its header drags the sheet. */
export function SelectorFrame({look, header, children}: SelectorFrameProps) {
  const {styles} = useTheme2024({getStyle})
  const Header = look === 'classic' ? View : BottomSheetHandlableView
  return (
    <AutoLockView style={[styles.body, look === 'cards' && styles.behindCards]}>
      <Header style={[styles.header, look === 'classic' && styles.classicHeader]}>{header}</Header>
      {children}
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1},
  behindCards: {backgroundColor: colors2024['neutral-bg-0'] ?? colors2024['neutral-bg-1']},
  header: {gap: 12, paddingHorizontal: 20, paddingBottom: 16},
  classicHeader: {paddingTop: 12},
}))
