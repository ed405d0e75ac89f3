/*
 * Lays out the portrait widgets on captioned pages, so that their variants can be compared side by
 * side. The samples derive from the account's current hero and its hall heroes, copied and then
 * altered, so the pages need a current hero and hall entries 0 and 1. Some widgets also read
 * global data, which is therefore changed before they are built. The last screen is a layout that
 * fills the panels of a hero sheet from the current hero.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/WornSlots.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/ChildUnit.h"
#include "app/Dlgs/Portraits/GuardUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/HeroUnit.h"
#include "app/Dlgs/Portraits/SpouseInfoUnit.h"
#include "app/Dlgs/Portraits/VahallaModel.h"
#include "app/Dlgs/Portraits/VahallaUnit.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

// Works on a copy, so the account's hero keeps his own values. The heroID alternates with quality:
// 1 and 3 give 2, while 2 and 4 give 1.
HeroInfo heroOf(int quality) {
  HeroInfo hero = *herodatamgr.currentHero()->base;
  hero.pinzhi = quality;
  hero.heroID = 1 + quality % 2;
  return hero;
}

/// A hall hero without duties.
std::shared_ptr<HallHero> hallHeroOf(int quality) {
  // The remainder picks hall entry 0 or 1, and the object is a new copy of it. Its onlyID follows
  // from the quality, such as 9004 for quality 4, so samples of different quality have different
  // IDs.
  auto hero = std::make_shared<HallHero>(*herodatamgr.vahallaHeros.at(quality % 2));
  hero->pinzhi = quality;
  hero->onlyID = 9000 + quality;
  return hero;
}

// The info is copied into shared ownership, which lets callers pass a temporary that is gone after
// the call.
void showProfession(Page& page, std::string_view caption, const ArmInfo& held) {
  const auto profession = std::make_shared<ArmData>(std::make_shared<ArmInfo>(held));
  page.place(caption, {104, 126}).add<ArmUnit>(profession).dock({0.5, 1});
}

void openCards() {
  Page& page = Page::open();
  page.heading("SpouseInfoUnit, ChildUnit, GuardUnit");
  page.show<SpouseInfoUnit>(
      "candidate", SpouseInfo{.heroName = "苏晚", .armID = 3, .avatars = heroOf(1).avatars, .sex = 2});
  // A true argument marks the unit as selected, as the caption says, in spite of the method's
  // name.
  page.show<SpouseInfoUnit>("hero, selected", heroOf(2)).setunSelect(true);
  page.show<ChildUnit>("child", heroOf(3));
  page.show<GuardUnit>("guardian", *hallHeroOf(5));
  page.heading("VahallaUnit");
  page.show<VahallaUnit>("power", hallHeroOf(1));
  page.show<VahallaUnit>("attack, selected", hallHeroOf(2), 2).setunSelect(true);
  page.show<VahallaUnit>("chosen", hallHeroOf(3)).setOkSelect(true);
  const auto busy = hallHeroOf(4);
  // Gives the hero both duties by writing his onlyID, 9004, into the group and into a family
  // guard. This has to happen before the unit is shown, and it stays in the global data
  // afterwards.
  herodatamgr.vahallaGroup[1] = playerdata.familyGuards[2].vahallaID = busy->onlyID;
  page.show<VahallaUnit>("defends, guards", busy);
  page.heading("ArmUnit");
  showProfession(page, "locked", {.armID = 1});
  // The shards make the difference here: 999 of them turn the locked case into one that can
  // unlock, and the starred case into one that can rise.
  showProfession(page, "can unlock", {.armID = 2, .armPices = 999});
  showProfession(page, "stars", {.armID = 3, .armStar = 12});
  showProfession(page, "can rise", {.armID = 4, .armStar = 3, .armPices = 999});
  page.heading("huizhangUnit");
  page.show<huizhangUnit>("plain", 1);
  page.show<huizhangUnit>("level", 2).setLev(27);
  page.show<huizhangUnit>("none", 0).setLev(1);
  fillBadgePicker(page.place("picker", {650, 236}), [](int) {});
}

void openFigures() {
  Page& page = Page::open();
  const auto show = [&](std::string_view caption, const HeroLooks& looks) {
    page.place(caption, {220, 320}).add<HeroFigure>(looks, 0.35, HeroFigure::Glow::On).dock({0.5, 0});
  };
  page.heading("HeroFigure");
  show("bare", bareLooksOf(heroOf(1)));
  show("the current hero", looksOf(*herodatamgr.currentHero()));
  show("a fine weapon", {.gende = 2, .avatars = heroOf(1).avatars, .equips = {22154, 22253, 22353, 22551}});
  page.heading("VahallaModel");
  // One skill row serves both models, so the attack on the left and the hit on the right belong
  // together.
  const auto skill = config.find<SkillZuDuiRow>(1);
  VahallaModel& own = page.place("attacks", {330, 220}).add<VahallaModel>(*hallHeroOf(1));
  // The callback runs long after this function has returned. It therefore copies skill, while own
  // refers to the model on the page and not to a local object.
  own.dock({0.5, 0}).every(1, [&own, skill] { own.heroBattle(skill, {}); });
  VahallaModel& other =
      page.place("is hit", {330, 220}).add<VahallaModel>(*hallHeroOf(2), VahallaModel::Side::Opponent);
  // The negative horizontal scale mirrors the opponent.
  other.dock({0.5, 0}).setScale({-1, 1}).every(1, [&other, skill] { other.heroHurt(skill); });
}

void openLargeCards() {
  Page& page = Page::open();
  page.heading("HeroUnit");
  // The figure is a separate call on the card. The next card leaves it out and so shows the frame
  // alone.
  page.show<HeroUnit>("with the current hero", heroOf(4)).createHeroAvarta(0.35);
  page.show<HeroUnit>("without a figure", heroOf(1));
}

/// The panels of a hero sheet, each from its style.
class Panels : public Layout {
 public:
  Panels() : Layout("heroPanelsUI.json") {
    const auto hero = herodatamgr.currentHero();
    // slots_ is ready here, because members are initialised before the constructor's body runs.
    slots_.show(hero->base->equips, WornSlots::Entrance::OneByOne);
    slots_.showChoice(5, true);
    slots_.showTarget(2);
    panel("juese").add<HeroFigure>(looksOf(*hero), 0.35).dock({0.5, 0});
    showAttributes(*this, *hero);
    showAptitudes(*this, hero->base->liveupPoints);
    flagStrongest(*this, hero->base->liveupPoints);
    showTalents(*this, {1, 2, 3, 4});
    showFamilyCounters(*this, playerdata.familyCountInfos);
  }

 private:
  // Initialised after the Layout base, whose nodes it can thus use. The callback holds this, so a
  // Panels object must stay where it was built. A tapped position shows its choice only if a piece
  // lies there.
  WornSlots slots_{*this,
                   [this](int position, const auto& piece) { slots_.showChoice(position, bool(piece)); }};
};

// No entry names an account or gives orders, so the samples rest on whatever hero the default
// account has.
const Screens kScreens{
    {"portrait-cards", openCards},
    {"portrait-figures", openFigures},
    {"portrait-large", openLargeCards},
    {"portrait-panels", [] { Page::open().add<Panels>().center(); }},
};

}  // namespace

}  // namespace look
