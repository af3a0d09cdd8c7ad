/*
 * Draws a pill that names the chosen gas level and, on a press, a modal menu of levels anchored to
 * it. The press measures the pill in the window and stores the resulting edges in `place`, which
 * doubles as the open flag: the modal is mounted while it is set and the button is not disabled. A
 * press on the backdrop, a close request from the system or a choice in the list clears it again.
 * On iOS the list is shown in reverse, from a copy, because `reverse` would reorder the caller's
 * array in place.
 */
import {useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Modal, Pressable, StyleSheet, useWindowDimensions, type View, type ViewStyle} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {osName} from '@/platform/os'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasLevelList} from '../GasLevelList'
import {ArrowDown} from '../gasIcons'
import {getGasLevelI18nKey} from '../gasLevels'

/**
 * Gap in points between the button and the menu, used on whichever side the menu opens.
 */
const OFFSET = 5

interface GasMenuButtonProps {
  gasList: readonly GasLevel[]
  selectedGas: GasLevel
  showCustomGasPrice: boolean
  disabled?: boolean
  /**
   * Called only when the level differs from `selectedGas`.
   */
  onSelect: (level: GasLevel) => void
  /** Follows every press on the custom level, so that a custom price can be changed again. */
  onCustom: () => void
}

/** Names the chosen level, and opens a menu of all levels. */
export function GasMenuButton(props: GasMenuButtonProps) {
  const {gasList, selectedGas, showCustomGasPrice, disabled, onSelect, onCustom} = props
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const screen = useWindowDimensions()
  const button = useRef<View>(null)
  const [place, setPlace] = useState<ViewStyle>()
  const close = () => setPlace(undefined)
  const name = t(getGasLevelI18nKey(selectedGas.level))

  // Measures anew on each press, so a button that has moved since the last opening still gets its
  // menu beside it. The position arrives in a callback, so the menu appears only after the
  // measurement.
  function open() {
    button.current?.measureInWindow((x, y, width, height) => {
      // A button in the lower half gets a menu that grows upwards, otherwise downwards. On a
      // screen 800 high, a button at y 700 gives bottom 800 - 700 + 5 = 105; one at y 100 with
      // height 32 gives top 137.
      const side = y > screen.height / 2 ? {bottom: screen.height - y + OFFSET} : {top: y + height + OFFSET}
      // Lines up the right edges: on a screen 390 wide, a button at x 250 with width 120 gives
      // right 20.
      setPlace({...side, right: screen.width - x - width})
    })
  }

  // Closes first, so the menu is on its way out before a callback can open something else. A newly
  // chosen custom level triggers both callbacks, `onSelect` before `onCustom`.
  function choose(gas: GasLevel) {
    close()
    if (gas.level !== selectedGas.level) onSelect(gas)
    if (gas.level === 'custom') onCustom()
  }

  return (
    <>
      <TouchableView
        ref={button}
        aria-label={`${t('page.sign.transactionSpeed')}: ${name}`}
        aria-expanded={Boolean(place)}
        disabled={disabled}
        hitSlop={6}
        onPress={open}
        style={[styles.pill, disabled && styles.disabled]}
      >
        <Text style={styles.name}>{name}</Text>
        <ArrowDown color={colors2024['neutral-foot']} />
      </TouchableView>
      {place && !disabled && (
        <Modal transparent visible aria-label={t('page.sign.transactionSpeed')} onRequestClose={close}>
          <Pressable role="button" aria-label={t('global.Cancel')} onPress={close} style={styles.backdrop} />
          <AutoLockView style={[styles.menu, place]}>
            <Text style={styles.heading}>{t('page.sign.transactionSpeed')}</Text>
            <GasLevelList
              gasList={osName() === 'ios' ? [...gasList].reverse() : gasList}
              selectedLevel={selectedGas.level}
              showCustomGasPrice={showCustomGasPrice}
              onSelect={choose}
            />
          </AutoLockView>
        </Modal>
      )}
    </>
  )
}

const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 32,
    paddingLeft: 12,
    paddingRight: 8,
    borderRadius: 16,
    backgroundColor: colors['neutral-card-2'],
  },
  disabled: {opacity: 0.5},
  name: {...roundedFont(14, '700', 18), color: colors2024['neutral-body']},
  backdrop: {flex: 1, cursor: 'auto', outlineWidth: 0, outlineStyle: 'solid'},
  menu: {
    position: 'absolute',
    width: 220,
    paddingBottom: 4,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-bg-1'],
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.16)',
  },
  heading: {...roundedFont(13, '500', 17), padding: 16, paddingBottom: 4, color: colors2024['neutral-foot']},
}))
