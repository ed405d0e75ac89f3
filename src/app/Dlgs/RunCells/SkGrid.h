#pragma once
#include <memory>

#include "app/Base/BaseSprite.h"
#include "app/Common/Config/Cells.h"

namespace platform {
class Ring;
}

namespace app {

struct SkillCardInfo;
struct SkillRow;

/// A card in the skill bar: its face, what it costs now, and its cooldown. If the hero has no such card at
/// that place, the cell stays empty and its operations do nothing.
class SkGrid : public BaseSprite {
 public:
  SkGrid(int place, int skillID);

  /// Redraws the cost, in red while the card can't be cast.
  void setNengLiangColor();
  /// Shows a changed cooldown. Half a second after it has ended, the card flashes.
  void updateCD();
  void updateLevel();
  void setSelected(bool selected);
  void add_SpellEffect();

  int place() const { return place_; }
  int GetSkillID() const { return skillID_; }
  bool isEmpty() const { return !view_; }
  bool selected() const { return selected_; }
  /// The hero's record of the card and the row of its skill. An empty cell lacks one of them.
  std::shared_ptr<SkillCardInfo> sInfo() const;
  const Row<SkillRow>& sConf() const { return sConf_; }

  int level() const;
  /// The rounds until it is ready.
  int cdTime() const;
  /// Whether it is broken, not cooling, while it waits.
  bool breaks() const;
  /// The energy that it costs now, and the same as the card writes it.
  int getXiaohapSp() const;
  std::string costText() const;
  bool canBePaid() const;
  bool canBeCast() const { return cdTime() <= 0 && canBePaid(); }

 private:
  bool isActive() const;
  double cooldownShare() const;
  void showWaiting();
  void becomeReady();

  int place_;
  int skillID_;
  Row<SkillRow> sConf_;
  Handle<Layout> view_;
  Handle<Ring> overlay_;
  bool selected_ = false;
  int skillCD_ = 0;  ///< the cooldown that was shown last
  Running becomingReady_;
};

}  // namespace app
