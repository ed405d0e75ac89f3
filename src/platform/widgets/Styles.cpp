#include "platform/widgets/Styles.h"

#include <map>
#include <string>

#include "platform/files/Files.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/LayoutBuilder.h"
#include "platform/widgets/LayoutReader.h"

namespace platform {

namespace {

/// What was read already, by file or by style. Never destroyed: widgets in other globals may outlive it.
struct Known {
  std::map<std::string, std::shared_ptr<const WidgetPlan>, std::less<>> layouts;
  std::map<std::string, std::shared_ptr<const WidgetPlan>, std::less<>> styles[int(WidgetKind::Layout) + 1];
  Json sheet;
};

Known& known() {
  static auto& known = *new Known;
  return known;
}

const WidgetPlan& style(WidgetKind kind, std::string_view name) {
  auto& styles = known().styles[int(kind)];
  if (const auto it = styles.find(name); it != styles.end()) return *it->second;
  const std::string key(name);
  return *(styles[key] = LayoutReader("code").readStyle(kind, key));
}

}  // namespace

std::shared_ptr<const WidgetPlan> layoutPlan(std::string_view file) {
  auto& layouts = known().layouts;
  if (const auto it = layouts.find(file); it != layouts.end()) return it->second;
  const std::string name(file);
  return layouts[name] = LayoutReader(name).readFile();
}

const Json& styleSheet() {
  Json& sheet = known().sheet;
  if (!sheet.isAbsent()) return sheet;
  const std::string name(kStyleSheet), text = files.read(name);
  sheet = Json::parse(text);
  if (sheet.isAbsent()) {
    const std::string line = std::to_string(findBrokenLine(text));
    reportLayoutFault(name + (text.empty() ? " is missing" : ", line " + line + ": this is no JSON"));
  }
  return sheet;
}

void forgetLayouts() {
  known() = {};
}

TextStyle textStyle(std::string_view name) {
  return style(WidgetKind::Text, name).text;
}

std::shared_ptr<const Shapes> panelStyle(std::string_view name) {
  return style(WidgetKind::Panel, name).shapes;
}

}  // namespace platform
