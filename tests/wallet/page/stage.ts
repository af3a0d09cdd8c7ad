import {atom} from 'jotai'
import type {ReactNode} from 'react'

/** Lends its place to the stage. Its own screen can still be seen as GetStartedScreen2024. */
export const STAGE_ROUTE = 'NewUserGetStarted2024'

/** What is shown inside the app although no screen of the app shows it. */
export const stageAtom = atom<{gallerySection: string} | {bench: ReactNode} | undefined>(undefined)
