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
  }

  private fun endProcess() {
    appContext.currentActivity?.finishAffinity()
    exitProcess(0)
  }
}
