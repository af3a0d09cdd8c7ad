/*
 * Draws the address bar in one of two forms, picked by a focus flag that the parent owns. At rest
 * it shows the page's title between the account button and the close button. A press there hands
 * the parent an editable address and reports focus, upon which the search field takes over. Blur
 * and submit report the focus as lost, which brings the resting form back.
 */
import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {type TextInput, View} from 'react-native'
import {getAddressBarTitle, getEditableAddress} from '@/core/browser/links/searchEngine'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {osName} from '@/platform/os'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCircleCC} from '@/ui/icons/commonIcons'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconGlobeCC} from '../sites/browserIcons'
import {DappAccountButton} from './DappAccountButton'

const SECOND_FOCUS_MS = 100

interface BrowserHeaderProps {
  /** Of the page on screen. Empty on the start page and before the first load. */
  url: string
  /** The bar is a search field. */
  isFocused: boolean
  /**
   * The draft belongs to the parent, so it outlasts the switch between the two forms.
   */
  searchText: string
  /**
   * May report false twice for one submit, once from the submit itself and once from a blur that
   * follows, so the handler must bear repeats.
   */
  onFocusChange(isFocused: boolean): void
  onSearchTextChange(text: string): void
  onSearch(text: string): void
}

/** The address bar. */
export function BrowserHeader(props: BrowserHeaderProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const prompt = t(
    osName() === 'ios' ? 'page.browser.BrowserHeader.searchIos' : 'page.browser.BrowserHeader.searchAndroid',
  )
  // The two forms are different component types, so React mounts a new one at each change of
  // focus. That is why the focus effect of the search form runs each time the field appears.
  const Form = props.isFocused ? SearchForm : RestingForm
  return (
    <View style={styles.header}>
      <Form {...props} prompt={prompt} />
    </View>
  )
}

type FormProps = BrowserHeaderProps & {prompt: string}

/**
 * With an empty url there is no site to show an account for: the button is left out, the prompt
 * stands in for the title, and the field gets a left margin instead.
 */
function RestingForm({url, prompt, onFocusChange, onSearchTextChange}: FormProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const title = getAddressBarTitle(url)
  function edit() {
    // Replaces whatever draft was left over, so the field opens with the address of the current
    // page. It is selected on focus, and typing overwrites it.
    onSearchTextChange(getEditableAddress(url))
    onFocusChange(true)
  }
  return (
    <>
      {url ? <DappAccountButton origin={canoicalizeDappUrl(url).httpOrigin} /> : null}
      <TouchableView
        testID="address"
        accessibilityHint={prompt}
        style={[styles.field, !url && styles.first]}
        onPress={edit}
      >
        {/* The end of a host name tells whose it is. */}
        <Text
          numberOfLines={1}
          ellipsizeMode="head"
          maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
          style={url ? styles.title : styles.prompt}
        >
          {url ? title : prompt}
        </Text>
      </TouchableView>
      <TouchableView
        aria-label={t('page.browser.controls.closeBrowser')}
        style={styles.close}
        onPress={() => navigation.goBack()}
      >
        <RcIconCloseCircleCC width={26} height={26} color={colors2024['neutral-foot']} />
      </TouchableView>
    </>
  )
}

function SearchForm({prompt, searchText, onFocusChange, onSearchTextChange, onSearch}: FormProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const field = useRef<TextInput>(null)
  // Android does not always raise the keyboard for a field that has only just appeared.
  useEffect(() => {
    // A second try after autoFocus. The cleanup drops it if the form is gone before the time is
    // up.
    const timer = setTimeout(() => field.current?.focus(), SECOND_FOCUS_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <NextSearchBar
      ref={field}
      style={styles.search}
      aria-label={prompt}
      placeholder={prompt}
      value={searchText}
      searchIcon={<RcIconGlobeCC width={18} height={18} color={colors2024['neutral-foot']} />}
      autoFocus
      autoCapitalize="none"
      selectTextOnFocus
      enterKeyHint="go"
      alwaysShowCancel
      onChangeText={onSearchTextChange}
      onBlur={() => onFocusChange(false)}
      onSubmitEditing={() => {
        onFocusChange(false)
        // The text goes out just as it stands in the field, untrimmed and possibly empty.
        onSearch(searchText)
      }}
    />
  )
}

/**
 * The margin of 10 in "first" and in "search" adds to the header's padding of 10, so without an
 * account button the field starts 20 from the left edge in both forms and does not shift on focus.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 7,
  },
  field: {
    flex: 1,
    height: 46,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-5'],
  },
  first: {marginLeft: 10},
  title: {...roundedFont(16, '700', 20), textAlign: 'center', color: colors2024['neutral-title-1']},
  prompt: {...roundedFont(16, '500', 20), textAlign: 'center', color: colors2024['neutral-foot']},
  close: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  search: {flex: 1, marginHorizontal: 10},
}))
