/*
 * Builds the approval for signing a text: a panel with the findings, a card for the recognised
 * action, and a card with the message. What was parsed decides how the first card is filled, while
 * the message card is there in either case.
 */
import {useTranslation} from 'react-i18next'
import {getActionTypeText, textActionOf} from '@/core/actions/actionTitles'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {ActionCard} from './panel/ActionCard'
import {ActionPanel} from './panel/ActionPanel'
import {ActionView} from './panel/ActionView'
import {MessageCard} from './panel/MessageCard'
import type {RequestProps} from './panel/RequestProps'

interface TextActionsProps extends RequestProps {
  /** Null when nothing was parsed. */
  data: ParsedActionData | null
  engineResults: readonly SecurityEngineResult[]
  /** As it will be signed. */
  raw: string
  /** As it is shown. */
  message: string
}

/** Says what signing a text does. */
export function TextActions({data, engineResults, raw, message, origin, originLogo, account}: TextActionsProps) {
  const {t} = useTranslation()
  // Null `data` stays null here, so the card gets the origin and message as undecoded and no
  // action view. A text names no chain, so the view is handed `CHAINS.ETH` and the panel none.
  const actionData = data && textActionOf(data)
  return (
    <ActionPanel origin={origin} originLogo={originLogo} engineResults={engineResults}>
      <ActionCard
        title={getActionTypeText(actionData, t)}
        undecoded={data ? undefined : {data: {origin, text: message}, account}}
        raw={raw}
      >
        {actionData && (
          <ActionView
            action={{actionData, requireData: null, engineResults}}
            chain={CHAINS.ETH}
            request={{type: 'text'}}
          />
        )}
      </ActionCard>
      <MessageCard title={t('page.signText.title')} message={message} />
    </ActionPanel>
  )
}
