package app.ferno.helper

import android.graphics.Bitmap
import android.net.Uri
import android.os.Message
import android.webkit.ConsoleMessage
import android.webkit.GeolocationPermissions
import android.webkit.JsPromptResult
import android.webkit.JsResult
import android.webkit.PermissionRequest
import android.webkit.ValueCallback
import android.webkit.WebChromeClient
import android.webkit.WebView

/**
 * Stands before the client of the web view's package, and decides what a page may ask of the phone. The package expects
 * its own client whenever `allowsFullscreenVideo` changes or `onOpenWindow` comes or goes: keep both as they began.
 */
internal class GuardedClient(
  private val next: WebChromeClient,
  private val hidesDialogs: () -> Boolean,
) : WebChromeClient() {
  // The app may use the camera for its scanner and the location for Bluetooth. The package would pass both on to every
  // page without asking anybody.
  override fun onPermissionRequest(request: PermissionRequest) {
    request.deny()
  }

  override fun onGeolocationPermissionsShowPrompt(origin: String?, callback: GeolocationPermissions.Callback) {
    callback.invoke(origin, false, false)
  }

  override fun onJsAlert(view: WebView?, url: String?, message: String?, result: JsResult) = dismissIfHidden(result)

  override fun onJsConfirm(view: WebView?, url: String?, message: String?, result: JsResult) = dismissIfHidden(result)

  // A refusal would keep the page for ever: no other address could take its place.
  override fun onJsBeforeUnload(view: WebView?, url: String?, message: String?, result: JsResult): Boolean {
    if (!hidesDialogs()) return false
    result.confirm()
    return true
  }

  override fun onJsPrompt(view: WebView?, url: String?, message: String?, value: String?, result: JsPromptResult) =
    dismissIfHidden(result)

  override fun onCreateWindow(view: WebView?, isDialog: Boolean, isUserGesture: Boolean, resultMsg: Message?): Boolean =
    next.onCreateWindow(view, isDialog, isUserGesture, resultMsg)

  override fun onShowFileChooser(
    view: WebView?,
    callback: ValueCallback<Array<Uri>>?,
    params: WebChromeClient.FileChooserParams?,
  ): Boolean = next.onShowFileChooser(view, callback, params)

  override fun onProgressChanged(view: WebView?, newProgress: Int) {
    next.onProgressChanged(view, newProgress)
  }

  override fun onConsoleMessage(message: ConsoleMessage?): Boolean = next.onConsoleMessage(message)

  override fun getDefaultVideoPoster(): Bitmap? = next.defaultVideoPoster

  /** False leaves the dialog to the system. */
  private fun dismissIfHidden(result: JsResult): Boolean {
    if (!hidesDialogs()) return false
    result.cancel()
    return true
  }
}
