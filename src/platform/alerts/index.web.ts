import type {Alert} from './Alert'
import {showDialog} from './showDialog'

export type {Alert} from './Alert'

export function showAlert({title, message, confirm, cancel}: Alert): Promise<boolean> {
  const choices = [{text: confirm, answer: true}]
  if (cancel) choices.unshift({text: cancel, answer: false})
  return showDialog({title, message, choices, dismissed: false})
}
