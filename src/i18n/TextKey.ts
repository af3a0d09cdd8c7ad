import type {ParseKeys} from 'i18next'
import type {en} from './locales/en'

declare module 'i18next' {
  /** The English texts tell the compiler which keys there are. */
  interface CustomTypeOptions {
    defaultNS: 'translations'
    resources: {translations: typeof en}
    returnNull: false
  }
}

/** The path of a text, such as "global.Cancel". One with plural forms is named without their endings. */
export type TextKey = ParseKeys

/** The names of the texts in a group: "Cancel" is one in "global". */
export type TextIn<Group extends string, Key = TextKey> = Key extends `${Group}.${infer Name}` ? Name : never

/** For a function that is handed `t`, of a component or of this folder. */
export type Translate = (key: TextKey, values?: Record<string, string | number>) => string
