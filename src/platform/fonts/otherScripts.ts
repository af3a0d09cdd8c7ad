/** The languages whose letters the app's typeface lacks. */
export const OTHER_SCRIPTS = ['zh-CN', 'zh-Hant', 'ja-JP', 'ko-KR', 'th-TH'] as const

export type OtherScript = (typeof OTHER_SCRIPTS)[number]
