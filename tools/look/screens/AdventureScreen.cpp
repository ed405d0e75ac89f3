// The adventure screen in states that play reaches only now and then. The records are edited here, so the
// practice server knows nothing of these cards and buffs.
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Network/messages/Chat.h"
#include "app/ext/Command.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

// Replaces the current hero's cards and the skill bar together. Both hold the same shared objects,
// so a later change to a card shows in both. Places count from 1 in the order given: in `openFull`
// card 339 comes third and gets place 3. An empty list leaves the hero without cards and applies
// an empty bar.
void deal(const std::vector<SkillCardInfo>& cards) {
  auto& learned = herodatamgr.currentHero()->base->zhuanJingInfo;
  learned.clear();
  SkillBarChanged bar;
  for (int place = 1; const SkillCardInfo& card : cards) {
    learned.push_back(std::make_shared<SkillCardInfo>(card));
    learned.back()->skillPos = place;
    // The place moves on only here, after the card has taken it, so `skillPos` and the key in the
    // bar agree.
    bar.skillCDs[place++] = learned.back();
  }
  playerdata.apply(bar);
}

// The records are filled before `openRun`, so that the run is built from them; the hint needs the
// run's signals and so comes after. The run is returned for screens that add something on top,
// such as "run-monster-turn".
RunParts& openFull() {
  deal({{309, 1},
        {302, 2},
        {339, 3},
        {347, 1},
        {350, 2},
        {308, 1},
        {311, 1},
        {.skillID = 313, .skillLev = 2, .cdTime = 2},
        {.skillID = 371, .skillLev = 1, .cdTime = 99}});
  herodatamgr.HeroBuffs = {{68, 2, 30}, {201, 2, 5}, {205, 2, 12}, {63, 1, 1}, {257, 1, 2}, {258, 1, 5}};
  playerdata.countInfo.roomCountInfo = {
      .critNum = 100, .yazhiNum = 3, .lianjiNum = 2, .dodgeNum = 40, .energyNum = 2, .attackNum = 2};
  playerdata.pveMapInfo.toMapID = 10;
  playerdata.roleInfo.basicInfo.money = 987650;
  userdefault.saveBagNewFlag(1);
  userdefault.saveSpouseNewFlag(1);
  RunParts& run = openRun();
  run.signals->AddTipEffect(RoomHint::Leave);
  command.response(Announcement{"林海家族通关了无尽高塔第一百层！"});
  return run;
}

// Clears the cards, buffs and room counters that `openFull` fills; money and map stay as the
// account has them.
void openEmpty() {
  deal({});
  herodatamgr.HeroBuffs.clear();
  playerdata.countInfo.roomCountInfo = {};
  openRun();
}

void openAttackStep() {
  constexpr int kAttackStep = 2;
  // Goes before `openRun`, so that the flags are set when the run is built; the same step is then
  // handed to its tutorial.
  leavePending({kAttackStep});
  openRun().tutorial->FirstViewFlag(kAttackStep);
}

// The steps need no "waitfor" at the start, since `openRun` builds the run at once instead of
// loading it.
Screen inRun(std::string_view name, std::function<void()> open, Lines steps = {}) {
  return {.name = name,
          .open = std::move(open),
          .account = "yunqi",
          .scene = SceneKind::Battle,
          .steps = std::move(steps)};
}

// "run-tutorial" is written out because it needs another account and orders of its own. Where
// `openFull` or `openRun` stands as the opener itself, `std::function<void()>` drops the reference
// it returns.
const Screens kScreens{
    inRun("run-full", openFull),
    inRun("run-empty", openEmpty),
    inRun("run-aiming", openFull, {"tap card1"}),
    inRun("run-monster-turn", [] { openFull().signals->PlayUpdateRoundEffect(TurnSide::Monsters); }),
    inRun("run-countdown", [] { openRun().signals->AddTishiEffect([] {}); }),
    inRun("run-tries", [] { openRun().signals->AddTishiTxtNum(3); }),
    inRun("run-spotlight", openAttackStep, {"wait 1", "tap guanbi"}),
    {.name = "run-tutorial",
     .open = openRun,
     .account = "xinren",
     .orders = {"found", "depart 1001 1"},
     .scene = SceneKind::Battle},
    inRun("run-award", [] { openRun().awards->AddHuodeDlg(AwardType::Crystals, 2); }),
    inRun("run-gold-lost", [] { openRun().flights->jinBi_fly(12, -30); }),
    inRun("run-help-flight", [] { openRun().tutorial->FlyHelpIcon(); }),
};

}  // namespace

}  // namespace look
