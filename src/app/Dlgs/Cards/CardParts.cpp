/*
 * Fills the widgets of a card layout from a skill's row. The functions keep no state: each gets
 * its view or holders from the caller and finds widgets by name, so a layout passed in must have
 * the names used here. `showSmallCard` runs most of the others in turn for the small face, while
 * other faces call just the ones that their layout has widgets for.
 */
#include "app/Dlgs/Cards/CardParts.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kPassiveMask = 399;
constexpr int kLevels = 3;

/// By the first piece of `explainUT`.
constexpr struct {
  std::string_view figure, row, text;
} kValueRows[] = {
    {"伤害", "z2", "shanghaitxt"},
    {"回盾", "z6", "shanghaitxt2"},
    {"附加伤害", "z7", "shanghaitxt3"},
};

// Called once for each frame: "ZD" gives "ZD_pingji" and "ZD_pinji". The call for the frame that
// does not fit the card's type is needed too, since it hides that plate.
void showRarity(Widget& view, std::string_view frame, bool shown, const SkillRow& skill) {
  view.widget(concat(frame, "_pingji")).setVisible(shown && skill.xiyoudu.present());
  showNumbered(view, concat(frame, "_pinji"), kCardRarities, skill.xiyoudu);
}

}  // namespace

void showSmallCard(Widget& view, const SkillRow& skill, int level) {
  const bool active = skill.type == CardType::Active;
  const bool passive = skill.type == CardType::Passive;
  // A card of neither type leaves both frames as they were.
  if (active || passive) view.showOnly(active ? "ZD" : "BD", {"ZD", "BD"});
  showCardPicture(view.widget("tubiao"), skill);
  showCardIcons(view.widget("shuxing"), view.widget("jinengleixing"), skill);
  showCardLevel(view, level);
  showRarity(view, "ZD", active, skill);
  showRarity(view, "BD", passive, skill);
  view.text("mingtxt").set(skill.name);

  view.widget("xingji1").setVisible(active);
  view.widget("bufanji").setVisible(active && skill.counterattack.absent());
  // The cost widgets below are filled for active cards alone; "xingji1" has just been hidden for
  // the others.
  if (!active) return;
  view.text("shuzhi").set(energyText(skill, level));
  showSpecialUse(view, skill);
}

void showCardPicture(Node& holder, const SkillRow& skill) {
  Image& picture = showPicture(holder, skill.pictureID);
  if (skill.type != CardType::Passive) return;
  Image& mask = addPicture(holder, kPassiveMask);
  if (!mask.empty()) mask.fitWidth(holder.size().x);
  // Picture and mask both start as children of the holder. Here they are detached and put together
  // again, the mask as the shape of the clip and the picture as its content.
  holder.add<Clip>(mask.detach()).adopt(picture.detach());
}

void showCardIcons(Node& damageHolder, Node& kindHolder, const SkillRow& skill) {
  showPicture(damageHolder, eSkill_Week_ID(skill.shanghaileixing));
  showPicture(kindHolder, eShuxing_Week_ID(skill.jinengleixing));
}

void showCardLevel(Widget& view, int level) {
  showNumbered(view, "xing", kLevels, level);
}

void showTalentRank(Widget& view, const SkillRow& skill, int level) {
  showNumbered(view, "pinji", kCardRarities, skill.xiyoudu);
  // A level outside 1 to 3 counts as 1, so level 0 still shows one star.
  showCardLevel(view, level >= 1 && level <= kLevels ? level : 1);
}

void showSpecialUse(Widget& view, const SkillRow& skill) {
  view.widget("teshuxiaohao")
      .setVisible(skill.type2 == SpecialUse::Breaks || skill.type2 == SpecialUse::Unlimited);
  // Whatever is not `Breaks` picks "wuxian", even an ordinary card, for which "teshuxiaohao" has
  // been hidden above.
  view.showOnly(skill.type2 == SpecialUse::Breaks ? "posui" : "wuxian", {"posui", "wuxian"});
}

// The value is written into all three rows and visibility alone picks one: "回盾" shows "z6". A
// first piece that is not in the table hides all three.
void showValueRow(Widget& view, const SkillRow& skill, std::string_view value) {
  for (const auto& [figure, row, text] : kValueRows) {
    view.widget(row).setVisible(skill.explainUT.nth(1) == figure);
    view.text(text).set(value);
  }
}

// Two special values of `spxiaohao` are tested before it is read as a number. With
// `kCostsValueOfLevel` the cost depends on the level: at level 2 it is the second piece of
// `links`.
std::string energyText(const SkillRow& skill, int level) {
  if (skill.spxiaohao == kCostsAll) return "X";
  if (skill.spxiaohao == kCostsValueOfLevel) return skill.links.nth(level).text();
  return std::to_string(int(skill.spxiaohao));
}

}  // namespace app
