/*
 * Reads the headers under "src", relative to the working directory, as plain text, notes base and
 * derived class wherever a regular expression matches, and walks down from BaseDlg to the names
 * that are nobody's base.
 */
#include "tools/session/DialogClasses.h"

#include <filesystem>
#include <map>
#include <regex>
#include <vector>

#include "platform/files/Disk.h"

std::set<std::string> dialogClasses() {
  // Takes the first base only: `class A final : public B` files A under B.
  const std::regex derivation(R"(class (\w+)(?: final)? : public (\w+))");
  std::multimap<std::string, std::string> derived;
  for (const auto& file : std::filesystem::recursive_directory_iterator("src")) {
    if (file.path().extension() != ".h") continue;
    const std::string text = platform::readFile(file.path()).value_or("");
    for (std::sregex_iterator it(text.begin(), text.end(), derivation), end; it != end; ++it)
      derived.emplace((*it)[2], (*it)[1]);
  }
  std::set<std::string> leaves;
  for (std::vector<std::string> open{"BaseDlg"}; !open.empty();) {
    const std::string name = open.back();
    open.pop_back();
    if (!derived.contains(name)) leaves.insert(name);
    for (auto [it, end] = derived.equal_range(name); it != end; ++it) open.push_back(it->second);
  }
  return leaves;
}
