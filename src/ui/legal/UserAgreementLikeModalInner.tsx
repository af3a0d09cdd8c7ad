/*
 * Shows one of two legal pages from the web site in a bottom sheet. Two small components fix the
 * address, and the shared inner one loads it in a web view, with a spinner on top until the first
 * load ends. Its state lives as long as the sheet's content is mounted.
 */
import {useState} from 'react'
import {ActivityIndicator, StyleSheet} from 'react-native'
import {checkShouldStartLoadingWithRequestForTrustedContent} from '@/core/browser/links/loadGuards'
import {APP_UA_PARIALS} from '@/core/foundation/config/constants'
import {settings} from '@/platform/settings'
import {WebView} from '@/platform/webView'
import {useSafeSizes} from '../layout/useSafeSizes'
import {AutoLockView} from '../sheets/AutoLockView'

/**
 * Both legal texts are loaded from the first site, so it has to stay in this whitelist.
 */
const OUR_SITES = [settings.FERNO_WEBSITE_URL, settings.FERNO_MAKER_WEBSITE_URL]

/**
 * The path is appended as it is, so the setting has to come without a slash at its end.
 */
export function TipTermOfUseModalInner() {
  return <UserAgreementLikeModalInner uri={`${settings.FERNO_WEBSITE_URL}/docs/terms-of-use`} />
}

export function TipPrivacyPolicyInner() {
  return <UserAgreementLikeModalInner uri={`${settings.FERNO_WEBSITE_URL}/docs/privacy`} />
}

/** A page of our web site in a sheet. */
function UserAgreementLikeModalInner({uri}: {uri: string}) {
  // Becomes the padding below the page, which keeps its last lines above the system's bottom bar.
  const {safeOffBottom} = useSafeSizes()
  // Starts as true and is never set back to true, so pages opened from this one show no spinner.
  // `onLoadEnd` also comes after a failed load, so the spinner does not stay over an error.
  const [isLoading, setIsLoading] = useState(true)
  const [canGoBack, setCanGoBack] = useState(false)
  return (
    <AutoLockView as="BottomSheetView" style={{flex: 1, paddingBottom: safeOffBottom}}>
      <WebView
        style={{flex: 1}}
        source={{uri}}
        originWhitelist={OUR_SITES}
        applicationNameForUserAgent={APP_UA_PARIALS.UA_FULL_NAME}
        nestedScrollEnabled
        allowsFullscreenVideo={false}
        allowsInlineMediaPlayback={false}
        onLoadEnd={() => setIsLoading(false)}
        onNavigationStateChange={page => setCanGoBack(page.canGoBack)}
        onShouldStartLoadWithRequest={request =>
          !canGoBack || checkShouldStartLoadingWithRequestForTrustedContent(request)
        }
      />
      {isLoading && <ActivityIndicator style={StyleSheet.absoluteFill} />}
    </AutoLockView>
  )
}
