/*
 * Keeps the table of screens by name, which `Screens` objects fill while the program starts.
 */
#include "tools/look/Screens.h"

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"

namespace look {

Lines joined(Lines first, const Lines& second) {
  first.insert(first.end(), second.begin(), second.end());
  return first;
}

Lines tapping(const Lines& widgets, double pause) {
  Lines commands;
  for (const std::string& widget : widgets) {
    commands.push_back("tap " + widget);
    commands.push_back("wait " + std::to_string(pause));
  }
  return commands;
}

// Built at the first call, so it is ready for a `Screens` object in whichever file is initialized
// first. The keys are views, so a screen's name must outlive the table, as a literal does.
static std::map<std::string_view, Screen>& registry() {
  static std::map<std::string_view, Screen> screens;
  return screens;
}

// Of two screens with one name the first stays, since `emplace` does not overwrite.
Screens::Screens(std::initializer_list<Screen> screens) {
  for (const Screen& screen : screens)
    if (!registry().emplace(screen.name, screen).second)
      platform::reportFault(platform::concat("Two screens are called \"", screen.name, "\""));
}

const std::map<std::string_view, Screen>& allScreens() {
  return registry();
}

}  // namespace look
