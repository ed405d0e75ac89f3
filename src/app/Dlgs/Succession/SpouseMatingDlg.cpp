/*
 * Shows the candidates for a spouse one after another and lets the player confess to one, replace
 * them or go on alone. Slots are counted from 1, and `curSelect_` is 0 while none is selected,
 * which also keeps a confession or a summons from starting. `reveal` empties the slots, fills them
 * with pauses between and then selects the first; until then `revealing_` blocks selection.
 * Requests that may replace the candidates exclude one another through `awaitsReply`. An accepted
 * confession and going on alone both end in `handOver`.
 */
#include "app/Dlgs/Succession/SpouseMatingDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/SpouseInfoUnit.h"
#include "app/Dlgs/Succession/zhaopeiouDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kRevealSeconds = 0.07;
constexpr int kConfessionSound = 28;
constexpr int kPictureStep = 23;

// Each text is paired with the getter of its value, so the loop in `showProfession` needs no case
// for any of them.
constexpr std::pair<std::string_view, double (ArmData::*)() const> kGrowthTexts[] = {
    {"zizhi1", &ArmData::getBaseHpUp},     {"zizhi2", &ArmData::getBaseMaxhujiaUp},
    {"zizhi3", &ArmData::getBaseHuidunUp}, {"zizhi4", &ArmData::getBaseAttackUp},
    {"zizhi5", &ArmData::getBaseYuansuUp}, {"zizhi6", &ArmData::getBaseFanjiUp},
};

/// What the children of a candidate can expect from the family's stars in the profession.
void showProfession(Widget& view, int armID) {
  const auto profession = armdatamgr.getArmByID(armID);
  // Both the profession and its config must exist, as the texts below read from both. Otherwise
  // the whole panel is hidden.
  const bool known = profession && profession->conf();
  view.widget("zhiyexinxi").setVisible(known);
  if (!known) return;
  view.text("tuijian1_0").set(profession->conf()->name);
  for (const auto& [name, growth] : kGrowthTexts) showGrowthBonus(view.text(name), (*profession.*growth)());
  // The row is chosen by the profession's stars. Without one, each quality shows 0%.
  const auto stars = config.find<ArmLiveupRow>(profession->base->armStar);
  for (int quality = 1; quality <= kQualities; ++quality)
    view.text(concat("p", quality)).set(stars ? double(stars->spoujvs.nth(quality)) : 0, "%");
}

/// Each of these may replace the candidates, so nothing is done with them before its reply.
bool awaitsReply() {
  return pendingRequests.has<RefreshSpouses>() || pendingRequests.has<SummonSpouse>() ||
         pendingRequests.has<ConfessToSpouse>();
}

}  // namespace

void SpouseMatingDlg::show(Handle<SuccessionHost> succession) {
  BaseDlg::show();
  succession_ = std::move(succession);
  addBackdrop();
  view_ = addLayout("ui/xuanpeiouUI.json");
  followItemCost(view_->text("suipianshu_0"), ItemId::Refresh, 1, kCostOnDark);
  follow(*this, [this] {
    if (curSelect_ != 0) showProfession(*view_, at(curSelect_).record->armID);
  });

  tellStoryOn(view_->button("gushi"), Story::Spouse);
  view_->button("biaobai").onClick([this] { confess(); });
  view_->button("jieshu").onClick([this] { adoptAlone(); });
  view_->button("shuaxin").onClick([this] { refresh(); });
  view_->button("zhaohuan").onClick([this] { summon(); });
  onAnswer<RefreshSpouses>([this](const auto&, const auto& reply) { onRefreshed(reply.result); });
  onAnswer<SummonSpouse>([this](const auto& sent, const auto& reply) {
    // A result of 0 is success. The slot comes from the request, so a selection made since then
    // does not matter.
    if (reply.result == 0) onSummoned(sent.slot);
  });

  reveal();
  tutorial::start(*this, kPictureStep, {}, {.delay = 0.2});
}

