/*
 * Draws the bar at the bottom of a tab: home, back, forward, reload, the tab count and a menu for
 * the page. It holds no state; the props say what is possible and the callbacks do the work.
 * moreMenu turns the same props into the list of menu entries, in an order that depends on the
 * system. Without a page, the reload button is disabled and the menu gives way to a plain icon.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import type {Translate} from '@/i18n'
import {osName} from '@/platform/os'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {ContextMenuView, type MenuAction, MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {
  RcIconBackCC,
  RcIconForwardCC,
  RcIconHomeCC,
  RcIconMoreCC,
  RcIconRefreshCC,
  RcIconTabsCC,
} from '../sites/browserIcons'
import type {ContentMode} from './useTabPage'

/**
 * The part of the footer's props that the menu needs; the whole props object is passed to moreMenu
 * as it is.
 */
interface MoreMenuProps {
  url: string
  contentMode: ContentMode
  isBookmark: boolean
  isConnected: boolean
  /**
   * Receives the mode to change to, not the present one.
   */
  onContentModeChange(mode: ContentMode): void
  onBookmark(): void
  onDisconnect(): void
}

interface BrowserFooterProps extends MoreMenuProps {
  canGoBack: boolean
  canGoForward: boolean
  /** The start page has none to reload, and no menu. */
  hasPage: boolean
  /**
   * Shown inside the tabs icon and also spoken as part of that button's label.
   */
  tabsCount: number
  onGoHome(): void
  onGoBack(): void
  onGoForward(): void
  onReload(): void
  onViewTabs(): void
}

export function BrowserFooter(props: BrowserFooterProps) {
  const {t} = useTranslation()
  const {canGoBack, canGoForward, hasPage, tabsCount, onGoHome, onGoBack, onGoForward, onReload, onViewTabs} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  const {safeOffBottom} = useSafeSizes()
  // Six places share the width equally. The last one stays filled by a grey icon when there is no
  // page, or the other five would spread out and move under the user's finger.
  return (
    <View style={[styles.footer, {paddingBottom: safeOffBottom}]}>
      <FooterButton label={t('page.browser.controls.startPage')} Icon={RcIconHomeCC} onPress={onGoHome} />
      <FooterButton
        label={t('page.browser.controls.previous')}
        Icon={RcIconBackCC}
        disabled={!canGoBack}
        onPress={onGoBack}
      />
      <FooterButton
        label={t('page.browser.controls.next')}
        Icon={RcIconForwardCC}
        disabled={!canGoForward}
        onPress={onGoForward}
      />
      <FooterButton
        label={t('page.browser.controls.reload')}
        Icon={RcIconRefreshCC}
        disabled={!hasPage}
        onPress={onReload}
      />
      <TouchableView
        aria-label={t('page.browser.controls.tabs', {count: tabsCount})}
        style={[styles.place, styles.button]}
        onPress={onViewTabs}
      >
        <RcIconTabsCC width={28} height={28} color={colors2024['neutral-body']} />
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.count}>
          {tabsCount}
        </Text>
      </TouchableView>
      {hasPage ? (
        <ContextMenuView style={styles.place} triggerProps={{action: 'press'}} menuConfig={moreMenu(props, t)}>
          <MenuTouchable aria-label={t('page.browser.controls.menu')} style={[styles.button, styles.menuButton]}>
            <RcIconMoreCC color={colors2024['neutral-body']} />
          </MenuTouchable>
        </ContextMenuView>
      ) : (
        <View style={[styles.place, styles.button]}>
          <RcIconMoreCC color={colors2024['neutral-info']} />
        </View>
      )}
    </View>
  )
}

interface FooterButtonProps {
  label: string
  Icon: IconComponent
  disabled?: boolean
  onPress(): void
}

/**
 * A disabled button keeps its place and changes only its colour and its response to taps.
 */
function FooterButton({label, Icon, disabled, onPress}: FooterButtonProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView aria-label={label} disabled={disabled} style={[styles.place, styles.button]} onPress={onPress}>
      <Icon color={colors2024[disabled ? 'neutral-info' : 'neutral-body']} />
    </TouchableView>
  )
}

/**
 * Builds a new array on each call, which is why it can be extended and reversed in place below.
 */
function moreMenu(page: MoreMenuProps, t: Translate): {menuTitle?: string; menuActions: MenuAction[]} {
  const isDesktop = page.contentMode === 'desktop'
  const actions: MenuAction[] = [
    {
      key: 'contentMode',
      title: t(isDesktop ? 'page.browser.controls.requestMobile' : 'page.browser.controls.requestDesktop'),
      icon: 'contentMode',
      // The entry offers the mode that is not in use: a page in desktop mode gets the mobile title
      // and passes 'mobile'.
      action: () => page.onContentModeChange(isDesktop ? 'mobile' : 'desktop'),
    },
    {
      key: 'favorite',
      title: t('page.singleHome.favorite'),
      icon: page.isBookmark ? 'favoriteFilled' : 'favorite',
      action: page.onBookmark,
    },
  ]
  // Disconnect is offered only for a connected site and goes in last. For such a site iOS gets
  // disconnect, favorite, contentMode after the reversal, and other systems get hostname,
  // contentMode, favorite, disconnect.
  if (page.isConnected) {
    actions.push({
      key: 'disconnect',
      title: t('page.browser.CurrentPopup.disconnect'),
      icon: 'disconnect',
      destructive: true,
      action: page.onDisconnect,
    })
  }
  const {hostname} = canoicalizeDappUrl(page.url)
  // iOS lists a menu that opens upwards from its end. Android's menu has no heading.
  if (osName() === 'ios') return {menuTitle: hostname, menuActions: actions.reverse()}
  // The host name becomes a disabled first entry with an empty action, in the role that menuTitle
  // has on iOS.
  return {menuActions: [{key: 'hostname', title: hostname, disabled: true, action() {}}, ...actions]}
}

/**
 * The count is positioned absolutely, so the button's centring puts it over the middle of the tabs
 * icon instead of beside it. Its text scaling is capped because the icon's size of 28 does not
 * grow with the font.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  footer: {flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors2024['neutral-line']},
  place: {flex: 1, alignItems: 'center'},
  button: {height: 52, alignItems: 'center', justifyContent: 'center'},
  menuButton: {width: 52},
  count: {...roundedFont(12, '700', 16), position: 'absolute', color: colors2024['neutral-body']},
}))
