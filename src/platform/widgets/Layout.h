#pragma once
#include <string>
#include <string_view>

#include "platform/widgets/Panel.h"

namespace platform {

class Texture;

/// A tree of widgets from a layout file, described in docs/layouts.md. A file is read once; each
/// further copy costs only its nodes. A missing file gives an empty layout.
class Layout : public Panel {
 public:
  explicit Layout(std::string_view file);

  const std::string& file() const { return file_; }

  using Node::opacity;
  /// Shorthands for what dialogs do to a named widget.
  Layout& opacity(std::string_view name, int opacity);
  Layout& hide(std::string_view name);
  Layout& show(std::string_view name);

 private:
  bool hidesNames() const override { return true; }

  std::string file_;
};

/// Reads a layout file and starts loading its pictures, so that the frame that first shows it has them.
/// They stay loaded for as long as the caller keeps them.
[[nodiscard]] std::vector<std::shared_ptr<Texture>> preloadLayout(std::string_view file);

/// Reads layout files anew when they are next asked for; call it after an update brought others.
void forgetLayouts();

}  // namespace platform
