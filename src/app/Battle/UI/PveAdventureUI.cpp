/*
 * Loads the three panels of the adventure screen and gives the run's parts and dialogs one place
 * to reach each other. Most methods pass the call on to the part in RunParts that does the work.
 * The constructor settles the hero and the panels first; initExploreUI() and EnterNewRoomUI() use
 * the parts without a check, so those must exist by then. The screen keeps its own share of the
 * hero's record, to fall back on when the list no longer has him.
 */
#include "app/Battle/UI/PveAdventureUI.h"

#include "app/Base/Follow.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Data/BagData.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/QuitGame.h"
#include "app/ext/Tools.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

// Equal for bottom and centre; the top bar lies above both.
constexpr int kPanelOrder = 1;
constexpr int kTopBarOrder = 2;

/// The side modes and the training camp lend a hero, who comes after the family's own in the list.
std::shared_ptr<HeroData> bringHeroToFront() {
  const MapKind kind = GetMapType();
  if (kind == MapKind::Challenge || kind == MapKind::Temple || kind == MapKind::Tower)
    herodatamgr.changeHeroPos();
  if (isTrainingRun()) herodatamgr.changeHeroPos();
  // Checked after the reordering, which can change who is current. A screen that gets built
  // therefore has a hero, and hero_ is dereferenced elsewhere without a check.
  if (!herodatamgr.currentHero()) throw std::runtime_error("a run without a hero");
  return herodatamgr.currentHero();
}

}  // namespace

// The hero is brought to the front before any panel is loaded, so a run without one fails before
// there is anything to show.
PveAdventureUI::PveAdventureUI(RunParts& run)
    : run_(run),
      hero_(bringHeroToFront()),
      top_(adopt(make<Layout>("ui/exploerUI1.json"), kTopBarOrder)),
      bottom_(adopt(make<Layout>("ui/exploerUI2.json"), kPanelOrder)),
      centre_(adopt(make<Layout>("ui/exploerUI3.json"), kPanelOrder)) {
  setName("adventureScreen");
  top_.dock({0, 1});
  bottom_.dock({0, 0});
  centre_.center();
  quitOnBackKey(*this);
  stage.onKey(*this, [this](std::string_view key) { return onKey(key); });
}

// The gauges, status and other parts are drawn from the current data, and the round starts with
// the hero's side. The pack opens last, over a screen that is already filled, and only if the
// position is not negative and the bag is overloaded.
void PveAdventureUI::initExploreUI() {
  run_.buffRows->initBuffOnShow();
  run_.gauges->initGongjiXiaoGuo();
  run_.status->updateNengLiang(false);
  run_.status->update_ExpPer();
  run_.status->checkWarnIng();
  run_.signals->PlayUpdateRoundEffect(TurnSide::Hero);
  run_.pace->ResetTimeScale(true);
  if (playerdata.pveMapInfo.curPos >= 0 && bagdata.isOverload()) run_.dialogs->openPack();
}

void PveAdventureUI::EnterNewRoomUI() {
  // What the former room left open is closed before the parts set themselves up for the new one.
  run_.signals->CloseUiRoom();
  run_.topBar->enterRoom();
  run_.skillBar->initOperateBox();
  run_.buffRows->enterRoom();
  run_.gauges->enterRoom();
  run_.status->enterRoom();
  run_.signals->PlayUpdateRoundEffect(TurnSide::Hero);
  run_.pace->ResumeMusic();
  run_.pace->ResetTimeScale(true);
}

/// A new list of heroes replaces the record; a lent hero leaves the list before the screen does.
HeroData& PveAdventureUI::CurHero() const {
  // Looked up by id at each call, so a replaced record is picked up at once. The reference is good
  // only as long as the list or hero_ keeps that record, so fetch it anew instead of storing it.
  const auto listed = herodatamgr.getHeroData(hero_->getId());
  return listed ? *listed : *hero_;
}

void PveAdventureUI::followHero(Node& part, std::function<void(const HeroData&)> draw) {
  follow(part, [this, draw = std::move(draw)] {
    // Near the end of the run the drawing is skipped and the part keeps what it showed last.
    // Before runEnd exists, the hero is drawn as usual.
    if (!run_.runEnd || !run_.runEnd->isNear()) draw(CurHero());
  });
}

void PveAdventureUI::openSkillKu(LibraryKind kind, std::function<void(uint32_t)> chosen) {
  run_.dialogs->openSkillKu(kind, std::move(chosen));
}

void PveAdventureUI::update_skshow() {
  run_.skillBar->update_skshow();
}

// The item flight packs its data into one record with its kind; the overload below hands over a
// finished card node instead. Both return the flight's task, so that a caller can wait for the
// landing.
Task PveAdventureUI::dropFlyAni(std::string picture, Vec2 from, std::string name, int rarity) {
  return run_.flights->dropFlyAni({FlightKind::Item, std::move(picture), from, std::move(name), rarity});
}

Task PveAdventureUI::dropFlyAni(NodePtr<> card, Vec2 from, std::string name) {
  return run_.flights->flyCard(std::move(card), from, std::move(name));
}

void PveAdventureUI::showDropName(std::string name, Vec2 at, Color color) {
  run_.floaters->showDropName(std::move(name), at, color);
}

// Gives a reference into the player's record, so what a dialog changes here is kept there.
ElementState& PveAdventureUI::puzzle() const {
  return playerdata.pveMapInfo.elements[kPuzzleKey];
}

void PveAdventureUI::showPackFull() {
  run_.drops->promptPackFull();
}

// Half as far from the left edge as the centre, at the same height: a centre of (360, 640) gives
// (180, 640).
Vec2 PveAdventureUI::getCardBagPos() const {
  return {stage.center().x / 2, stage.center().y};
}

Vec2 PveAdventureUI::placeOfCell(int grid) const {
  return getUIPosByGrid(grid);
}

void PveAdventureUI::AddTipEffect(RoomHint hint) {
  run_.signals->AddTipEffect(hint);
}

void PveAdventureUI::AddTishiTxtNum(int tries) {
  run_.signals->AddTishiTxtNum(tries);
}

void PveAdventureUI::RemovenTishiTxtNum() {
  run_.signals->RemovenTishiTxtNum();
}

// Reports whether the key was taken. Without a room no key is, since there is nothing to shake or
// warn about.
bool PveAdventureUI::onKey(std::string_view key) {
  if (!run_.room) return false;
  if (key == "Space") run_.board->run(tools::shake(0.04, {5, 10}, {1, 2}));
  if (key == "A") run_.status->showWarning(true);
  return key == "Space" || key == "A";
}

}  // namespace app
