/*
 * Builds a small card cell: an empty slot, a locked library card or a full face, decided in that
 * order. `CardCell` keeps use and card and provides the slot, face and marks.
 */
#include "app/Dlgs/Cards/SkUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

constexpr int kMostCopiesShown = 4;

SkUnit::SkUnit(CardUse use, const Card& card, Tap OpenSkillCard) : CardCell(use, card) {
  const auto skill = use == CardUse::Empty ? nullptr : config.find<SkillRow>(card.skillID);
  if (!skill) {
    showEmptySlot();
    return;
  }
  Layout& view = addFace("ui/jinengtubiaoUI.json", std::move(OpenSkillCard));
  // In the library a set `skillStar` means that the card is locked: it shows its name and the
  // stars needed, and skips picture, cost and marks.
  if (use == CardUse::Library && card.skillStar) {
    view.text("mingtxt").set(skill->name);
    view.show("zhiyesuo").text("tiaojian").set(*card.skillStar, "星解锁");
    return;
  }
  showSmallCard(view, *skill, card.skillLev);
  showMarks();
  if (use == CardUse::DrawPile || use == CardUse::DiscardPile)
    showNumbered(view, "zhangshu", kMostCopiesShown, card.skillNum);
}

}  // namespace app
