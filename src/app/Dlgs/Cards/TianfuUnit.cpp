/*
 * Builds a small card cell without a cost, in a layout picked by the skill's type or by the
 * profession slot. The constructor prepares the tap callback, creates the face and fills picture
 * and icons; `showCard` adds the rest for ordinary cards.
 */
#include "app/Dlgs/Cards/TianfuUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

std::string_view layoutOf(const SkillRow& skill) {
  if (skill.type == CardType::Passive) return "ui/jinengxiedai3.json";
  return skill.type == CardType::Trigger ? "ui/jinengxiedai4.json" : "ui/jinengxiedai2.json";
}

// The frame is set before the callback runs, so the callback has the last word on it. An empty
// callback is allowed and still leaves a tap that frames the cell.
CardCell::Tap showingFrame(CardCell::Tap tap) {
  return [tap = std::move(tap)](CardCell& cell) {
    cell.setSelectFlag(true);
    if (tap) tap(cell);
  };
}

}  // namespace

TianfuUnit::TianfuUnit(CardUse use, const Card& card, Tap OpenTianfuInfo, OnTap onTap) : CardCell(use, card) {
  const auto skill = use == CardUse::Empty ? nullptr : config.find<SkillRow>(card.skillID);
  if (!skill) {
    showEmptySlot();
    return;
  }
  // Has to happen before `addFace`, which takes the callback over.
  if (onTap == OnTap::ShowsFrame) OpenTianfuInfo = showingFrame(std::move(OpenTianfuInfo));
  // The slot decides, not the skill: the same card outside the deck gets an ordinary face.
  const bool ofProfession = use == CardUse::Deck && card.skillPos == kProfessionSlot;
  Layout& view =
      addFace(ofProfession ? "ui/zhiyejinengUI.json" : layoutOf(*skill), std::move(OpenTianfuInfo));
  showCardPicture(view.widget("tubiao"), *skill);
  showCardIcons(view.widget("shuxing"), view.widget("jinengleixing"), *skill);
  if (!ofProfession) showCard(view, *skill);
}

void TianfuUnit::showCard(Layout& view, const SkillRow& skill) {
  view.text("mingtxt").set(skill.name);
  // In the deck the name is filled in but its widget stays hidden.
  view.widget("mingzi").setVisible(use() != CardUse::Deck);
  view.widget("bufanji").setVisible(skill.type == CardType::Active && skill.counterattack.absent());
  showTalentRank(view, skill, card().skillLev);
  showMarks();
  setBaoshiFlag(true);
}

}  // namespace app
