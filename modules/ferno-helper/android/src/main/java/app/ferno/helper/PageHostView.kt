package app.ferno.helper

import android.content.Context
import android.view.View
import android.view.ViewGroup
import android.webkit.WebChromeClient
import android.webkit.WebView
import androidx.webkit.WebViewCompat
import androidx.webkit.WebViewFeature
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.viewevent.EventDispatcher
import expo.modules.kotlin.views.ExpoView

/** Lies around a web view, and adds what the web view's package lacks. */
class PageHostView(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  private val onReady by EventDispatcher<Unit>()

  /** Runs in every document before the document's own scripts. It is read once, when the web view is found. */
  var documentStartScript: String? = null

  var hidesDialogs = false

  private var webView: WebView? = null

  override fun onAttachedToWindow() {
    super.onAttachedToWindow()
    post { adoptWebView() }
  }

  override fun onViewAdded(child: View?) {
    super.onViewAdded(child)
    post { adoptWebView() }
  }

  // React Native measures and places the children.
  override fun onMeasure(widthMeasureSpec: Int, heightMeasureSpec: Int) {
    setMeasuredDimension(MeasureSpec.getSize(widthMeasureSpec), MeasureSpec.getSize(heightMeasureSpec))
  }

  override fun onLayout(changed: Boolean, left: Int, top: Int, right: Int, bottom: Int) = Unit

  private fun adoptWebView() {
    val found = findWebView(this)
    if (found == null || found === webView) return
    webView = found
    val script = documentStartScript
    if (script != null && WebViewFeature.isFeatureSupported(WebViewFeature.DOCUMENT_START_SCRIPT)) {
      WebViewCompat.addDocumentStartJavaScript(found, script, setOf("*"))
    }
    found.webChromeClient = GuardedClient(clientOf(found) ?: WebChromeClient()) { hidesDialogs }
    onReady(Unit)
  }

  // The system's web view has this getter only since Android 8. The package's web view always has it.
  private fun clientOf(view: WebView): WebChromeClient? =
    view.javaClass.getMethod("getWebChromeClient").invoke(view) as? WebChromeClient

  private fun findWebView(view: View): WebView? = when (view) {
    is WebView -> view
    is ViewGroup -> (0 until view.childCount).firstNotNullOfOrNull { findWebView(view.getChildAt(it)) }
    else -> null
  }
}
