#pragma once
#include <string_view>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Layout.h"

namespace app {

/// What the cells that show an item differ in.
struct IconStyle {
  /// How the level of equipment reads.
  enum class Level {
    None,
    Plate,  ///< "3级" on a plate
    Plus,   ///< "+2", nothing at level 1
  };
  std::string_view layout = "ui/tubiao02.json";
  Level level = Level::Plus;
  bool tier = true;          ///< equipment shows the icon of its tier
  bool alwaysCount = false;  ///< a count of 1 or 0 shows, too
};

/// The picture of an item in the frame of its quality, with its count. It takes no touches: by itself it is
/// the icon of the shop, and it is the base of all item cells. An id without a row gives an empty frame.
class ItemIcon : public BaseSprite {
 public:
  static constexpr int kPlainQuality = 6;  ///< of whatever is no equipment

  explicit ItemIcon(const RewardItem& reward, const IconStyle& style = {});

  const RewardItem& reward() const { return reward_; }
  bool isEmpty() const { return empty_; }
  bool isEquip() const { return quality_ != kPlainQuality; }
  int quality() const { return quality_; }

 protected:
  /// Shows or hides a widget of the cell. An empty cell has none.
  void setMark(std::string_view name, bool visible);
  /// Shows another count and level of the same item.
  void update(const RewardItem& reward);
  Layout& view() { return view_; }

 private:
  void showLevel();

  RewardItem reward_;
  IconStyle style_;
  bool empty_;
  int quality_ = kPlainQuality;
  Layout& view_;
};

/// Puts a cell for each reward into the holders in turn, and answers the cells. Rewards beyond the last
/// holder are not shown. `more` goes to each cell's constructor.
template <class Cell, class... More>
std::vector<Handle<Cell>> placeRewards(Widget& view, std::initializer_list<std::string_view> holders,
                                       const std::vector<RewardItem>& rewards, const More&... more) {
  std::vector<Handle<Cell>> cells;
  for (const std::string_view name : holders) {
    Widget& holder = view.widget(name);
    holder.removeChildren();
    if (cells.size() == rewards.size()) continue;
    Cell& cell = holder.add<Cell>(rewards[cells.size()], more...);
    cell.center();
    cells.push_back(cell);
  }
  return cells;
}

}  // namespace app
