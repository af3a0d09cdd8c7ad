/**
 * What the features bring to the navigators. Everything here is a file of its own that loads when it is first shown.
 *
 * To add a screen, add one line to `screens` under the name of its route (`RootNames`). That is all: its place, its
 * header and its protection are there already, and a route without a line shows the not-found screen. A screen has no
 * properties; it reads what its caller sent with `useRouteParams` of `@/ui/navigation/useRouteParams`.
 */
import type {ComponentType} from 'react'
import type {RootName} from '@/core/foundation/navigation/RootNames'

const getStarted2024 = () =>
  import('@/features/onboarding/getStarted/GetStartedScreen2024').then(it => it.GetStartedScreen2024)

export const screens: Partial<Record<RootName, () => Promise<ComponentType>>> = {
  NotFound: () => import('@/features/notFound/NotFoundScreen').then(it => it.NotFoundScreen),
  MyBundle: () => import('@/features/notFound/MyBundleScreen').then(it => it.MyBundleScreen),
  Home: () => import('@/features/home/AddressesScreen').then(it => it.AddressesScreen),
  Unlock: () => import('@/features/lock/UnlockScreen').then(it => it.UnlockScreen),
  SetPassword: () => import('@/features/lock/SetPasswordScreen').then(it => it.SetPasswordScreen),
  GetStartedScreen2024: getStarted2024,
  NewUserGetStarted2024: getStarted2024,
  GetStarted: () => import('@/features/onboarding/getStarted/GetStartedScreen').then(it => it.GetStartedScreen),
  CreateSelectMethod: () => import('@/features/onboarding/create/CreateSelectMethod').then(it => it.CreateSelectMethod),
  CreateSelectOnCurrentSeed: () =>
    import('@/features/onboarding/create/CreateSelectOnCurrentSeed').then(it => it.CreateSelectOnCurrentSeed),
  CreateNewAddress: () => import('@/features/onboarding/create/CreateNewAddress').then(it => it.CreateNewAddress),
  SetPassword2024: () => import('@/features/onboarding/create/SetPassword2024').then(it => it.SetPassword2024),
  CreateChooseBackup: () => import('@/features/onboarding/create/CreateChooseBackup').then(it => it.CreateChooseBackup),
  ImportSuccess: () => import('@/features/onboarding/success/ImportSuccessScreen').then(it => it.ImportSuccessScreen),
  ImportSuccess2024: () =>
    import('@/features/onboarding/success/ImportSuccessScreen2024').then(it => it.ImportSuccessScreen2024),
}

/** Drawn over the screens from the first one on, later ones above earlier ones: modals that wait for their moment. */
export const overlays: readonly (() => Promise<ComponentType>)[] = [
  () => import('@/features/auth/protection/BiometricsStubModal').then(it => it.BiometricsStubModal),
  () => import('@/features/auth/protection/GlobalSecurityTipStubModal').then(it => it.GlobalSecurityTipStubModal),
  () => import('@/features/auth/protection/BackgroundSecureBlurView').then(it => it.BackgroundSecureBlurView),
  () => import('@/features/auth/autoLock/FloatViewAutoLockCount').then(it => it.FloatViewAutoLockCount),
]

/** Parts of headers and what their headers give them. */
export interface HeaderParts {
  AddressListScreenButton: {type?: 'address' | 'watch-address' | 'safe-address'}
  CloudBackupButton: object
  ImportMoreAddressScreenButton: {tintColor?: string}
  ScreenHeaderAccountSwitcher: {
    titleText: string
    forScene: 'MakeTransactionAbout' | 'MultiHistory' | 'History'
    disableSwitch?: boolean
  }
}

/** A header does without the parts that have no line. */
export const headerParts: {[Name in keyof HeaderParts]?: () => Promise<ComponentType<HeaderParts[Name]>>} = {}
