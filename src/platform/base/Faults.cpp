/*
 * Keeps each distinct fault text until `takeFaults` empties the list; after that the same text is
 * printed and kept anew.
 */
#include "platform/base/Faults.h"

#include <algorithm>
#include <utility>

#include "platform/base/Log.h"

namespace platform {

static std::vector<std::string>& faults() {
  // Never destroyed, so destructors of other static objects can still report.
  static auto& faults = *new std::vector<std::string>;
  return faults;
}

void reportFault(std::string fault) {
  if (std::ranges::count(faults(), fault)) return;
  print(fault);
  faults().push_back(std::move(fault));
}

std::vector<std::string> takeFaults() {
  return std::exchange(faults(), {});
}

}  // namespace platform