Task SpouseMatingDlg::reveal() {
  revealing_ = true;
  curSelect_ = 0;
  // A summons dialog may still be open for a slot of the old candidates.
  curDlg_.close();
  // The slot is reset first, and the old cell is then removed through the value that the exchange
  // returns.
  for (Candidate& candidate : candidates_) std::exchange(candidate, {}).cell.remove();
  view_->button("shuaxin").setEnabled(false);

  const int count = std::min(playerdata.getSpouseNum(), kSlots);
  view_->widget("wuren").setVisible(count == 0);
  view_->showOnly(count == 0 ? "jieshu" : "biaobai", {"jieshu", "biaobai"});
  view_->button("zhaohuan").setUsable(count > 0);
  for (int slot = 1; slot <= count; ++slot) {
    co_await seconds(kRevealSeconds);
    DisplayASpouse(slot);
  }
  co_await seconds(kRevealSeconds);

  // This must be cleared before the selection, which returns at once while it is set. With no
  // candidates slot 1 is empty, so the selection stays 0.
  revealing_ = false;
  selectASpouse(1);
  view_->button("shuaxin").setEnabled(true);
}

void SpouseMatingDlg::DisplayASpouse(int slot) {
  Candidate& candidate = at(slot);
  // A summons fills a slot that is already in use, so the old cell goes before the new one is
  // added.
  candidate.cell.remove();
  candidate.record = entry(playerdata.spouseInfos, slot);
  if (!candidate.record) return;
  candidate.cell = view_->widget(concat("touxiang", slot)).add<SpouseInfoUnit>(*candidate.record);
  candidate.cell->center().onClick([this, slot] { selectASpouse(slot); });
}

void SpouseMatingDlg::selectASpouse(int slot) {
  if (revealing_) return;
  curSelect_ = at(slot).record ? slot : 0;
  for (int other = 1; other <= kSlots; ++other)
    if (at(other).cell) at(other).cell->setunSelect(other == slot);
  view_->widget("xiangqing").setVisible(curSelect_ != 0);
  if (curSelect_ != 0) showDetails(*at(slot).record);
}

void SpouseMatingDlg::showDetails(const SpouseInfo& candidate) {
  showProfession(*view_, candidate.armID);
  showTalents(*view_, candidate.tianfus);
}

void SpouseMatingDlg::confess() {
  if (curSelect_ != 0 && !awaitsReply()) {
    // The couple is fixed at the tap and captured by value, so a later selection cannot change who
    // is handed over when the reply comes.
    const Couple couple{herodatamgr.currentHero(), at(curSelect_).record};
    ask(ConfessToSpouse{couple.spouse->onlyID}, *this, [this, couple](const ConfessToSpouseResult& reply) {
      if (reply.result == 0) handOver(couple);
    });
  }
  soundhelper.stopAll();
  soundhelper.simplePlayEffect(kConfessionSound);
}

void SpouseMatingDlg::adoptAlone() {
  if (awaitsReply()) return;
  client.sendMsg(AdoptAlone{});
  // Unlike a confession, this goes on without a reply, and the null spouse tells the next screen
  // that there is none.
  handOver({herodatamgr.currentHero(), nullptr});
}

void SpouseMatingDlg::handOver(Couple couple) {
  if (succession_) succession_->OpenNewYinglingDlg(couple.hero, couple.spouse);
  close();
}

void SpouseMatingDlg::refresh() {
  if (!awaitsReply()) ask(RefreshSpouses{});
}

void SpouseMatingDlg::onRefreshed(int result) {
  // A second reveal would empty slots that the running one is still filling.
  if (revealing_) return;
  if (result == 0) {
    reveal();
    return;
  }
  curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Refresh);
}

void SpouseMatingDlg::summon() {
  if (curSelect_ != 0 && !awaitsReply()) curDlg_.open<zhaopeiouDlg>(Shade::None, curSelect_);
}

void SpouseMatingDlg::onSummoned(int slot) {
  // The slot is drawn first, since the selection takes the details from its new record.
  DisplayASpouse(slot);
  selectASpouse(slot);
}

}  // namespace app
