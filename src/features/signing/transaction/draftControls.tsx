import type {ComponentProps} from 'react'
import {withAdvancedSettings, withGasChange} from '@/core/gas/draft/draftChanges'
import {type TxDraft, workingTx} from '@/core/gas/draft/TxDraft'
import {isReplacement} from '@/core/gas/startingGas'
import {GasSelectorHeader} from '@/features/gas/GasSelectorHeader'
import {SignAdvancedSettings} from '@/features/gas/SignAdvancedSettings'

type SetDraft = (draft: TxDraft) => void
type FromDraft = 'tx' | 'gasList' | 'selectedGas' | 'is1559' | 'nativeTokenBalance' | 'onChange'

interface DraftGasLineProps extends Omit<ComponentProps<typeof GasSelectorHeader>, FromDraft> {
  draft: TxDraft | undefined
  setDraft: SetDraft
}

/** The gas line of a draft. */
export function DraftGasLine({draft, setDraft, ...header}: DraftGasLineProps) {
  return (
    <GasSelectorHeader
      {...header}
      tx={draft && workingTx(draft)}
      gasList={draft?.gasList ?? []}
      selectedGas={draft?.selectedGas}
      is1559={Boolean(draft?.is1559)}
      nativeTokenBalance={draft?.nativeTokenBalance ?? '0x0'}
      onChange={gas => draft && setDraft(withGasChange(draft, gas))}
    />
  )
}

/** Its gas limit and nonce. */
export function DraftSettings({draft, setDraft}: {draft: TxDraft; setDraft: SetDraft}) {
  return (
    <SignAdvancedSettings
      isReady
      gasLimit={draft.gasLimit}
      recommendGasLimit={draft.recommendGasLimit}
      manuallyChangeGasLimit={draft.manuallyChangeGasLimit}
      nonce={draft.nonce}
      recommendNonce={draft.recommendNonce}
      disableNonce={isReplacement(draft.request)}
      onChange={settings => setDraft(withAdvancedSettings(draft, settings))}
    />
  )
}
