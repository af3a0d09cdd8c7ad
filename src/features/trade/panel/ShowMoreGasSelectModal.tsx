/*
 * Offers two ways to pay for gas and a list of levels, in a popover placed by the pressed gas
 * value. The selection lives in the `gas` object: presses call its handlers, and the marks on the
 * tabs and in the list are read back from it. Choosing a level closes the popover, while changing
 * the way to pay leaves it open, so a level can still be picked. usePlace turns the measured
 * rectangle into the card's position.
 */
import {useTranslation} from 'react-i18next'
import {type LayoutRectangle, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {MiniApprovalGasState} from '@/core/signing/mini/directSignState'
import {GasLevelList} from '@/features/gas/GasLevelList'
import {GasAccountIcon, GasIcon} from '@/features/gas/gasIcons'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {levelCost} from './gasCostText'

const EditArrow = glyphIcon('chevronRight', {size: 16})

/**
 * In display order. `as const` keeps each `method` a literal type, so onChangeGasMethod is given
 * one of these two values and not just any string.
 */
const METHODS = [
  {method: 'native', title: 'page.swap.useGasToken', Icon: GasIcon},
  {method: 'gasAccount', title: 'page.swap.useGasAccount', Icon: GasAccountIcon},
] as const

const GAP = 10
/**
 * The width is an upper limit. The height is never applied to the card: it is the estimate by
 * which usePlace keeps the top edge on screen, so it has to follow any change in the height of the
 * content.
 */
const CARD = {width: 320, height: 286}

interface ShowMoreGasSelectModalProps {
  gas: MiniApprovalGasState
  /** Where the pressed value lies in the window. */
  layout: LayoutRectangle
  onCancel: () => void
}

/** Chooses who pays the gas, and at which level. It stands above the gas line, as far as the screen has room. */
export function ShowMoreGasSelectModal({gas, layout, onCancel}: ShowMoreGasSelectModalProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const place = usePlace(layout)

  // For the custom level the selection is reported first and the edit is asked for second. The
  // popover then closes in either case, through the same callback as a dismissal, so the owner
  // cannot tell the two apart.
  function choose(level: GasLevel) {
    gas.externalPanelSelection(level)
    if (level.level === 'custom') gas.handleClickEdit()
    onCancel()
  }

  // The custom level gets an arrow in place of a cost and returns before levelCost is asked. Other
  // levels show their cost, in red when `isTooMuch` is set.
  function detailsOf({level}: GasLevel) {
    if (level === 'custom') return {value: <EditArrow color={colors2024['neutral-foot']} />}
    const {text, isTooMuch} = levelCost(gas, level)
    return {value: <Text style={[styles.cost, isTooMuch && styles.tooMuch]}>{text}</Text>}
  }

  // Names both the dialog and the radio group. Inside the METHODS loop the same word stands for
  // one method's translation key.
  const title = t('page.signTx.gasSelectorTitle')
  return (
    <CentredModal visible label={title} overlayClose overlayStyle={styles.overlay} onCancel={onCancel}>
      <SilentTouchableView style={[styles.card, place]} viewStyle={styles.content}>
        <View role="radiogroup" aria-label={title} style={styles.tabs}>
          {METHODS.map(({method, title, Icon}) => (
            <GasMethod
              key={method}
              title={t(title)}
              Icon={Icon}
              active={gas.gasMethod === method}
              onChange={() => gas.onChangeGasMethod(method)}
            />
          ))}
        </View>
        <GasLevelList
          look="popover"
          gasList={gas.gasList}
          selectedLevel={gas.selectedGas.level}
          detailsOf={detailsOf}
          onSelect={choose}
        />
      </SilentTouchableView>
    </CentredModal>
  )
}

/**
 * Pins the card by its bottom and right edges, so it grows upward and to the left, and its right
 * edge lines up with that of the pressed value.
 */
function usePlace({x, y, width}: LayoutRectangle) {
  const screen = useWindowDimensions()
  const {top} = useSafeAreaInsets()
  // The card ends GAP above the value unless its top would then leave the safe area. With a top
  // inset of 50 the limit is 50 + 10 + 286 = 346: a value at y 500 gives 490, but one at y 200
  // gives 346, and the card covers the gas line instead.
  const lowerEdge = Math.max(y - GAP, top + GAP + CARD.height)
  // Offsets count from the window's far edges. In a window 390 wide, a value at x 250 with width
  // 120 gives `right` 20 and the full width of 320. Were its right edge at 310, the width would
  // shrink to 300, leaving GAP free at the left.
  return {
    bottom: screen.height - lowerEdge,
    right: screen.width - x - width,
    width: Math.min(CARD.width, x + width - GAP),
  }
}

interface GasMethodProps {
  title: string
  Icon: IconComponent
  active: boolean
  onChange: () => void
}

function GasMethod({title, Icon, active, onChange}: GasMethodProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const color = colors2024[active ? 'neutral-InvertHighlight' : 'neutral-foot']
  return (
    <TouchableView role="radio" aria-checked={active} onPress={onChange} style={[styles.tab, active && styles.active]}>
      <Icon width={16} height={16} color={color} />
      <Text style={[styles.tabTitle, {color}]}>{title}</Text>
    </TouchableView>
  )
}

/**
 * The overlay is transparent, so the form stays visible around the card, which is set off by its
 * border and shadow.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  overlay: {backgroundColor: 'transparent'},
  card: {
    position: 'absolute',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-3'],
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.16)',
  },
  content: {gap: 12, padding: 12},
  tabs: {flexDirection: 'row', padding: 1, borderWidth: 1, borderRadius: 12, borderColor: colors2024['neutral-line']},
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 6,
    borderRadius: 10,
  },
  active: {backgroundColor: colors2024['brand-default']},
  tabTitle: {...roundedFont(13, '700', 16), flexShrink: 1},
  cost: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
  tooMuch: {color: colors2024['red-default']},
}))
