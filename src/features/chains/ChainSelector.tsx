/*
 * Offers a button for the chosen chain and a function that opens the chain sheet, which can also
 * be called without the button. The button holds no state: its chain comes from the value prop,
 * and a new choice goes out through onChange. The function ties the sheet's life to its callbacks,
 * removing it by id before it passes either event on.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'

const ArrowIcon = glyphIcon('chevronDown', {size: 16})

/**
 * The button's own look and hooks are added to the sheet's props. They are taken out first, and
 * what remains goes to the sheet.
 */
interface ChainButtonProps extends ChainSelectorProps {
  style?: StyleProp<ViewStyle>
  onAfterOpen?: () => void
  /** Marks the logo with the state of the chain's custom endpoint. */
  isShowRPCStatus?: boolean
  /** Stands in the button while no chain is chosen. */
  placeholder?: string
  /** Fits behind the title of a card. */
  isSmall?: boolean
}

/** A button that shows the chosen chain, and opens the sheet to choose another. */
export function ChainSelector({
  style,
  onAfterOpen,
  isShowRPCStatus,
  placeholder,
  isSmall,
  ...selector
}: ChainButtonProps) {
  const {onChange, onClose, titleText, ...sheetProps} = selector
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // Undefined when no known chain matches the value. The logo is then left out, and the button's
  // text falls back to the placeholder and after that to the sheet's general title.
  const chain = useFindChain({enum: sheetProps.value})
  const title = t('page.component.ChainSelector.title')

  // A titleText from the caller wins over the general title. onAfterOpen runs right after the
  // sheet is requested and does not wait for a choice.
  function open() {
    openChainSelector({...sheetProps, titleText: titleText ?? title, onChange, onClose})
    onAfterOpen?.()
  }

  return (
    <TouchableView
      accessibilityHint={title}
      hitSlop={isSmall ? 6 : 2}
      style={[styles.button, isSmall && styles.small, style]}
      onPress={open}
    >
      {chain && (
        <View aria-hidden>
          <ChainIconImage
            chainEnum={chain.enum}
            size={isSmall ? 16 : 24}
            style={styles.logo}
            isShowRPCStatus={isShowRPCStatus}
          />
        </View>
      )}
      <Text numberOfLines={1} style={[styles.name, isSmall && styles.smallName]}>
        {chain?.name ?? placeholder ?? title}
      </Text>
      <ArrowIcon color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/** Opens the sheet, and removes it again when the person has chosen or leaves. */
export function openChainSelector({onChange, onClose, ...props}: ChainSelectorProps) {
  // The caller's props are spread first, so the name, the modal props and the two wrapped
  // callbacks set here take precedence.
  const id = createGlobalBottomSheetModal2024({
    ...props,
    name: 'SELECT_CHAIN_WITH_SUMMARY',
    bottomSheetModalProps: {enableContentPanningGesture: true},
    // Removal comes before the caller's onChange, so a handler that navigates or opens another
    // sheet does not do so with this one still registered.
    onChange(chain) {
      removeGlobalBottomSheetModal2024(id)
      onChange(chain)
    },
    // Leaving without a choice needs the same removal; the caller's handler is optional here.
    onClose() {
      removeGlobalBottomSheetModal2024(id)
      onClose?.()
    },
  })
}

/**
 * The minimum heights go together with the hitSlop of the button: 40 + 2 × 2 and 32 + 2 × 6 both
 * give a touch height of 44. Change one and the other has to follow.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-5'],
  },
  small: {minHeight: 32},
  smallName: roundedFont(14, '700', 18),
  logo: {borderRadius: 12},
  name: {...roundedFont(16, '700', 20), flexGrow: 1, flexShrink: 1, color: colors2024['neutral-title-1']},
}))
