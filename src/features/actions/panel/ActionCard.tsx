/*
 * Draws one request as a card: a header with the title, optional icons with tips and a button for
 * the raw data, then the children below a divider. A request that could not be decoded gets a
 * paler title and an info icon whose bubble holds the explanation. Raw data opens in a global
 * sheet, so the card keeps no open state of its own.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {createGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Card} from '../Card'
import {getActionsStyle} from '../getActionsStyle'
import {Divide} from '../tables'
import {NoActionAlert, type NoActionAlertProps} from './NoActionAlert'

/**
 * Both icons are created once at module level. Created during a draw, they would be new component
 * types each time and React would remount them.
 */
const SpeedUpIcon = glyphIcon('zap', {size: 16, filled: true})
const Arrow = glyphIcon('chevronRight', {size: 14})

/**
 * Derived from the sheet's own props, so what the card receives can be passed on to the sheet
 * unchanged.
 */
type RawRequest = SheetProps['VIEW_RAW_DETAILS']

interface ActionCardProps extends RawRequest {
  title: string
  /**
   * Puts an icon with an explaining tip before the title.
   */
  isSpeedUp?: boolean
  /** Given for a request that could not be decoded. */
  undecoded?: NoActionAlertProps
  /**
   * Without children the divider and the container are left out too, and the card is just its
   * header.
   */
  children?: ReactNode
}

/** One action under its title. */
export function ActionCard({title, isSpeedUp, undecoded, raw, abi, children}: ActionCardProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  // Header and container styles come from the shared set, and `styles` holds those of this card
  // alone.
  const layout = useThemeStyles(getActionsStyle).styles
  return (
    <Card>
      <View style={layout.actionHeader}>
        {isSpeedUp && (
          <IconTip label={t('page.signTx.speedUpTooltip')}>
            <SpeedUpIcon color={colors['blue-default']} />
          </IconTip>
        )}
        <Text role="heading" style={[styles.title, undecoded && styles.unknownTitle]}>
          {isolateDirection(title)}
        </Text>
        {undecoded && (
          <IconTip label={t('page.signTx.sigCantDecode')} content={<NoActionAlert {...undecoded} />}>
            <RcIconInfoCC width={16} height={16} color={colors['neutral-foot']} />
          </IconTip>
        )}
        <TouchableView
          onPress={() => createGlobalBottomSheetModal({name: 'VIEW_RAW_DETAILS', raw, abi})}
          style={styles.viewRaw}
        >
          <Text style={styles.viewRawText}>{t('page.signTx.viewRaw')}</Text>
          <Arrow color={colors['neutral-foot']} />
        </TouchableView>
      </View>
      {children ? (
        <>
          <Divide />
          <View style={layout.container}>{children}</View>
        </>
      ) : null}
    </Card>
  )
}

/** Shows the label in a dark bubble, or the content in a light one. */
function IconTip({label, content, children}: {label: string; content?: ReactNode; children: ReactNode}) {
  // `content` takes the place of the label in the bubble and also makes it light. The label still
  // names the button for screen readers, so it is needed in both cases.
  const {styles} = useThemeStyles(getStyles)
  return (
    <Tip
      placement="bottom"
      content={content ?? label}
      isLight={Boolean(content)}
      pressableProps={{role: 'button', 'aria-label': label, hitSlop: 0, style: styles.iconTarget}}
    >
      {children}
    </Tip>
  )
}

/**
 * The padding of `iconTarget` enlarges the press area and the equal negative margin gives the
 * space back: an icon of 16 can be pressed over 16 + 2 × 14 = 44, the minimum height of `viewRaw`,
 * while the header is laid out as if it were 16. The automatic margin of `viewRaw` pushes it to
 * the end of the row.
 */
const getStyles = createGetStyles(colors => ({
  title: {...roundedFont(16, '700', 20), flexShrink: 1, paddingVertical: 12, color: colors['neutral-title-1']},
  unknownTitle: {color: colors['neutral-foot']},
  iconTarget: {padding: 14, margin: -14},
  viewRaw: {flexDirection: 'row', alignItems: 'center', minHeight: 44, marginLeft: 'auto'},
  viewRawText: {...roundedFont(13, '400', 16), color: colors['neutral-body']},
}))
