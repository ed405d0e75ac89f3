#include <exception>

#include "install/StartUp.h"
#include "platform/base/Log.h"
#include "platform/driver/Window.h"

int main() {
  try {
    platform::Window window({.title = "Vostrel"});
    app::setSearchPaths();
    app::startUp();
    window.run();
  } catch (const std::exception& error) {
    platform::print(error.what());
    return 1;
  }
}
