/*
 * Sells the hero a buff in one or two requests. The first carries the price and, for a fixed or
 * random shrine, the buff; if the reply says that the buff is still to be chosen, the panel of
 * boxes opens and a second request carries the pick at price 0. Both replies arrive at
 * onCmdOfferingResult(), where isOped_ keeps the payment from being shown twice. The same flag
 * tells the caller on leaving whether an offering was made.
 */
#include "app/Dlgs/Events/ShendianDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/base/Random.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kMusic = 153;
constexpr int kChoices = 7;
constexpr int kMarkImage = 930;
constexpr double kMarkWidth = 70;
constexpr int kPriceOrder = 300;
constexpr Color kEnoughGold{255, 249, 227};

enum OfferingKind { Fixed = 1, Random = 3 };

/// The buff that an offering asks for; 0 where the player chooses after paying.
int offeredBuff(const ShendianRow& shrine) {
  // Cells are counted from 1, so nth(1) is the first buff of the list.
  if (shrine.jiangli4 == Fixed) return shrine.buffT.nth(1);
  // The test for an empty list comes first, as there would be no range to draw from; such a shrine
  // falls through to 0.
  if (shrine.jiangli4 == Random && !shrine.buffT.empty())
    return shrine.buffT.nth(random(1, shrine.buffT.size()));
  return 0;
}

std::string descriptionOf(const ShendianRow& shrine) {
  const auto hero = herodatamgr.currentHero();
  // The bonus depends on the level of the hero's Reverence skill, and without a current hero level
  // 0 is used. The brackets appear only if the sheet has a value there.
  const Number bonus = shrine.jiaChengT.nth(hero ? hero->getZjSkillLv(SkillId::Reverence) : 0);
  return config.localize(shrine.netlanguageID) + (bonus.present() ? concat("(+", bonus.text(), ")") : "");
}

void showBuffIcon(Widget& box, int buffId) {
  if (const auto buff = config.find<SkBuffRow>(buffId)) showPicture(box, buff->picID);
}

void describeBuff(Text& name, Text& tip, int buffId) {
  const auto buff = config.find<SkBuffRow>(buffId);
  name.set(buff ? std::string(buff->note) : "");
  tip.set(buff ? buff->buffHeroTipT.nth(1) : "");
}

}  // namespace

void ShendianDlg::show(const MazeElementRow& shrine, std::function<void(bool)> onEnd) {
  onEnd_ = std::move(onEnd);
  shendianConf_ = config.find<ShendianRow>(shrine.linkIds.nth(1));
  BaseDlg::show();
  // onEnd_ is stored before this point, so a shrine without a row still reports back, with false.
  if (!shendianConf_) return leave();
  view_ = addLayout("ui/shendian.json");
  addEffect(view_->widget("shendian"), shrine.eEff.id).dock({0.5, 0});
  view_->text("mingzi").set(shrine.name);
  showOffer();
  soundhelper.simplePlaySound(kMusic, true);

  openHelpOn(view_->button("tishi"));
  view_->button("fanhui").onClick([this] { leave(); });
  onAnswer<MakeOffering>([this](const auto&, const auto& reply) { onCmdOfferingResult(reply); });
}

void ShendianDlg::showOffer() {
  const int price = shendianConf_->xiaohao;
  const bool affordable = price <= playerdata.roleInfo.basicInfo.money;
  view_->text("miaoshu1").set(descriptionOf(*shendianConf_));
  view_->text("jiaqian").set(playerdata.getMoneyString());
  view_->text("neirong1").set(affordable ? concat("祭祀(", price, ")") : "金币不足");
  view_->button("jisi1").setUsable(affordable).onClick([this, price] {
    // The buff is worked out at the tap, so a random shrine draws anew for each request.
    ask(MakeOffering{price, offeredBuff(*shendianConf_)});
  });
}

void ShendianDlg::onCmdOfferingResult(const MakeOfferingResult& reply) {
  using enum OfferingOutcome;
  // Other outcomes change nothing: the offer stays on screen and isOped_ stays as it was.
  if (reply.result != Granted && reply.result != ToBeChosen) return;
  // Only the first accepted reply shows the payment; the one that follows a choice finds isOped_
  // already true. The coroutine is not awaited, so the panels below change while the number is
  // still flying.
  if (!std::exchange(isOped_, true)) showPricePaid();
  view_->hide("jisi1");
  // The way out is hidden while a paid choice is open and returns once the buff is granted.
  view_->button("fanhui").setVisible(reply.result == Granted);
  if (reply.result == Granted)
    showGain(reply.buffId);
  else
    showChoice();
}

Task ShendianDlg::showPricePaid() {
  const int price = shendianConf_->xiaohao;
  auto& number = add<Digits>("explorecommon/number/heroNumberChange/shiqi.png", Vec2{24, 32}, "/", price);
  number.setOrder(kPriceOrder).setPosition(placeOf(view_->widget("huafei")) + Vec2{0, 20}).setScale(0.3);
  co_await perform(number, sequence(together(moveBy(0.3, {35, 50}), scaleTo(0.3, 1)),
                                    together(moveBy(0.3, {35, -50}), fadeTo(0.3, 102))));
  number.remove();
  // The amount of gold is refreshed only after the flying price is gone, so the player sees the
  // price leave first.
  Text& gold = view_->text("jiaqian").set(playerdata.getMoneyString());
  colorCost(gold, playerdata.roleInfo.basicInfo.money, price, kEnoughGold);
}

void ShendianDlg::showChoice() {
  view_->show("duoxuan");
  // The layout is used for kChoices boxes at most: a list of 9 buffs fills 7 boxes, a list of 4
  // fills 4.
  for (int place = 1; place <= std::min(shendianConf_->buffT.size(), kChoices); ++place) {
    const int buffId = shendianConf_->buffT.nth(place);
    Widget& box = view_->widget(concat("buff_", place));
    showBuffIcon(box, buffId);
    box.onClick([this, &box, buffId] { select(box, buffId); });
  }
  view_->button("jisi2").onClick([this] {
    // 0 means that no box has been picked yet, and then the button does nothing. The price is 0
    // because the first request has already paid.
    if (select_buffId_ != 0) ask(MakeOffering{0, select_buffId_});
  });
}

void ShendianDlg::select(Widget& box, int buffId) {
  // Tapping the chosen buff again returns early, so its mark is not rebuilt and does not fade in
  // again.
  if (std::exchange(select_buffId_, buffId) == buffId) return;
  mark_.remove();
  mark_ = addPicture(box, kMarkImage).fitWidth(kMarkWidth);
  fadeInMark(*mark_, true);
  describeBuff(view_->text("miaoshu1_2_0"), view_->text("miaoshu1_2"), buffId);
}

void ShendianDlg::showGain(int buffId) {
  view_->showOnly("huode", {"huode", "duoxuan"});
  showBuffIcon(view_->widget("buff_0_1"), buffId);
  describeBuff(view_->text("miaoshu1_1_0"), view_->text("miaoshu1_1"), buffId);
}

// Leaving before the reply would lose a choice that has been paid for.
void ShendianDlg::leave() {
  // While a request is out the tap is ignored; the player can leave once its reply is in.
  if (pendingRequests.has<MakeOffering>()) return;
  onEnd_(isOped_);
  close();
}

}  // namespace app
