package app.ferno.helper

import android.view.WindowManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlin.system.exitProcess

class FernoHelperModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("FernoHelper")

    Function("exit") { endProcess() }

    AsyncFunction("setScreenProtected") { on: Boolean ->
      val window = (appContext.currentActivity ?: throw Exceptions.MissingActivity()).window
      if (on) {
        window.addFlags(WindowManager.LayoutParams.FLAG_SECURE)
      } else {
        window.clearFlags(WindowManager.LayoutParams.FLAG_SECURE)
      }
    }.runOnQueue(Queues.MAIN)

    View(PageHostView::class) {
      Events("onReady")

      Prop("documentStartScript") { view: PageHostView, script: String? -> view.documentStartScript = script }

      Prop("hidesDialogs") { view: PageHostView, hides: Boolean -> view.hidesDialogs = hides }
    }
  }

  private fun endProcess() {
    appContext.currentActivity?.finishAffinity()
    exitProcess(0)
  }
}
