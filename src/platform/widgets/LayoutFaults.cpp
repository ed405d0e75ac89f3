/*
 * Collects faults in one list for the whole program, adding and printing each text only once until
 * the list is cleared.
 */
#include "platform/widgets/LayoutFaults.h"

#include <algorithm>

#include "platform/base/Concat.h"
#include "platform/base/Log.h"
#include "platform/files/BrokenLine.h"

namespace platform {

// The list is never destroyed, so a report made while the program exits still finds it.
static std::vector<std::string>& faults() {
  static auto& faults = *new std::vector<std::string>;
  return faults;
}

const std::vector<std::string>& layoutFaults() {
  return faults();
}

void forgetLayoutFaults() {
  faults().clear();
}

void reportLayoutFault(std::string fault) {
  if (std::ranges::count(faults(), fault)) return;
  print(fault);
  faults().push_back(std::move(fault));
}

void reportUnreadable(const std::string& file, std::string_view text) {
  if (text.empty()) return reportLayoutFault(file + " is missing");
  if (const int line = findBrokenLine(text))
    return reportLayoutFault(concat(file, ", line ", line, ": this is no JSON"));
  reportLayoutFault(file + ": this is no layout");
}

}  // namespace platform
