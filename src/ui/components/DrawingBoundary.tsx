/*
 * Catches what its children throw while they are drawn, reports it and shows a failure with a
 * retry button in their place. Errors in event handlers or in promises do not come here.
 */
import {Component, type ErrorInfo, type PropsWithChildren} from 'react'
import {useTranslation} from 'react-i18next'
import {reportError} from '@/platform/crashReports'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {LoadFailure} from './LoadFailure'

/** Keeps an error in drawing one screen or sheet to that place. The rest of the app goes on. */
export class DrawingBoundary extends Component<PropsWithChildren, {hasFailed: boolean}> {
  /**
   * React calls this while drawing, so it must have no side effects. The report waits for
   * `componentDidCatch`.
   */
  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override state = {hasFailed: false}

  override componentDidCatch(error: unknown, {componentStack}: ErrorInfo) {
    reportError(error, {transaction: 'DrawingBoundary', componentStack})
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children
    // The retry mounts the children anew, without their former state. If they throw again, the
    // failure returns.
    return <DrawingFailure onRetry={() => this.setState({hasFailed: false})} />
  }
}

/**
 * A function of its own, because a class cannot use hooks.
 */
function DrawingFailure({onRetry}: {onRetry: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return <LoadFailure message={t('global.unknownError')} onRetry={onRetry} waitsForPress style={styles.place} />
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  place: {flexGrow: 1, justifyContent: 'center', paddingVertical: 48, backgroundColor: colors2024['neutral-bg-1']},
}))
