/*
 * Assembles one adventure run. On entry it creates the parts in a fixed order and stores each of
 * them in the shared run_, through which the parts reach one another. Once the map, the screen and
 * the hero's side are all in place, it has the first room built, sets up the interface for
 * exploring and enters the room.
 */
#include "app/Battle/Adventure.h"

#include "app/Battle/Hero/HeroActions.h"
#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/MonInitBuffs.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/PveAdventureMap.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Network/messages/Hero.h"

namespace app {
namespace {

constexpr int kMapOrder = 1;
constexpr int kScreenOrder = 2;

}  // namespace

Adventure::Adventure(int mapID) : run_(mapID) {
  setName("adventure");
}

void Adventure::onEnter() {
  run_.input = add<InputState>();
  run_.monInitBuffs = add<MonInitBuffs>(run_);
  run_.map = adopt(make<PveAdventureMap>(run_), kMapOrder);
  addScreen();
  addHero();

  // From here on the parts call one another through run_, so addScreen and addHero must both have
  // finished.
  run_.map->buildFirstRoom();
  run_.ui->initExploreUI();
  run_.passage->start();
  // Starts the death sequence at once if the hero comes in without hit points, and otherwise does
  // nothing. A training run skips this check.
  if (!isTrainingRun()) run_.heroDeath->createFuhuoDlg();
  run_.map->enterFirstRoom();
}

void Adventure::addScreen() {
  auto& ui = adopt(make<PveAdventureUI>(run_), kScreenOrder);
  // Stored before the children are made, so that their constructors already find the screen in
  // run_.
  run_.ui = ui;
  run_.pace = ui.add<RunPace>(run_);
  run_.topBar = ui.add<TopBar>(run_);
  run_.heroActor = ui.add<HeroActor>(run_);
  run_.status = ui.add<StatusPanel>(run_);
  run_.buffRows = ui.add<BuffRows>(run_);
  run_.gauges = ui.add<Gauges>(run_);
  run_.skillBar = ui.add<SkillBar>(run_);
  run_.targeting = ui.add<PveAdvBattleUI>(run_);
  run_.passage = ui.add<RoomPassage>(run_);
  run_.awards = ui.add<Awards>(run_);
  run_.heroPopups = ui.add<HeroPopups>(run_);
  run_.signals = ui.add<RoomSignals>(run_);
  run_.floaters = ui.add<Floaters>(run_);
  run_.flights = ui.add<Flights>(run_);
  run_.drops = ui.add<Drops>(run_);
  run_.dialogs = ui.add<RunDialogs>(run_);
  run_.runEnd = ui.add<RunEnd>(run_);
  run_.tutorial = ui.add<RunTutorial>(run_);
}

// These become children of the run itself, not of the screen, and are made last. The screen's
// parts can therefore reach them through run_ only after their own construction.
void Adventure::addHero() {
  run_.heroVitals = add<HeroVitals>(run_);
  run_.heroEffects = add<HeroEffects>(run_);
  run_.heroCounters = add<HeroCounters>(run_);
  run_.heroActions = add<HeroActions>(run_);
  run_.heroTurn = add<HeroTurn>(run_);
  run_.heroDeath = add<HeroDeath>(run_);
}

}  // namespace app
