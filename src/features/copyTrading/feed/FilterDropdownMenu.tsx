/*
 * Shows the current sort rule as a button and, once pressed, a modal panel with one radio entry
 * per rule. The choice itself belongs to the parent: it comes in as a value and goes back out
 * through a callback, while only the open state is kept here. A press on an entry reports its
 * order and closes the panel; a press on the layer around it or a close request from the system
 * just closes it. Both button and entries draw on the same table of rules, so a title reads the
 * same in both places.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Modal, Pressable, View} from 'react-native'
import type {FeedOrder} from '@/core/copyTrading/feed'
import type {TextKey} from '@/i18n'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const ArrowIcon = glyphIcon('chevronDown', {size: 14, strokeWidth: 3})
const TickIcon = glyphIcon('check', {size: 16, strokeWidth: 3})
/**
 * Added to the safe header offset to place the top of the panel: with an offset of 90 it starts at
 * 144. The modal covers the whole window, so the panel can't simply be laid out under its button.
 */
const BELOW_HEADER = 54

/**
 * The entries appear in this order. The literal types survive `as const`, and `satisfies` rejects
 * a misspelt order or text key, but it does not demand that each FeedOrder has an entry here.
 */
const RULES = [
  {order: 'price_change', title: 'page.copyTrading.filterRule.24HChange'},
  {order: 'buy_address_count', title: 'page.copyTrading.filterRule.smartWalletCount'},
  {order: 'token_create_at', title: 'page.copyTrading.filterRule.tokenCreate'},
] as const satisfies readonly {order: FeedOrder; title: TextKey}[]

/** Names the rule by which the feed is sorted, and opens the menu of all. */
export function FilterDropdownMenu({value, onSelect}: {value: FeedOrder; onSelect: (order: FeedOrder) => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {safeOffHeader} = useSafeSizes()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  // Undefined if the value has no entry in the table. The button then shows no title, the modal
  // has no label, and no radio is ticked.
  const selected = RULES.find(({order}) => order === value)

  // Reports the order even when it is the one already selected, so the parent must accept a
  // repeated value.
  function choose(order: FeedOrder) {
    onSelect(order)
    close()
  }

  return (
    <>
      <TouchableView aria-expanded={isOpen} onPress={() => setOpen(true)} style={styles.button}>
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.title}>
          {selected && t(selected.title)}
        </Text>
        <View style={isOpen && styles.turned}>
          <ArrowIcon color={colors2024['neutral-body']} />
        </View>
      </TouchableView>
      <Modal
        aria-label={selected && t(selected.title)}
        transparent
        statusBarTranslucent
        animationType="fade"
        visible={isOpen}
        onRequestClose={close}
      >
        <Pressable accessible={false} tabIndex={-1} onPress={close} style={styles.layer}>
          <View role="radiogroup" style={[styles.panel, {top: safeOffHeader + BELOW_HEADER}]}>
            {RULES.map(({order, title}) => (
              <TouchableView
                key={order}
                role="radio"
                aria-checked={order === value}
                onPress={() => choose(order)}
                style={[styles.entry, order === value && styles.selected]}
              >
                <Text style={styles.title}>{t(title)}</Text>
                {order === value && <TickIcon color={colors2024['brand-default']} />}
              </TouchableView>
            ))}
          </View>
        </Pressable>
      </Modal>
    </>
  )
}

/**
 * The layer fills the modal so that a press beside the panel reaches it and closes the menu.
 * `cursor: 'auto'` keeps the browser from showing a hand over that empty area.
 */
const getStyle = createGetStyles2024(theme => ({
  button: {height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 8, paddingRight: 16},
  title: {...roundedFont(14, '700', 18), color: theme.colors2024['neutral-body']},
  turned: {transform: [{rotate: '180deg'}]},
  layer: {flex: 1, cursor: 'auto'},
  panel: {
    position: 'absolute',
    right: 16,
    minWidth: 180,
    padding: 6,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: theme.colors2024['neutral-line'],
    backgroundColor: cardColor(theme),
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.16)',
  },
  entry: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 10,
    borderRadius: 8,
  },
  selected: {backgroundColor: theme.colors2024['brand-light-1']},
}))
