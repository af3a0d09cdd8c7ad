import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {finalTx} from '@/core/gas/draft/TxDraft'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useTestnetReview} from '@/core/signing/transaction/useTestnetReview'
import {TestnetActions} from '@/features/actions/TestnetActions'
import {TestnetTag} from '@/features/actions/TestnetTag'
import {FooterBar} from '../footer/FooterBar'
import {SignFrame} from '../frame/SignFrame'
import {DraftGasLine, DraftSettings} from './draftControls'
import {Loading} from './Loading'
import {NonceWarning} from './NonceWarning'
import {ReviewFailure} from './ReviewFailure'
import type {TxAnswers, TxScreenProps} from './TxScreenProps'

/** The approval of a transaction on a network that a person added. */
export function SignTestnetTx({tx, originLogo, onSubmit, onCancel}: TxScreenProps & TxAnswers) {
  const {request, chain, account, origin} = tx
  const {signable, setDraft, cost, error, retry} = useTestnetReview(tx)
  const draft = signable?.draft
  const {t} = useTranslation()
  const isSafe = account.type === KEYRING_TYPE.GnosisKeyring

  const gasLine = (
    <DraftGasLine
      draft={draft}
      setDraft={setDraft}
      isReady={draft !== undefined}
      chainId={chain.id}
      account={account}
      version="v0"
      gas={{success: true}}
      gasCalcMethod={cost.gasCalcMethod}
    />
  )
  const footer = (
    <FooterBar
      account={account}
      chain={chain}
      Header={!error && gasLine}
      disabledProcess={!signable}
      cantProcessReason={isSafe ? t('page.signTx.multiSigChainNotMatch') : undefined}
      checkErrors={signable?.checkErrors}
      onSubmit={() => signable && onSubmit(signable)}
      onCancel={onCancel}
    />
  )
  if (!draft) {
    return (
      <SignFrame footer={footer}>{error ? <ReviewFailure error={error} onRetry={retry} /> : <Loading />}</SignFrame>
    )
  }
  return (
    <SignFrame footer={footer}>
      <TestnetActions
        chain={chain}
        raw={finalTx(draft)}
        isSpeedUp={request.isSpeedUp}
        origin={origin}
        originLogo={originLogo}
        account={account}
      />
      <NonceWarning checkErrors={signable.checkErrors} />
      <DraftSettings draft={draft} setDraft={setDraft} />
      <TestnetTag style={styles.stamp} />
    </SignFrame>
  )
}

const styles = StyleSheet.create({stamp: {top: 84, right: 12}})
