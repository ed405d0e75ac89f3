#pragma once
#include "app/Dlgs/Cards/CardCell.h"

namespace app {

/// The small card of nearly every screen. Without a card, or for a skill without a row, it is an empty slot;
/// without a callback it only shows.
class SkUnit : public CardCell {
 public:
  explicit SkUnit(CardUse use = CardUse::Empty, const Card& card = {}, Tap OpenSkillCard = {});
};

}  // namespace app
