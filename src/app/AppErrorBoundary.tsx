/*
 * Shows its children until one of them throws while drawing, then a message with a button. The
 * failure is state: React sets it from the error, and the button clears it, which draws the
 * children anew.
 */
import {Component, type ErrorInfo, type PropsWithChildren} from 'react'
import {Button, Text, View} from 'react-native'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {hideSplash} from '@/platform/splash'
import {retryFailedLoads} from './laterCode'

interface State {
  /** In a record, because anything can be thrown, nothing too. */
  failure?: {error: unknown}
}

/** Stands in for the whole tree after an error that nobody else caught. */
export class AppErrorBoundary extends Component<PropsWithChildren, State> {
  static getDerivedStateFromError(error: unknown): State {
    return {failure: {error}}
  }

  override state: State = {}

  override componentDidCatch(error: unknown, {componentStack}: ErrorInfo) {
    // The error may come before any screen has hidden the start picture, which would cover the
    // message.
    hideSplash()
    reportError(error, {transaction: 'AppErrorBoundary', componentStack})
  }

  #tryAgain = () => {
    // Before the redraw, which asks for the same code again.
    retryFailedLoads()
    this.setState({failure: undefined})
  }

  override render() {
    const {failure} = this.state
    if (!failure) return this.props.children
    return (
      <View role="alert" style={style}>
        <Text>
          {t('global.somethingWentWrong', {reason: JSON.stringify(messageOf(failure.error) || failure.error)})}
        </Text>
        <Button title={t('page.newAddress.seedPhrase.backupFailedButton')} onPress={this.#tryAgain} />
      </View>
    )
  }
}

/**
 * Gives undefined for what has no message, so {code: 1} is shown whole. The null check is needed
 * because typeof null is 'object' and the in operator throws on it.
 */
function messageOf(error: unknown): unknown {
  return typeof error === 'object' && error !== null && 'message' in error ? error.message : undefined
}

const style = {flex: 1, justifyContent: 'center', paddingHorizontal: 12, backgroundColor: '#fff'} as const
