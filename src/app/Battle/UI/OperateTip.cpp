/*
 * Fills one panel with the name, rarity, text, values, cost and buff word of a skill and shows it.
 * showAttack() and showCard() both go through show() and then set cost and buff word, so nothing
 * of the former card is left. A tap on the panel calls back to the owner, which ends the operation
 * and hides the panel through hide().
 */
#include "app/Battle/UI/OperateTip.h"

#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kGiveUpSound = 127;
// Above the top bar's order of 2 in PveAdventureUI.cpp; the other panels have 1.
constexpr int kOverTopBar = 3;
constexpr Color kPayable{61, 37, 22};

/// The words for the buffs that a card can give.
constexpr struct {
  int buffID;
  std::string_view widget;
} kBuffWords[] = {
    {BuffId::Burning, "ranshao"}, {BuffId::Frozen, "dongjie"}, {BuffId::Poisoned, "zhongdu"},
    {BuffId::Bleeding, "liuxue"}, {BuffId::Strength, "geili"}, {BuffId::IronWall, "tiebi"},
};

}  // namespace

OperateTip::OperateTip(PveAdventureUI& ui, std::function<void()> tapped)
    : ui_(ui), panel_(ui.bottom().widget("jinengmiaoshu")) {
  // The panel comes from the bottom layout, whose order lies below the top bar. It has to become a
  // child of the screen itself to be drawn over that bar.
  panel_.moveInto(ui, kOverTopBar);
  panel_.onClick([tapped = std::move(tapped)] {
    soundhelper.simplePlayEffect(kGiveUpSound);
    tapped();
  });
}

// The normal attack is described at level 1 and costs nothing. Buff 0 matches no row of the table
// and so hides all the words.
void OperateTip::showAttack(const SkillRow& skill) {
  show(skill, 1);
  showCost("0", true);
  showBuffWord(0);
}

// The card must have its row, which is read without a check. A normal attack card shows "0", an
// active one its own cost, coloured by whether it can be cast, and any other passes an empty text,
// which hides the cost.
void OperateTip::showCard(const SkGrid& card) {
  const SkillRow& skill = *card.sConf();
  show(skill, card.level());
  if (skill.type1 == kNormalAttackClass)
    showCost("0", true);
  else
    showCost(skill.type == CardType::Active ? card.costText() : "", card.canBeCast());
  showBuffWord(skill.buffids.nth(1));
}

void OperateTip::hide() {
  panel_.setVisible(false);
}

void OperateTip::show(const SkillRow& skill, int level) {
  Widget& damageIcon = panel_.widget("shuxing_0");
  Widget& kindIcon = panel_.widget("jinengleixing_0");
  showCardIcons(damageIcon, kindIcon, skill);
  for (Widget* icon : {&damageIcon, &kindIcon}) icon->setVisible(skill.type1 != kNormalAttackClass);
  panel_.text("mingzi01").set(skill.name);
  showNumbered(panel_, "pin", kCardRarities, skill.xiyoudu);
  showSpecialUse(panel_, skill);
  // The hero as he is now works out the text and the values, both from this one call, so that they
  // agree.
  const SkillTip tip = ui_.CurHero().creatExplain1(skill, level);
  panel_.text("miaoshuTxt").setMarkup(tip.curTipString);
  showValueRow(panel_, skill, tip.curTipHurt);
  panel_.setVisible(true);
}

/// A card that is never cast has no cost.
void OperateTip::showCost(std::string_view cost, bool payable) {
  panel_.widget("shifoufanjitxt_0").setVisible(!cost.empty());
  panel_.widget("xingji1").setVisible(!cost.empty());
  panel_.text("shuzhi").set(cost).setColor(payable ? kPayable : kCostShort);
}

void OperateTip::showBuffWord(int buffID) {
  // Sets each word, not just the matching one, so that the word of the former card goes out.
  for (const auto& word : kBuffWords) panel_.widget(word.widget).setVisible(word.buffID == buffID);
}

}  // namespace app
