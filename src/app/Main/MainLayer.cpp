#include "app/Main/MainLayer.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/SoundHelper.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Dlgs/QuitGame.h"
#include "app/Main/FamilyLevelUp.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Profession.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.3;

/// The combat numbers of the hero, each beside its name in the layout.
struct HeroNumber {
  std::string_view widget;
  int (HeroNumbers::*value)() const;
  std::string_view unit = {};
};
constexpr HeroNumber kNumbers[] = {
    {"attack", &HeroNumbers::getToatl_att},        {"magic", &HeroNumbers::getToatl_yuansuHurt},
    {"counter", &HeroNumbers::getToatl_fanjiHurt}, {"shield", &HeroNumbers::getMaxHudunNum},
    {"regain", &HeroNumbers::getAddHudun},         {"energy", &HeroNumbers::getMaxNengLiang},
    {"dodge", &HeroNumbers::get_dodge, "%"},       {"crit", &HeroNumbers::get_crit, "%"},
};

}  // namespace

MainLayer::MainLayer() : view_(add<Layout>("ui/hubUI.json")) {
  view_.center();
  view_.button("shezhi").onClick([this] { curDlg_.open<SettingDlg>(Shade::None, *this); });
  auto& runStart = add<RunStart>(RunMode::Gate).payFrom(view_.text("tilitxt"), view_.button("kaishimaox"));
  view_.button("kaishimaox").onClick([&runStart] {
    runStart.request(std::max(playerdata.pveMapInfo.toMapID, 1));
  });
  quitOnBackKey(*this);
  showFamily();
  showHero();
  showFigure();
}

void MainLayer::addCommand() {
  listen<RoleLevelChanged>(
      [this](const RoleLevelChanged& push) {
        if (push.isPlayLiveup == 1) showPendingLiveup(curDlg_ ? *curDlg_.get() : *this);
      },
      2);
  listenToAny<RoleLevelChanged, GoldAndCrystalsChanged, GemsChanged>([this] { showFamily(); });
  listenToAny<HeroList, HeroRecordChanged, HeroEquipsChanged, InheritedAttrsChanged, HeroHpAndArmorSet,
              HeroHpSet, HeroBasicAttrsChanged, GrowthPointsChanged, HeroBuffList, ProfessionChanged,
              ProfessionEquips, GuardiansAndHallAttrs>([this] { showHero(); });
  listenToAny<HeroList, HeroRecordChanged, HeroEquipsChanged, AppearanceChanged>([this] { showFigure(); });
}

void MainLayer::showFamily() {
  view_.text("family").set(playerdata.roleInfo.nickName);
  view_.text("level").set(playerdata.roleInfo.basicInfo.level);
  view_.text("tilitxt").set(playerdata.roleInfo.basicInfo.curTiliNum);
  view_.text("gold").set(playerdata.getMoneyString());
  view_.text("gems").set(playerdata.getGoldString());
}

void MainLayer::showHero() {
  const auto hero = herodatamgr.currentHero();
  view_.showOnly(hero ? "hero" : "nobody", {"hero", "nobody"});
  view_.button("kaishimaox").setVisible(hero != nullptr);
  if (!hero) return;
  const auto profession = hero->conf();
  view_.text("heroName").set(hero->base->heroName);
  view_.text("profession").set(profession ? profession->name : "尚无职业");
  view_.text("heroLevel").set(hero->base->curLevel + 1);
  view_.text("hp").set(hero->base->curHP, "/", hero->getMaxHp());
  view_.bar("life").setPercent(100.0 * hero->base->curHP / std::max(hero->getMaxHp(), 1));
  for (const HeroNumber& number : kNumbers)
    view_.text(number.widget).set((*hero.*number.value)(), number.unit);
}

void MainLayer::showFigure() {
  Panel& place = view_.panel("figure");
  place.removeChildren();
  if (const auto hero = herodatamgr.currentHero())
    place.add<HeroFigure>(looksOf(*hero), kFigureScale).dock({0.5, 0});
}

void MainLayer::ResumeMusic() {
  soundhelper.simplePlaySound(SoundId::HubMusic, true);
}

void MainLayer::DisMijingItems(const std::vector<RewardItem>& items, Node& parent, std::string_view text) {
  app::DisMijingItems(items, parent, text);
}

}  // namespace app
