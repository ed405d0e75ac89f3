#pragma once
#include "app/Dlgs/Cards/CardCell.h"

namespace app {

struct SkillRow;

/// The small card of the pair game and of the deck before a run: without a cost, and with its price as an
/// offer. The card in the profession's slot of the deck shows only its picture and icons.
class TianfuUnit : public CardCell {
 public:
  enum class OnTap { ShowsFrame, OnlyTells };

  explicit TianfuUnit(CardUse use = CardUse::Empty, const Card& card = {}, Tap OpenTianfuInfo = {},
                      OnTap onTap = OnTap::ShowsFrame);

 private:
  void showCard(Layout& view, const SkillRow& skill);
};

}  // namespace app
