import {View} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {WebView, type WebViewProps} from '@/platform/webView'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconGlobeCC} from '../sites/browserIcons'

/** A web view that fills its place, and says why when it cannot show a page. */
export function DappWebView({style, ...props}: WebViewProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <WebView
      {...props}
      style={[styles.webview, style]}
      // Without a handler the package would also warn of what is shown here.
      onError={() => {}}
      renderError={(_domain, _code, description) => <PageFailure description={description} />}
    />
  )
}

function PageFailure({description}: {description: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.cover}>
      <EmptyPicture Icon={RcIconGlobeCC} isFailure />
      <Text role="alert" style={styles.text}>
        {description}
      </Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // On Android a web view that is fully opaque can take the app down with it when the screen changes.
  webview: {flex: 1, width: '100%', height: '100%', overflow: 'hidden', opacity: 0.99},
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 32,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  text: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
}))
