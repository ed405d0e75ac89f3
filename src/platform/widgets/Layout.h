#pragma once
#include <string>
#include <string_view>

#include "platform/widgets/Panel.h"

namespace platform {

/// A tree of widgets from a layout file, described in docs/layouts.md. A file is read once; each
/// further copy costs only its nodes. A missing file gives an empty layout and a line on the console.
class Layout : public Panel {
 public:
  explicit Layout(std::string_view file);

  const std::string& file() const { return file_; }

  /// Shown as "one look at once": a plain opacity or visibility of a named widget.
  Layout& opacity(std::string_view name, int opacity);
  Layout& hide(std::string_view name);
  Layout& show(std::string_view name);

 private:
  std::string file_;
};

/// What the screens asked for and their layouts lack, as "file: name (kind)"; tests expect it empty.
const std::vector<std::string>& missingWidgets();
void forgetMissingWidgets();

}  // namespace platform
