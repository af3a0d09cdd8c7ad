import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconSearchCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export function SelectorTitle({title}: {title?: string}) {
  const {styles} = useTheme2024({getStyle})
  if (!title) return null
  return (
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
  )
}

interface SearchableTitleProps {
  title?: string
  search: string
  onSearch: (text: string) => void
}

/** A title with a button that puts a search field in its place. */
export function SearchableTitle({title, search, onSearch}: SearchableTitleProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [isSearching, setIsSearching] = useState(false)
  const label = t('page.search.header.SearchChain')

  function toggle() {
    onSearch('')
    setIsSearching(!isSearching)
  }

  if (isSearching) {
    return (
      <NextSearchBar
        autoFocus
        alwaysShowCancel
        aria-label={label}
        placeholder={label}
        autoCapitalize="none"
        returnKeyType="done"
        value={search}
        onChangeText={onSearch}
        onCancel={toggle}
      />
    )
  }
  return (
    <View style={styles.row}>
      <SelectorTitle title={title} />
      <TouchableView aria-label={label} style={styles.button} onPress={toggle}>
        <RcIconSearchCC width={20} height={20} color={colors2024['neutral-foot']} />
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // As high as the search field, so that the list stays in its place.
  row: {minHeight: 46, justifyContent: 'center', paddingHorizontal: 44},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  button: {position: 'absolute', right: 0, width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
}))
