import Darwin
import ExpoModulesCore
import UIKit

public final class FernoHelperModule: Module {
  private var observers: [NSObjectProtocol] = []
  private var shield: UITextField?
  private var windowParent: CALayer?
  private weak var shieldedWindow: UIWindow?

  public func definition() -> ModuleDefinition {
    Name("FernoHelper")

    Events("onScreenCaptureChanged", "onScreenshot")

    Function("exit") { () -> Void in
      Darwin.exit(0)
    }

    Function("isBeingCaptured") { () -> Bool in
      UIScreen.main.isCaptured
    }

    AsyncFunction("excludeFileFromBackup") { (path: String) in
      var url = URL(fileURLWithPath: path)
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try url.setResourceValues(values)
    }

    AsyncFunction("isUploadedToICloud") { (path: String) -> Bool in
      guard let container = FileManager.default.url(forUbiquityContainerIdentifier: nil) else { return false }
      let file = path.split(separator: "/").reduce(container) { $0.appendingPathComponent(String($1)) }
      let values = try file.resourceValues(forKeys: [.ubiquitousItemIsUploadedKey, .ubiquitousItemUploadingErrorKey])
      if values.ubiquitousItemIsUploaded == true { return true }
      // iOS tries an unreachable server again by itself, and shows the old error until it has succeeded.
      if let error = values.ubiquitousItemUploadingError, error.code != NSUbiquitousFileUbiquityServerNotAvailable {
        throw error
      }
      return false
    }

    AsyncFunction("listICloudFolder") { (path: String) async throws -> [String]? in
      try await Self.listICloudFolder(path)
    }

    AsyncFunction("setScreenProtected") { (on: Bool) in
      if on {
        try self.raiseShield()
      } else {
        self.lowerShield()
      }
    }.runOnQueue(.main)

    View(PageHostView.self) {
      Events("onPageCommitted")

      Prop("hidesDialogs") { (view: PageHostView, hides: Bool) in
        view.hidesDialogs = hides
      }
    }

    OnStartObserving {
      self.observe(UIScreen.capturedDidChangeNotification) { module in
        module.sendEvent("onScreenCaptureChanged", ["isBeingCaptured": UIScreen.main.isCaptured])
      }
      self.observe(UIApplication.userDidTakeScreenshotNotification) { module in
        module.sendEvent("onScreenshot")
      }
    }

    OnStopObserving {
      for observer in self.observers {
        NotificationCenter.default.removeObserver(observer)
      }
      self.observers = []
    }
  }

  private func observe(_ name: NSNotification.Name, _ tell: @escaping (FernoHelperModule) -> Void) {
    observers.append(NotificationCenter.default.addObserver(forName: name, object: nil, queue: .main) { [weak self] _ in
      if let self { tell(self) }
    })
  }

  // The folder on this phone can lack what another device wrote until a query asks iCloud. On a new phone the first
  // answer may come before iCloud has heard of the files, so an empty one counts only after 20 seconds.
  @MainActor
  private static func listICloudFolder(_ path: String) async throws -> [String]? {
    let query = NSMetadataQuery()
    query.searchScopes = [NSMetadataQueryUbiquitousDataScope]
    query.predicate = NSPredicate(format: "%K LIKE '*'", NSMetadataItemFSNameKey)
    guard query.start() else { return nil }
    defer { query.stop() }
    var files: [URL] = []
    for _ in 1...40 {
      try await Task.sleep(nanoseconds: 500_000_000)
      query.disableUpdates()
      files = query.results
        .compactMap { ($0 as? NSMetadataItem)?.value(forAttribute: NSMetadataItemURLKey) as? URL }
        .filter { $0.deletingLastPathComponent().path.hasSuffix(path) }
      query.enableUpdates()
      if !files.isEmpty && !query.isGathering { break }
    }
    if files.isEmpty && query.isGathering { return nil }
    for file in files {
      // Whoever reads the file waits for it, and hears when it does not come.
      try? FileManager.default.startDownloadingUbiquitousItem(at: file)
    }
    return files.map(\.lastPathComponent)
  }

  // The system leaves the layer of a secure text field out of screenshots and recordings, and still shows it to the
  // person. So the window moves into such a layer, and back.
  private func raiseShield() throws {
    if shield != nil { return }
    guard let window = Self.appWindow, let parent = window.layer.superlayer else { throw NoShieldException() }
    let field = UITextField(frame: window.bounds)
    field.isSecureTextEntry = true
    field.isUserInteractionEnabled = false
    field.backgroundColor = .clear
    parent.addSublayer(field.layer)
    guard let secureLayer = field.layer.sublayers?.first else {
      field.layer.removeFromSuperlayer()
      throw NoShieldException()
    }
    window.layer.removeFromSuperlayer()
    secureLayer.addSublayer(window.layer)
    shield = field
    windowParent = parent
    shieldedWindow = window
  }

  private func lowerShield() {
    guard let field = shield, let parent = windowParent else { return }
    if let window = shieldedWindow {
      window.layer.removeFromSuperlayer()
      parent.addSublayer(window.layer)
    }
    field.layer.removeFromSuperlayer()
    shield = nil
    windowParent = nil
  }

  /// The key window may be that of an alert, which lies at a higher level.
  private static var appWindow: UIWindow? {
    UIApplication.shared.connectedScenes
      .compactMap { $0 as? UIWindowScene }
      .flatMap(\.windows)
      .first { $0.windowLevel == .normal && !$0.isHidden }
  }
}

private final class NoShieldException: Exception, @unchecked Sendable {
  override var reason: String { "The window could not be hidden from screenshots" }
}
