#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Cards/SetBonus.h"

namespace app {

struct SkillRow;

/// The two sets that a card counts towards, each with its three tiers and the reached one in green. A set
/// that the card has none of is left out.
class SetBonusPanel : public BaseSprite {
 public:
  using ReachedTier = std::function<int(int set, int buffId)>;
  SetBonusPanel(const SkillRow& skill, const ReachedTier& reached, SetWording wording = SetWording::InRun);
};

}  // namespace app
