#include "platform/base/Guard.h"

#include <exception>
#include <string>

#include "platform/base/Log.h"

namespace platform {

bool guarded(const std::function<void()>& callback) {
  const std::string rule(40, '-');
  try {
    callback();
    return true;
  } catch (const std::exception& error) {
    print(rule);
    print(std::string("ERROR: ") + error.what());
    print(rule);
  }
  return false;
}

}  // namespace platform
