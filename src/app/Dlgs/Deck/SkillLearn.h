#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Selection.h"
#include "app/Dlgs/Deck/SkillLearnUnit.h"
#include "platform/scene/Task.h"

namespace app {

/// The skills that a hero may learn or raise, in the order of their sheet.
std::vector<int> CreatCur_selectSkillIds(const HeroData& hero);

/// Offers a few skills, of which the hero learns or raises one. No screen opens it.
class SkillLearn : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit SkillLearn(Shade) : BaseDlg(Shade::Dark) {}

  /// `ifShowUp` plays the level-up first. With `isExitRoom` the hero leaves the room after his choice.
  /// Without a skill to offer it closes at once, and `chosen` is not called.
  void show(const HeroData& hero, bool ifShowUp, bool isExitRoom, Callback chosen = {});

 private:
  void addRows(const HeroData& hero, const std::vector<int>& skillIDs);
  Task appear(bool ifShowUp);
  void selectTheSk_unit(SkillLearnUnit& row);
  Task onQueRen();

  Handle<Layout> view_;
  std::vector<Handle<SkillLearnUnit>> rows_;
  Selection<SkillLearnUnit, &SkillLearnUnit::setSelected> selected_;
  std::optional<uint32_t> firstLearner_;  ///< the hero, if he has no skill but his first
  bool isExitRoom_ = false;
  bool confirmed_ = false;
  Callback chosen_;
};

}  // namespace app
