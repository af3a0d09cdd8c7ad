/** Periods of a net-worth curve, in days. */
export const CurveDayType = {
  DAY: 1,
  WEEK: 7,
} as const

export type CurveDayType = (typeof CurveDayType)[keyof typeof CurveDayType]
