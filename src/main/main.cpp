#include <exception>

#include "install/StartUp.h"
#include "platform/base/Guard.h"
#include "platform/base/Log.h"
#include "platform/driver/Window.h"

int main() {
  try {
    const app::Settings settings = app::buildSettings();
    platform::Window window({.title = "Vostrel", .showFrameRate = settings.showFrameRate});
    const bool started = platform::guarded([&] {
      app::setSearchPaths();
      app::startUp(settings);
    });
    if (!started) return 1;
    window.run();
  } catch (const std::exception& error) {
    platform::print(error.what());
    return 1;
  }
}
