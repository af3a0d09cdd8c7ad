import ExpoModulesCore
import WebKit

/// Lies around a web view, and adds what the web view's package lacks.
final class PageHostView: ExpoView {
  let onPageCommitted = EventDispatcher()

  var hidesDialogs = false {
    didSet { applyDialogs() }
  }

  private weak var webView: WKWebView?
  private weak var dialogDelegate: WKUIDelegate?
  /// The web view holds its delegates weakly.
  private var listener: CommitListener?
  private var silence: WKUIDelegate?

  // The package makes its web view when it enters a window, which it does before this view hears of it.
  override func didMoveToWindow() {
    super.didMoveToWindow()
    adoptWebView()
  }

  override func layoutSubviews() {
    super.layoutSubviews()
    adoptWebView()
  }

  private func adoptWebView() {
    guard let found = Self.findWebView(in: self), found !== webView else { return }
    webView = found
    dialogDelegate = found.uiDelegate
    silence = SilentDelegate(next: found.uiDelegate)
    listener = CommitListener(next: found.navigationDelegate) { [weak self] page in
      self?.onPageCommitted([
        "url": page.url?.absoluteString ?? "",
        "title": page.title ?? "",
        "loading": page.isLoading,
        "canGoBack": page.canGoBack,
        "canGoForward": page.canGoForward,
      ])
    }
    found.navigationDelegate = listener
    applyDialogs()
  }

  private func applyDialogs() {
    webView?.uiDelegate = hidesDialogs ? silence : dialogDelegate
  }

  private static func findWebView(in view: UIView) -> WKWebView? {
    if let webView = view as? WKWebView { return webView }
    for child in view.subviews {
      if let webView = findWebView(in: child) { return webView }
    }
    return nil
  }
}

/// Answers no dialog: WebKit then goes on as if the person had dismissed it. Only for the camera and the microphone it
/// would ask the person by itself, so these requests still reach the package's delegate, which refuses them.
private final class SilentDelegate: NSObject, WKUIDelegate {
  /// The compiler cannot know that the methods below run on the main thread too.
  nonisolated(unsafe) private let next: WKUIDelegate?

  init(next: WKUIDelegate?) {
    self.next = next
    super.init()
  }

  override func responds(to selector: Selector!) -> Bool {
    let request = #selector(
      WKUIDelegate.webView(_:requestMediaCapturePermissionFor:initiatedByFrame:type:decisionHandler:)
    )
    return super.responds(to: selector) || (selector == request && next?.responds(to: selector) == true)
  }

  override func forwardingTarget(for selector: Selector!) -> Any? {
    next
  }
}

/// Hears when a document takes the place of the one on screen. Everything else goes on to the package's delegate.
private final class CommitListener: NSObject, WKNavigationDelegate {
  /// Held strongly: the web view asks only once what its delegate answers to, and a call that nobody takes is a crash.
  /// The compiler cannot know that the last two methods run on the main thread too.
  nonisolated(unsafe) private let next: WKNavigationDelegate?
  private let onCommit: (WKWebView) -> Void

  init(next: WKNavigationDelegate?, onCommit: @escaping (WKWebView) -> Void) {
    self.next = next
    self.onCommit = onCommit
    super.init()
  }

  func webView(_ webView: WKWebView, didCommit navigation: WKNavigation!) {
    onCommit(webView)
    next?.webView?(webView, didCommit: navigation)
  }

  override func responds(to selector: Selector!) -> Bool {
    super.responds(to: selector) || next?.responds(to: selector) == true
  }

  override func forwardingTarget(for selector: Selector!) -> Any? {
    next
  }
}
