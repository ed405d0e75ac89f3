/*
 * Fills the full face of a card from its skill row and from texts worked out for the current hero.
 * The constructor sets name, picture, icons, rarity and stars, then hands over to `showType`,
 * `showCost` and `showTexts`.
 */
#include "app/Dlgs/Cards/SkUnit1.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr struct {
  CardType type;
  std::string_view plate, word;
} kTypes[] = {
    {CardType::Active, "ZDdiban", "主动"},
    {CardType::Passive, "BDdiban", "被动"},
    {CardType::Trigger, "CFdiban", "触发"},
};

/// Before the first hero there is nobody to work out the card's figure.
SkillExplanation explain(const SkillRow& skill, int level) {
  if (const auto hero = herodatamgr.currentHero()) return hero->getTheSkExplain(skill.id, level);
  return {HeroData::creatExplain(skill, level), {}, HeroData::creatExpainNextLv(skill, level + 1)};
}

}  // namespace

SkUnit1::SkUnit1(const Card& card, Figure figure) : view_(addLayout("ui/jinengkaUI.json")) {
  const auto skill = config.find<SkillRow>(card.skillID);
  // The layout already exists at this point, as `view_` is a reference; a skill without a row
  // leaves it unfilled.
  if (!skill) return;
  view_.text("mingzitxt").set(skill->name);
  addPicture(view_.widget("tubiao"), skill->pictureID);
  showCardIcons(view_.widget("shuxing"), view_.widget("shuxing2"), *skill);
  showNumbered(view_, "pinji", kCardRarities, skill->xiyoudu);
  showCardLevel(view_, card.skillLev);
  showType(*skill);
  showCost(*skill, card.skillLev);
  showTexts(*skill, card.skillLev, figure);
}

void SkUnit1::showType(const SkillRow& skill) {
  for (const auto& [type, plate, word] : kTypes) {
    // Each plate is set, not just the matching one, so that the other two are hidden.
    view_.widget(plate).setVisible(skill.type == type);
    if (skill.type == type) view_.text("leixingtxt").set(word);
  }
  if (skill.type == CardType::Active) view_.show(skill.counterattack == 1 ? "zi4_1_0" : "zi4_1");
}

void SkUnit1::showCost(const SkillRow& skill, int level) {
  // Only passive cards go without a cost here; a trigger card shows one, unlike on the small card.
  if (skill.type == CardType::Passive) return;
  view_.show("xingji1").text("shuzhi").set(energyText(skill, level));
  showSpecialUse(view_, skill);
}

void SkUnit1::showTexts(const SkillRow& skill, int level, Figure figure) {
  const SkillExplanation texts = explain(skill, level);
  view_.text("miaoshu").setMarkup(texts.nowLvString);
  showValueRow(view_, skill, texts.nowLvHurt);
  // Must follow `showValueRow`, whose choice of row it replaces. A shield figure in "z6" moves to
  // "z2", which works because the value was written into all three rows.
  if (figure == Figure::AsDamage) view_.showOnly(texts.nowLvHurt == "无" ? "" : "z2", {"z2", "z6", "z7"});
  // "MAX" as the next level's text switches from "z4" to "z5".
  view_.showOnly(texts.nowNextLv == "MAX" ? "z5" : "z4", {"z4", "z5"});
  view_.text("lengque").set(texts.nowNextLv);
}

}  // namespace app
