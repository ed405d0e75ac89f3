#pragma once
#include <vector>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Hero.h"
#include "platform/scene/Task.h"

namespace app {

struct UseRunItemResult;

/// The hero's buffs, passive skills and bloodline entries that the server has announced, held for the whole
/// run until their moment comes.
class HeroEffects : public RunPart {
 public:
  explicit HeroEffects(RunParts& run);

  /// Gives him all buffs of the moment, at once. The task ends 0.4 s later if there were any.
  Task CheckBuffByType(eBuff_How_Add when);
  /// Takes all buffs away that end at the moment.
  void checkRemoveBuff(eBuff_How_End when);
  /// Uses up the oldest list of passive skills of the moment; they show nothing.
  void CheckSkillByType(Passive_Skill_Type when);
  /// Shows and applies the oldest list of bloodline entries of the moment; `dugGrid` is the cell of a dig.
  void CheckXueMaiByType(Passive_Skill_Type when, int dugGrid = kNoGrid);

  const Held<BuffsAdded>& heldBuffs() const { return heroBuffQueue_; }
  const Held<BuffsRemoved>& heldRemovals() const { return heroDelBuffQueue_; }

 private:
  /// Takes the oldest list of that kind and moment out of the queue.
  std::vector<int> getHeroXiaoGuoInfo(HeroEffect xgType, Passive_Skill_Type upWhen);
  void applyEntry(int entryID, int dugGrid);
  void onCmdNotifyUseItem(const UseRunItemResult& reply);

  Held<BuffsAdded> heroBuffQueue_;
  Held<BuffsRemoved> heroDelBuffQueue_;
  Held<HeroEffectList> heroXiaoGuoQuene_;
};

}  // namespace app
