#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace platform {

/// What is wrong between screens and layouts: a widget that a screen asked for and its layout lacks, an
/// error in a file. Each is on the console once, too; tests expect none.
const std::vector<std::string>& layoutFaults();
void forgetLayoutFaults();

/// Puts a fault on the list and on the console, each once.
void reportLayoutFault(std::string fault);
/// The same for a file that is missing or can't be read: names the line at which it breaks.
void reportUnreadable(const std::string& file, std::string_view text);

}  // namespace platform
