#include "platform/base/Log.h"

#include <cstdio>

namespace platform {

void print(std::string_view line) {
  std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

}  // namespace platform
