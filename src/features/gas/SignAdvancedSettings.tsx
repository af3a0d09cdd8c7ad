/*
 * Shows a card that opens a sheet for editing gas limit and nonce, and passes confirmed settings
 * to the caller. The hex values are turned into decimal text for the form. Typed text is held here
 * and not just in the form, so it survives closing the sheet.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {AdvancedSettings} from '@/core/gas/draft/draftChanges'
import {Card} from '@/features/actions/Card'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {AdvancedSettingsForm, type SettingsLimits, type TypedSettings} from './settings/AdvancedSettingsForm'
import {CardNote} from './settings/CardNote'

interface SignAdvancedSettingsProps extends SettingsLimits {
  /** Both are 0x-hex. */
  gasLimit: string
  nonce: string
  manuallyChangeGasLimit: boolean
  onChange: (settings: AdvancedSettings) => void
}

/** The card through which a person sets gas limit and nonce by hand. */
export function SignAdvancedSettings(props: SignAdvancedSettingsProps) {
  const {gasLimit, nonce, manuallyChangeGasLimit, onChange, ...limits} = props
  const {t} = useTranslation()
  const [isOpen, setIsOpen] = useState(false)
  const title = t('page.signTx.advancedSettings')
  // For example 0x5208 becomes "21000". An empty gas limit stays empty, since Number('') would
  // turn it into "0".
  const current = {gasLimit: gasLimit && String(Number(gasLimit)), nonce: String(Number(nonce))}

  // What was typed and not confirmed is there again the next time, unless the transaction has changed since.
  const version = `${gasLimit} ${nonce}`
  // The draft carries the version it was typed for and is used only while that still matches. The
  // same version is the form's key, so a changed gas limit or nonce mounts a new form with the new
  // initial values.
  const [unconfirmed, setUnconfirmed] = useState<{version: string; typed: TypedSettings}>()

  // Dropping the draft makes the next opening start from the current values.
  function confirm(settings: AdvancedSettings) {
    onChange(settings)
    setUnconfirmed(undefined)
    setIsOpen(false)
  }

  return (
    <>
      <Card headline={title} hasDivider={manuallyChangeGasLimit} onAction={() => setIsOpen(true)}>
        {manuallyChangeGasLimit && (
          <CardNote text={`${t('page.signTx.manuallySetGasLimitAlert')} ${current.gasLimit}`} />
        )}
      </Card>
      <ControlledSheet visible={isOpen} onClose={() => setIsOpen(false)} title={title}>
        <AdvancedSettingsForm
          {...limits}
          key={version}
          initial={unconfirmed?.version === version ? unconfirmed.typed : current}
          onType={typed => setUnconfirmed({version, typed})}
          onConfirm={confirm}
        />
      </ControlledSheet>
    </>
  )
}
