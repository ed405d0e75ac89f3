#pragma once
#include "app/Base/Screen.h"
#include "platform/widgets/Text.h"

namespace app {

/// Runs each announcement of the server once across the screen, at the height of a text. A new one replaces
/// the one that runs. Add it to any node that lives as long as the text:
/// `add<AnnouncementLine>(view.text("liaotian"))`.
class AnnouncementLine : public Screen<Node> {
 public:
  explicit AnnouncementLine(Text& line);

 private:
  void addCommand() override;
  void announce(const std::string& text);

  Handle<Text> line_;
};

}  // namespace app
