/*
 * Keeps the shared style sheet and the named text styles, each loaded at its first request and
 * held until forgetStyles() empties both.
 */
#include "platform/widgets/Styles.h"

#include <map>

#include "platform/base/Faults.h"
#include "platform/files/BrokenLine.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/widgets/LayoutReader.h"

namespace platform {

namespace {

/// Never destroyed: widgets in other globals may outlive it.
struct Known {
  Json sheet;
  std::map<std::string, TextStyle, std::less<>> texts;
};

Known& known() {
  static auto& known = *new Known;
  return known;
}

}  // namespace

const Json& styleSheet() {
  Json& sheet = known().sheet;
  // A sheet that failed to parse stays absent, so the next call reads and reports it again.
  if (!sheet.isAbsent()) return sheet;
  const std::string text = files.read(kStyleSheet);
  sheet = Json::parse(text);
  if (sheet.isAbsent()) reportUnreadable(kStyleSheet, text);
  return sheet;
}

void forgetStyles() {
  // Empties the object in place: references from styleSheet() stay valid but see an absent sheet
  // until it is requested again.
  known() = {};
}

TextStyle textStyle(std::string_view name) {
  auto& texts = known().texts;
  if (const auto it = texts.find(name); it != texts.end()) return it->second;
  const std::string key(name);
  return texts[key] = LayoutReader("code").readTextStyle(key);
}

}  // namespace platform
