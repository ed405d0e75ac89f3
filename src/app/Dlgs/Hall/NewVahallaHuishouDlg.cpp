/*
 * Plays the writing of the legend as one timed sequence, while the server's reply arrives whenever
 * it does. `show` draws the current numbers, sends the request and starts `writeLegend`. The
 * listener stores the reply in `outcome_`, which the sequence reads after the first title and
 * again before the reward. If it is still missing then, the sequence leaves a callback in
 * `onOutcome_` and sleeps until the listener calls it.
 */
#include "app/Dlgs/Hall/NewVahallaHuishouDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kFirstTitle = dbEID::ID_512;
constexpr int kSecondTitle = dbEID::ID_513;
constexpr int kTitleOrder = 1000;
constexpr Pop kGain{.wait = 0.3, .hold = 0.3};
constexpr Vec2 kAboveText{0, 10};

/// By `Quantity`, from 1.
constexpr std::string_view kAttributeTexts[] = {"z4", "z1", "z3", "z2", "z5", "z6"};
constexpr int kAttributes = std::size(kAttributeTexts);

}  // namespace

void NewVahallaHuishouDlg::show(const HallHero& hero) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/puxieUI.json");
  showHeroStand(*view_, hero, looksOf(hero));
  for (int attribute = 1; attribute <= kAttributes; ++attribute) showAttribute(attribute);

  tellStoryOn(view_->button("gushi"), Story::Dismissal);
  closeOn(view_->button("fanhui"));
  listen<SettleHallDismissalResult>([this](const SettleHallDismissalResult& reply) {
    // Stored before the callback runs, because the sequence reads `outcome_` when it resumes. The
    // exchange empties `onOutcome_` first, so a second reply cannot resume it again.
    outcome_ = reply;
    if (const Callback waiting = std::exchange(onOutcome_, {})) waiting();
  });
  client.sendMsg(SettleHallDismissal{});
  writeLegend();
}

Task NewVahallaHuishouDlg::writeLegend() {
  Widget& title = view_->widget("Image_36");
  co_await playEffect(title, kFirstTitle, {.order = kTitleOrder});

  view_->widget("juese").setVisible(false);
  // Without a reply by now the loop is skipped, and the numbers stay as `show` drew them. The
  // gains are not awaited, so they rise together during the second title.
  for (int attribute = 1; outcome_ && attribute <= kAttributes; ++attribute)
    raiseGain(attribute, entry(outcome_->addValues, attribute));
  co_await playEffect(title, kSecondTitle, {.order = kTitleOrder});
  view_->show("liuming");

  if (!outcome_) {
    Task answered;
    onOutcome_ = answered.done();
    if (!co_await answered) co_return;
  }
  DisSingleItems(dismissalReward(outcome_->getAwards), *this);
}

Task NewVahallaHuishouDlg::raiseGain(int attribute, int gain) {
  // Attributes count from 1 but the array from 0: attribute 2 belongs to the text "z1".
  const Vec2 at = view_->placeOf(view_->text(kAttributeTexts[attribute - 1])) + kAboveText;
  co_await popUp(*view_, makeGainLabel(concat("+", gain)), at, kGain);
  showAttribute(attribute);
}

void NewVahallaHuishouDlg::showAttribute(int attribute) {
  const FeiwuInfo held = playerdata.feiwuInfos.get(attribute);
  // A level without a row shows 0 as its need, as in "30/0".
  const auto level = config.find<MainRow>(held.lev);
  view_->text(kAttributeTexts[attribute - 1])
      .set(held.curExp, "/", level ? int(level->attrNeeds.nth(attribute)) : 0);
}

}  // namespace app
