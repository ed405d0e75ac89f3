/*
 * Fills the fixed text, picture and flag widgets of the hero, profession and family panels from
 * plain numbers and lists. The table kQuantityWidgets drives the attribute, growth and flag
 * functions, so a quantity and its widget names are paired in one place. The functions keep no
 * state: what a call doesn't write stays as the view had it. Grades and talents are looked up in
 * the config, and a missing row leaves a plain number or a hidden place.
 */
#include "app/Dlgs/Portraits/HeroTexts.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/ArmData.h"
#include "app/Data/HeroData.h"
#include "app/Data/Lists.h"
#include "app/Dlgs/ComTipDlg.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTalentPlaces = 5;
constexpr int kStrongest = 3;

// Position i of the counter list goes to name i here, so the order of the names decides which
// number lands where.
constexpr std::string_view kFamilyCounters[] = {
    "miaoxiantxt", "chenggongtxt", "zhongzhitxt", "shibaitxt",  "jibaitxt",    "putongtxt", "jinyingtxt",
    "shoulingtxt", "jiazutxt",     "pinfantxt",   "youxioutxt", "jinying2txt", "feifantxt", "chuanqitxt"};

}  // namespace

void showAttributes(Widget& view, const HeroData& hero, HitPoints hitPoints) {
  const int attackType = hero.GetAttackType();
  // The values taken through std::abs are shown without their sign; attack is the one number
  // passed on as it comes.
  const Attr8 numbers{.maxHP = std::abs(hero.getMaxHp()),
                      .attack = hero.getHurtValByType(attackType),
                      .moli = std::abs(hero.getToatl_yuansuHurt()),
                      .refun = std::abs(hero.getToatl_fanjiHurt()),
                      .maxHudun = std::abs(hero.getMaxHudunNum()),
                      .huidun = std::abs(hero.getAddHudun()),
                      .shanbi = std::abs(hero.get_dodge()),
                      .baoji = std::abs(hero.get_crit())};
  showAttributes(view, numbers, attackType);
  // This must follow the call above, which writes the bare maximum into the same "hpTxt". With 30
  // of 120 points left, Current gives "30/120" and Maximum gives "120/120".
  view.text("hpTxt").set(hitPoints == HitPoints::Current ? hero.base->curHP : numbers.maxHP, "/",
                         numbers.maxHP);
}

void showAttributes(Widget& view, const Attr8& numbers, int attackType) {
  for (const QuantityWidgets& widgets : kQuantityWidgets)
    view.text(widgets.attribute).set(numbers.*rowOf(widgets.quantity).hallNumber);
  // Dodge and crit have no row in kQuantityWidgets, so the loop can't reach them, and they carry a
  // percent sign.
  view.text("shanbiTxt").set(numbers.shanbi, "%");
  view.text("baojiTxt").set(numbers.baoji, "%");
  showAttackType(view, attackType);
}

void showAttackType(Widget& view, int attackType) {
  showPicture(view.widget("gongjileixin"), eSkill_UI_Week_ID(attackType));
}

Attr8 CalcFinaAttr8(const HallHero& hero) {
  Attr8 sum = hero.attr8;
  // Starts from a copy of the hero's own numbers and adds the bonus of each table row through its
  // member pointer. The record itself isn't changed.
  for (const QuantityRow& row : kQuantities) sum.*row.hallNumber += hero.addAttr8.*row.hallNumber;
  sum.shanbi += hero.addAttr8.shanbi;
  sum.baoji += hero.addAttr8.baoji;
  return sum;
}

void showAptitudes(Widget& view, const std::vector<int>& liveupPoints) {
  for (const QuantityWidgets& widgets : kQuantityWidgets) {
    const int points = entry(liveupPoints, int(widgets.quantity));
    Text& text = view.text(widgets.growth);
    // Without a grade row the bare number is written and setColor isn't called, so the text keeps
    // the colour it had.
    if (const auto grade = config.find<ChengZhangRow>(getChengZhangIDByPoint(config, points)))
      text.set(grade->pinzhi, "（", points, "）").setColor(grade->rgbs);
    else
      text.set(points);
  }
}

void flagStrongest(Widget& view, const std::vector<int>& liveupPoints) {
  // Sorts a copy, as the table is constant and its order settles ties: the sort is stable. Points
  // of 5, 9, 8, 5, 5, 1 in table order rank Attack, Magic and then HitPoints, so "you1", "you2"
  // and "you3" are shown although Counter and Shield also have 5.
  auto ranked = std::to_array(kQuantityWidgets);
  std::ranges::stable_sort(ranked, std::greater(), [&](const QuantityWidgets& widgets) {
    return entry(liveupPoints, int(widgets.quantity));
  });
  // Ranks 0 to 2 are shown and the others hidden outright, which clears the flags of an earlier
  // call.
  for (int rank = 0; const QuantityWidgets& widgets : ranked)
    view.widget(widgets.strongest).setVisible(rank++ < kStrongest);
}

void showGrowthBonus(Text& text, double bonus, GradeColor color) {
  text.set("+", std::abs(bonus));
  // Leaves before the grade lookup, so the colour of the layout stands.
  if (color == GradeColor::Off) return;
  if (const auto grade = config.find<ChengZhangRow>(getChengZhangIDByAddPoint(config, std::abs(bonus))))
    text.setColor(grade->rgbs);
}

void showGrowth(Widget& view, const ArmData& profession, GradeColor color) {
  for (const QuantityWidgets& widgets : kQuantityWidgets)
    showGrowthBonus(view.text(widgets.growth), profession.growth(widgets.quantity), color);
}

void showTalents(Widget& view, const std::vector<int>& talentIDs) {
  for (int place = 1; place <= kTalentPlaces; ++place) {
    const int id = entry(talentIDs, place);
    const auto talent = config.find<TianfuRow>(id);
    // A talent needs both its own row and the row of its picture. A place that fails is hidden and
    // later talents don't move up: the place is also the number in the widget names.
    const bool shown = talent && config.find<ImageRow>(talent->imageID);
    Widget& holder = view.widget(concat("tianfu", place));
    holder.setVisible(shown);
    if (!shown) continue;
    showPicture(holder.widget("tubiao"), talent->imageID);
    view.text(concat("mingtxt", place)).set(talent->name);
    // The id is captured by value, so the tap doesn't depend on the caller's list.
    holder.onClick([id] { openDlg<ComTipDlg>(Shade::None, ComTipDlg::Kind::Talent, id); });
  }
}

void showFamilyCounters(Widget& view, const std::vector<int>& countInfos) {
  // The shorter side sets the end: 3 counters write the first 3 texts, and 20 would write 14.
  for (size_t i = 0; i < std::min(countInfos.size(), std::size(kFamilyCounters)); ++i)
    view.text(kFamilyCounters[i]).set(countInfos[i]);
}

}  // namespace app
