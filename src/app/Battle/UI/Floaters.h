#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/Moments.h"
#include "platform/scene/Task.h"

namespace platform {
class Layout;
}

namespace app {

/// Numbers, labels and tips that rise over the adventure screen and go away by themselves. They only show a
/// change; bars and records are the caller's. Every point is one of the screen.
class Floaters : public RunPart {
 public:
  /// Where the gain from a lake or a mushroom shows.
  static constexpr int kGainGrid = 17;

  explicit Floaters(RunParts& run);

  /// A change of the hero's hit points; 0 shows nothing. A gain also plays the healing effect.
  void hpNumShow(int changeVal, eHP_When_Update when = eHP_When_Update::HP_Direct_Update);
  /// A change of his shield; 0 shows nothing.
  void armorNumShow(int changeVal);
  /// A gained attribute, such as "攻击+3", over a cell.
  void ShowLableByPos(int grid, std::string_view attribute, int amount);

  /// The bubble over the hero. A new one replaces it.
  void showSimpleTip(std::string_view text);
  /// The same with one of the client's own texts, by its key.
  void tip(std::string_view key);
  /// What the bubble says; empty without one.
  std::string shownTip() const;

  /// The name of what was picked up, above the point. Dropped while the last one still shows.
  void ShowElementName(std::string_view name, Vec2 pos);
  /// The name or amount of what has landed on the point, above those that still stand there. Ends when it has
  /// gone, at once without a name.
  Task showDropName(std::string_view name, Vec2 pos, Color color);

 private:
  void riseNumber(std::string_view strip, int changeVal);
  Vec2 atHeroBox(Vec2 inside) const;

  Handle<Layout> paopaoUI_;
  Task elementName_;
  std::vector<std::pair<Vec2, Task>> dropNames_;
};

}  // namespace app
