#include <exception>

#include "install/StartUp.h"
#include "platform/base/Guard.h"
#include "platform/base/Log.h"
#include "platform/driver/Window.h"

#if __has_feature(address_sanitizer)
/// Libraries stay loaded. Otherwise the leak check takes what the graphics driver's globals hold for lost.
extern "C" int dlclose(void*) {
  return 0;
}
#endif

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
