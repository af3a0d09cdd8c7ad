import type {ReactNode} from 'react'
import {GasLessAnimatedWrapper} from '@/features/gas/GasLessAnimatedWrapper'
import {Button} from '@/ui/classic/Button'
import {Tip} from '@/ui/components/Tip'
import type {ActionRowProps} from './ActionRowProps'
import {footerButtonStyles as styles} from './footerButtonStyles'

type Look = Pick<
  ActionRowProps,
  'disabledProcess' | 'tooltipContent' | 'gasLess' | 'gasLessThemeColor' | 'isGasNotEnough'
>

interface SignButtonProps extends Look {
  title: string
  icon?: ReactNode
  onPress: () => void
  /** "process" is only outlined, unless free gas pays. */
  type: 'submit' | 'process'
  loading?: boolean
}

/** The first button of a row. It tells why it is disabled, and takes a sponsor's colour. */
export function SignButton({
  title,
  icon,
  onPress,
  type,
  loading,
  disabledProcess,
  tooltipContent,
  ...gas
}: SignButtonProps) {
  const sponsorColor = gas.gasLess ? gas.gasLessThemeColor : undefined
  const button = (
    <GasLessAnimatedWrapper
      {...gas}
      showOrigin={!gas.gasLess}
      type={type}
      title={title}
      icon={icon}
      titleStyle={styles.title}
    >
      <Button
        ghost={type === 'process' && !gas.gasLess}
        title={title}
        icon={icon}
        disabled={disabledProcess}
        loading={loading}
        onPress={onPress}
        buttonStyle={[styles.button, sponsorColor ? {backgroundColor: sponsorColor} : null]}
        titleStyle={styles.title}
      />
    </GasLessAnimatedWrapper>
  )
  return (
    <Tip
      content={tooltipContent}
      noPressable={!tooltipContent}
      pressableProps={{hitSlop: 0, accessibilityHint: tooltipContent}}
    >
      {button}
    </Tip>
  )
}
