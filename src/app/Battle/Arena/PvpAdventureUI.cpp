/*
 * Shows an arena fight whose winner is already known. The constructor reads the opponent's record,
 * gets a script of strikes that leads to that winner, and builds the field, the life bars and the
 * log. Entering the scene starts play, which walks through the script strike by strike and then
 * opens the result dialog.
 */
#include "app/Battle/Arena/PvpAdventureUI.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Arena/VahallaPVPDlg.h"
#include "app/Media/SoundHelper.h"
#include "platform/base/Random.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kMusic = 178;
constexpr double kPause = 0.5;  ///< before each strike, and before the result
constexpr Grid kLogGrid{.cell = {452, 30}, .margin = {17, 0}};

}  // namespace

PvpAdventureUI::PvpAdventureUI() {
  // The record has to be filled before this screen is made, and must still be there when the show
  // ends, because play reads it again for the result.
  const ArenaOpponent& fight = herodatamgr.EmenyInfo.value();
  const Lineup attack(LineupKind::Attack);
  const Lineup defence(fight);
  // The coin toss only decides who strikes first. Powers of 1200 and 1000 differ by about 18
  // percent of their mean, so the winner strikes 5 times: with heroes on both sides that makes 9
  // strikes if he starts and 10 if he does not.
  script_ = scriptFight({attack.occupied(), attack.power()}, {defence.occupied(), defence.power()},
                        fight.playerWon(), random(1, 2) == 1);

  auto& field = add<Layout>("ui/yuanlaohui11UI.json");
  field.center();
  auto& top = add<Layout>("ui/yuanlaohui10UI.json");
  top.dock({0, 1});
  addFamilyBadge(top.panel("jiazuhuizhang1"), herodatamgr.vahallaInfo.huizhangID);
  addFamilyBadge(top.panel("jiazuhuizhang2"), fight.vahallaInfo.huizhangID);
  top.text("s1").set(attack.power());
  top.text("s2").set(defence.power());

  player_ = {{field, LineupFigures::Side::Own, attack}, top.bar("tiao1"), top.text("s1_0")};
  opponent_ = {{field, LineupFigures::Side::Opponent, defence}, top.bar("tiao2"), top.text("s1_0_1")};
  player_.figures.showOnly(attack.occupied());
  opponent_.figures.showOnly(defence.occupied());

  auto& bottom = add<Layout>("ui/yuanlaohui9UI.json");
  bottom.dock({0, 0});
  Text& page = bottom.text("neirong");
  log_ = page.add<ListView>(page.size(), kLogGrid);
  log_->setName("log").center();
}

void PvpAdventureUI::onEnter() {
  BaseLayer::onEnter();
  ResumeMusic();
  play();
}

void PvpAdventureUI::ResumeMusic() {
  soundhelper.simplePlaySound(kMusic, true);
}

Task PvpAdventureUI::play() {
  for (const Strike& strike : script_) {
    co_await seconds(kPause);
    co_await playStrike(strike);
  }
  co_await seconds(kPause);
  openDlg<VahallaPVPDlg>(Shade::None, herodatamgr.EmenyInfo.value());
}

// Takes its strike by value, so that the coroutine owns a copy while it is suspended.
Task PvpAdventureUI::playStrike(Strike strike) {
  Team& striking = strike.byPlayer ? player_ : opponent_;
  Team& struck = strike.byPlayer ? opponent_ : player_;
  // A strike without a skill leaves no line in the log, since the line is built from the skill's
  // name.
  if (strike.skill) log(strike);
  // If no figure stands in the striker's slot, the hit shows at once. Otherwise the task waits
  // until his action reports its end, so that the bar drops and the targets flinch after the
  // swing.
  if (VahallaModel* striker = striking.figures.figure(strike.striker)) {
    Task action;
    striker->heroBattle(strike.skill, action.done());
    co_await action;
  }
  struck.showLife(strike.lifeLeft);
  for (const int slot : strike.targets)
    if (VahallaModel* target = struck.figures.figure(slot)) target->heroHurt(strike.skill);
}

void PvpAdventureUI::log(const Strike& strike) {
  auto line = make<Text>("", textStyle("fightLog"));
  line->setFrame(kLogGrid.cell).setAlign(Align::Left);
  line->setMarkup(
      concat(strike.byPlayer ? "我方对敌方" : "敌方对我方", "使用了【", strike.skill->name, "】"));
  log_->addCell(std::move(line));
  log_->setOffset(0);  // its lower end
}

void PvpAdventureUI::Team::showLife(int life) {
  bar->setPercent(life);
  percent->set(life, "%");
}

}  // namespace app
