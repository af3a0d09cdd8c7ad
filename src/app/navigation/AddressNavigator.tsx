/*
 * Builds the stack of address screens as data: four hooks each return a list of routes, and
 * ScreenStack turns the joined list into screens. A route is a screen name with optional header
 * options, which ScreenStack lays over the stack-wide ones key by key, so what a route leaves out
 * comes from the stack. Titles and looks come from two helper hooks that read the language and the
 * theme, and the routes are built anew on each render. No component is named here: ScreenStack
 * finds it by the route's name.
 */
import {useTranslation} from 'react-i18next'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import type {TextIn, TextKey} from '@/i18n'
import {osName} from '@/platform/os'
import {DEFAULT_NAVBAR_FONT_SIZE} from '@/ui/layout/layouts'
import {headerTitle2024, useStackScreenConfig} from '@/ui/navigation/useStackScreenConfig'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {headerPart} from './headerPart'
import {ScreenStack, type StackRoute} from './ScreenStack'

/**
 * Limits a name to the keys under screens.addressStackTitle, so that a key put together from a
 * template below is still checked by the compiler.
 */
type StackTitle = TextIn<'screens.addressStackTitle'>

/** The wallet's addresses: their lists, and everything that adds one or backs it up. */
export function AddressNavigator() {
  const {mergeScreenOptions} = useStackScreenConfig()
  // The four calls are hooks, so they have to run on each render in the same order, never behind a
  // condition. Their order also decides the first screen: none is named, so AddressList, the first
  // route, opens unless another one is asked for.
  return (
    <ScreenStack
      screenOptions={mergeScreenOptions({gestureEnabled: false, headerTitle: ''})}
      routes={[...useListRoutes(), ...useCreationRoutes(), ...useSecretRoutes(), ...useSyncRoutes()]}
    />
  )
}

function useLooks() {
  const {colors, colors2024} = useTheme2024()
  const rounded = {
    headerTintColor: colors2024['neutral-title-1'],
    headerTitleStyle: headerTitle2024(colors2024['neutral-title-1']),
  }
  // onPage is rounded plus a header in the page colour. onBlue and small set one option each, the
  // tint and the title style, and leave the rest to the stack. `as const` keeps '500' a literal,
  // which the type of a font weight needs.
  return {
    rounded,
    onPage: {...rounded, headerStyle: {backgroundColor: colors2024['neutral-bg-1']}},
    onBlue: {headerTintColor: colors['neutral-title-2']},
    small: {headerTitleStyle: {fontSize: DEFAULT_NAVBAR_FONT_SIZE, fontWeight: '500'} as const},
  }
}

/** Both are set: a screen that changes one of them keeps a name. */
function useTitle() {
  const {t} = useTranslation()
  // ScreenStack draws headerTitle and falls back to title only when that is null or undefined, so
  // a title alone would lose to a headerTitle set for the whole stack. Without values the spread
  // gives an empty object.
  return (key: TextKey, values?: {count: number}) => ({headerTitle: t(key, {...values}), title: t(key, {...values})})
}

function useListRoutes(): StackRoute[] {
  const {mergeScreenOptions, mergeScreenOptions2024} = useStackScreenConfig()
  const {rounded} = useLooks()
  const {t} = useTranslation()
  const title = useTitle()
  // i18next picks the plural form by count: with 3 accounts the title below is asked for with
  // {count: 3}.
  const count = useMyAccounts({disableAutoFetch: true}).accounts.length
  const addButton = (type: 'address' | 'watch-address' | 'safe-address') => ({
    headerRight: headerPart('AddressListScreenButton', () => ({type})),
  })
  // AddressList gives title a second time, with no headerTitle beside it. The heading with the
  // count therefore stays, whatever name the screen itself goes by.
  return [
    [
      'AddressList',
      mergeScreenOptions2024([
        title('page.addressDetail.addressListScreen.title', {count}),
        rounded,
        {title: t('page.addressDetail.address'), ...addButton('address')},
      ]),
    ],
    ['AddressAssetsOverview', mergeScreenOptions2024([addButton('address')])],
    ['ReceiveAddressList', mergeScreenOptions2024([title('page.receiveAddressList.title'), rounded])],
    ['ApprovalAddressList', mergeScreenOptions2024([title('page.approvalsAddressList.title'), rounded])],
    [
      'WatchAddressList',
      mergeScreenOptions(title('screens.addressStackTitle.WatchAddressList'), rounded, addButton('watch-address')),
    ],
    [
      'SafeAddressList',
      mergeScreenOptions(title('screens.addressStackTitle.SafeAddressList'), rounded, addButton('safe-address')),
    ],
    ['AddressDetail', title('screens.addressStackTitle.AddressDetail')],
  ]
}

function useCreationRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions, mergeScreenOptions2024} = useStackScreenConfig()
  const {colors, colors2024} = useTheme2024()
  const {rounded, onPage, onBlue, small} = useLooks()
  const title = useTitle()
  const pageWithTitle = (name: StackTitle) => mergeScreenOptions(title(`screens.addressStackTitle.${name}`), onPage)
  const added = t('screens.addressStackTitle.ImportSuccess')
  // Serves as both tint and status bar colour of ImportSuccess2024. The arrow is hidden only as
  // long as the header behind it has this colour too.
  const page = colors2024['neutral-bg-1']
  // A route given as a plain object carries just the keys written here. In ImportMethods the tint
  // is written after the spread, so it replaces the 2024 tint while the 2024 title style stays.
  return [
    ['ImportNewAddress', mergeScreenOptions(title('screens.addressStackTitle.ImportNewAddress'))],
    ['ImportHardwareAddress', pageWithTitle('ImportHardwareAddress')],
    ['ImportSuccess', {title: added, ...onBlue}],
    // The back arrow is there, but cannot be seen.
    ['ImportSuccess2024', {title: added, headerTintColor: page, statusBarBackgroundColor: page}],
    ['ImportWatchAddress', onBlue],
    ['ImportWatchAddress2024', pageWithTitle('ImportWatchAddress2024')],
    [
      'ImportMethods',
      mergeScreenOptions2024([
        title('screens.addressStackTitle.ImportMethods'),
        {...rounded, headerTintColor: colors['neutral-title-1']},
      ]),
    ],
    ['ImportSafeAddress', onBlue],
    ['ImportSafeAddress2024', pageWithTitle('ImportSafeAddress2024')],
    ['CreateSelectMethod', pageWithTitle('CreateSelectMethod')],
    ['CreateNewAddress', pageWithTitle('CreateNewAddress')],
    ['CreateSelectOnCurrentSeed', pageWithTitle('CreateSelectOnCurrentSeed')],
    ['SetPassword2024', pageWithTitle('SetPassword2024')],
    ['CreateChooseBackup', pageWithTitle('CreateChooseBackup')],
    [
      'ImportMoreAddress',
      {
        ...title('screens.addressStackTitle.ImportMoreAddress'),
        ...small,
        headerRight: headerPart('ImportMoreAddressScreenButton', ({tintColor}: {tintColor?: string}) => ({tintColor})),
      },
    ],
  ]
}

/** Screens that show or take a seed phrase or a private key. */
function useSecretRoutes(): StackRoute[] {
  const {rounded, small} = useLooks()
  const title = useTitle()
  const stackTitle = (name: StackTitle) => title(`screens.addressStackTitle.${name}`)
  // Only the title style is taken from the rounded look, so its tint does not reach these headers.
  const {headerTitleStyle} = rounded
  // Title keys do not always match route names: CreateMnemonicVerify uses VerifySeedPhrase, for
  // example. PreCreateMnemonic has no options and lives on those of the stack.
  return [
    ['ImportPrivateKey', {...stackTitle('ImportPrivateKey'), ...small}],
    ['ImportPrivateKey2024', {...stackTitle('ImportPrivateKey'), headerTitleStyle}],
    [
      'ImportMnemonic',
      {
        ...stackTitle('ImportMnemonic'),
        ...small,
        headerRight: headerPart('CloudBackupButton', () => ({})),
      },
    ],
    ['ImportMnemonic2024', {...stackTitle('ImportMnemonic'), headerTitleStyle}],
    ['PreCreateMnemonic'],
    ['CreateMnemonic', {...title('page.newAddress.createNewSeedPhrase'), ...small}],
    ['AddMnemonic', stackTitle('AddMnemonic')],
    ['CreateMnemonicBackup', {...stackTitle('CreateMnemonicBackup'), ...small}],
    ['CreateMnemonicVerify', {...stackTitle('VerifySeedPhrase'), ...small}],
    ['BackupPrivateKey', {...stackTitle('BackupPrivateKey'), ...small}],
    ['BackupMnemonic', {...stackTitle('BackupSeedPhrase'), ...small}],
  ]
}

function useSyncRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions} = useStackScreenConfig()
  // Every system but iOS gets Google Drive. The name is filled into the translated title.
  const type = osName() === 'ios' ? 'iCloud' : 'Google Drive'
  const restore = t('screens.addressStackTitle.RestoreFromCloud', {type})
  return [
    ['RestoreFromCloud', mergeScreenOptions({headerTitle: restore, headerShadowVisible: false})],
    ['SyncExtensionPassword', mergeScreenOptions({headerShadowVisible: false})],
    ['SyncExtensionAccountSuccess', mergeScreenOptions({headerShown: false})],
  ]
}
