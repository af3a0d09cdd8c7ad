/*
 * Draws a button that folds or unfolds a group, with the group's total at the other end of the
 * row. It holds no state: a press calls `onPressFold`, and the look changes only when the owner
 * passes a new `fold`. The button's text, its chevron and its expanded state for screen readers
 * all come from that one flag, so they cannot disagree.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {ASSETS_SECTION_HEADER} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {cardStyle} from './rows/cardStyle'
import {RowText} from './rows/RowText'

/**
 * Made once at module level. An icon component created during a render would be a new type each
 * time and would be mounted again.
 */
const OpenIcon = glyphIcon('chevronDown', {size: 16, strokeWidth: 2.5})
const CloseIcon = glyphIcon('chevronUp', {size: 16, strokeWidth: 2.5})

interface TokenRowSectionHeaderProps {
  /** The total of the group. */
  str: string
  /** The group is closed. */
  fold: boolean
  /**
   * Carries no new state, so the owner must flip `fold` itself.
   */
  onPressFold: () => void
  /** Names the group for screen readers. */
  name?: string
  style?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
}

/** Opens and closes a group of folded assets. */
export function TokenRowSectionHeader({str, fold, onPressFold, name, style, buttonStyle}: TokenRowSectionHeaderProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The title names what a press will do, not the present state: a closed group offers 'all' with
  // a chevron down, an open one offers 'less' with a chevron up.
  const title = t(fold ? 'page.tokenDetail.action.all' : 'page.tokenDetail.action.less')
  const Icon = fold ? OpenIcon : CloseIcon
  // Without a `name` the label is left undefined, and screen readers can fall back on the visible
  // title.
  return (
    <View style={[styles.row, style]}>
      <TouchableView
        aria-label={name && `${title}: ${name}`}
        aria-expanded={!fold}
        hitSlop={4}
        onPress={onPressFold}
        style={[styles.button, buttonStyle]}
      >
        <RowText style={styles.title}>{title}</RowText>
        <Icon color={colors2024['neutral-foot']} />
      </TouchableView>
      <RowText style={styles.total}>{str}</RowText>
    </View>
  )
}

/**
 * `cardStyle` is spread first so that the button's own size and radius win over it. Half of the
 * height as radius gives fully round ends, so the two must change together. `flexShrink` makes a
 * long total give way before the button does.
 */
const getStyle = createGetStyles2024(theme => ({
  row: {
    height: ASSETS_SECTION_HEADER,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingRight: 16,
  },
  button: {
    ...cardStyle(theme),
    minWidth: 100,
    height: ASSETS_SECTION_HEADER,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: ASSETS_SECTION_HEADER / 2,
  },
  title: {...roundedFont(15, '700', 20), color: theme.colors2024['neutral-body']},
  total: {...roundedFont(17, '500', 22), flexShrink: 1, color: theme.colors2024['neutral-body']},
}))
