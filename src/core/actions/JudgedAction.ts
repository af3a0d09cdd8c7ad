import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import type {ExplainedAction} from './makeExplainActions'

/** An action with what the security engine found in it. */
export interface JudgedAction extends Pick<ExplainedAction, 'actionData' | 'requireData'> {
  engineResults: readonly SecurityEngineResult[]
}
