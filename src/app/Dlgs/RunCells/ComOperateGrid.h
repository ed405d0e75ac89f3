#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Common/Config/Cells.h"

namespace app {

class HeroData;
struct SkillRow;

/// The button of the normal attack: its type of damage, its strength, and badges for a combo, a crit and a
/// suppression that are ready.
class ComOperateGrid : public BaseSprite {
 public:
  explicit ComOperateGrid(const HeroData& hero);

  /// Draws the strength and the badges.
  void update(const HeroData& hero);
  void setSelected(bool selected);
  bool selected() const;
  void PlayAttactTexiao();

  /// The row of the attack; nothing if the sheet lacks it.
  const Row<SkillRow>& sConf() const { return sConf_; }

 private:
  void showBadge(std::string_view name, bool ready);

  Layout& view_;
  Row<SkillRow> sConf_;
  Handle<Node> attackEffect_;
};

}  // namespace app
