import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {RcIconMore} from '@/ui/icons/commonIcons'
import {ContextMenuView, type MenuAction, MenuTouchable} from '@/ui/menus/ContextMenuView'

/** The menu on the right of a detail screen's header. */
export function RightMore({actions}: {actions: readonly MenuAction[]}) {
  const {t} = useTranslation()
  return (
    <ContextMenuView triggerProps={{action: 'press'}} menuConfig={{menuActions: actions}} style={styles.place}>
      <MenuTouchable aria-label={t('page.home.services.more')} style={styles.button}>
        <RcIconMore />
      </MenuTouchable>
    </ContextMenuView>
  )
}

const styles = StyleSheet.create({
  // The icon ends where the header's content does.
  place: {marginRight: -10},
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
})
