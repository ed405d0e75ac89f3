// The card pack, the card rooms and the other card dialogs of a run.
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CardRooms/SkKuDlg.h"
#include "app/Dlgs/CardRooms/SkillResetCDDlg.h"
#include "app/Dlgs/Cards/SkCard.h"
#include "app/Dlgs/Deck/SkillLearn.h"
#include "app/Dlgs/Deck/TakeFromMainPackDlg2.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

/// Orders for some spare cards and a deck with two sets, followed by `after`.
Lines withCards(const Lines& after) {
  // The card orders are collected first and `after` is joined on behind them, so an order such as
  // "depart 4 1" follows the cards in the list.
  Lines orders;
  for (const int spare : {309, 309, 350, 371, 311}) orders.push_back(concat("card ", spare, " 1"));
  for (int slot = 1; const int skill : {301, 302, 308, 349, 307, 346, 315, 313})
    orders.push_back(concat("card ", skill, " ", slot++));
  return joined(orders, after);
}

// A screen on the "linhai" account in a battle scene. With nothing else given it opens the run and
// waits 3. An explicit {} for `steps` replaces that wait with no steps at all, as "card-cooldown"
// does. `openRun` returns a value for the openers below, which the std::function drops.
Screen inRun(std::string_view name, Lines orders, Lines steps = {"wait 3"},
             std::function<void()> open = openRun) {
  // The values are matched to the fields by position, so their order here has to follow the order
  // in Screen.
  return {name, std::move(open), "linhai", std::move(orders), SceneKind::Battle, std::move(steps)};
}

// Does not open the run: the dialog stands alone over whatever the orders have prepared.
void openBeforeRun() {
  openDlg<TakeFromMainPackDlg2>(Shade::None, true);
}

void openLibrary(LibraryKind kind) {
  openRun().ui->openSkillKu(kind, {});
}

// The run is opened first so that the dialog lies on top of it. The flag is all that differs
// between the two learning screens.
void openLearning(bool afterLevelUp) {
  openRun();
  openDlg<SkillLearn>(Shade::Dark, *herodatamgr.currentHero(), afterLevelUp, false);
}

void openCooldownReset() {
  openRun();
  openDlg<SkillResetCDDlg>(Shade::None, herodatamgr.currentHero()->getXuexiSkills());
}

// Shows the card without a run, so it gets an empty host handle and an empty callback.
void showCardSprite() {
  stage.scene().add<SkCard>(CardDetail{CardUse::Offer, {309}}, Handle<CardHost>(), SkCard::Call()).center();
}

// Both card lists are emptied before the run opens, so that it starts without them. The hero is
// used before `openRun`, so the account must already have a current hero by then.
void openWithoutCards() {
  herodatamgr.currentHero()->base->zhuanJingInfo.clear();
  playerdata.pveMapInfo.skillBar.clear();
  openRun();
}

// The amount is set to zero before the run opens, so that the run is built with it.
void openWithoutCrystals() {
  playerdata.roleInfo.basicInfo.bs = 0;
  openRun();
}

// The parcel screens give their order as a step, after a wait of 2, so it reaches a run that is
// already open. The second one goes on to tap a button in what that order brings up.
const Screens kScreens{
    inRun("deck", withCards({"depart 4 1"})),
    inRun("deck-empty", {"depart 4 1"}, {"wait 3"}, openWithoutCards),
    inRun("deck-slots", withCards({"depart 4 1"}), {"wait 2"}, openWithoutCrystals),
    inRun("deck-before-run", withCards({"depart 4 1 4", "crystals 9", "priced"}), {"wait 3"}, openBeforeRun),
    inRun("card-room", {"room 119"}),
    inRun("card-room-equipment", {"room 126"}),
    inRun("card-room-bloodlines", {"room 128"}),
    inRun("card-room-fixed", {"room 134"}),
    inRun("card-pairs", {"room 120"}),
    inRun("card-reward", {"room 131"}, {"wait 1"}, [] { openRun().signals->AddSelectSkillReward(); }),
    inRun("card-library", withCards({}), {"wait 1"}, [] { openLibrary(LibraryKind::Library); }),
    inRun("card-library-empty", {"floor"}, {"wait 1"}, [] { openLibrary(LibraryKind::DiscardPile); }),
    inRun("card-cooldown", withCards({}), {}, openCooldownReset),
    inRun("card-parcel", withCards({}), {"wait 2", "order parcel", "wait 1"}),
    inRun("card-parcel-send", withCards({}), {"wait 2", "order parcel", "wait 1", "tap kuizeng"}),
    inRun("skill-learn", withCards({}), {"wait 1"}, [] { openLearning(false); }),
    inRun("skill-learn-level-up", withCards({}), {"wait 3"}, [] { openLearning(true); }),
    {"card-sprite", showCardSprite},
};

}  // namespace

}  // namespace look
