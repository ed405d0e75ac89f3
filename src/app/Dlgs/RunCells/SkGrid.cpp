/*
 * Draws a skill card and keeps its cost, level and cooldown in step with the hero's record and the
 * player's energy. The constructor leaves view_ empty if the row or the record is missing, and the
 * drawing methods test that before they touch a widget. A card that isn't Active gets a face but
 * no ring, cost colour or cooldown. Values are read afresh at each call; only skillCD_ is
 * remembered, to notice the end of a wait. Nothing here listens for changes, so the owner has to
 * call the update methods.
 */
#include "app/Dlgs/RunCells/SkGrid.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Ring.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Color kPayable{255, 248, 226};
constexpr Color kPayableOutline{23, 64, 94};
constexpr double kSweepSeconds = 0.5;

int energy() {
  return playerdata.countInfo.roomCountInfo.energyNum;
}

}  // namespace

SkGrid::SkGrid(int place, int skillID)
    : place_(place), skillID_(skillID), sConf_(config.find<SkillRow>(skillID)) {
  setName(concat("card", place));
  if (!sConf_ || !sInfo()) return;
  view_ = addLayout("ui/jinengtubiaoUI.json", "Panel_78");
  showSmallCard(*view_, *sConf_, level());
  view_->hide("xuankuang").hide("huiheshuzi");
  if (!isActive()) return;

  Node& holder = view_->widget("CD").setVisible(true);
  overlay_ = holder.adopt(make<Ring>("ui/exploerUI/CD.png"), -1);
  overlay_->setPercent(cooldownShare()).setSize(holder.size()).center();
  // Taken over before the first updateCD, so a card that is ready from the start doesn't flash.
  skillCD_ = cdTime();
  if (skillCD_ > 0) showWaiting();
  setNengLiangColor();
}

void SkGrid::setNengLiangColor() {
  if (!isActive()) return;
  Text& cost = view_->text("shuzhi");
  TextStyle style = cost.style();
  style.color = canBeCast() ? kPayable : kCostShort;
  style.outline = canBeCast() ? kPayableOutline : kPayable;  // red can't be read inside a dark line
  cost.setStyle(style).set(costText());
}

void SkGrid::updateCD() {
  if (!isActive() || !sInfo()) return;
  // Old and new cooldown are compared: 2 to 1 goes on waiting, 1 to 0 becomes ready, and 0 to 0
  // does neither.
  const int before = std::exchange(skillCD_, cdTime());
  if (skillCD_ > 0) {
    // If the card has to wait again within the half second, the pending call would hide the new
    // waiting text and flash.
    becomingReady_.stop();
    showWaiting();
  } else if (before > 0) {
    // The delay equals the sweep below, so the flash comes when the ring has run out.
    becomingReady_ = after(kSweepSeconds, [this] { becomeReady(); });
  }
  overlay_->sweep(kSweepSeconds, cooldownShare());
  setNengLiangColor();
}

void SkGrid::updateLevel() {
  if (view_ && sInfo()) showCardLevel(*view_, level());
}

void SkGrid::setSelected(bool selected) {
  if (!view_) return;
  selected_ = selected;
  fadeInMark(view_->widget("xuankuang"), selected);
}

void SkGrid::add_SpellEffect() {
  playEffect(*this, EffectId::Cast);
}

std::shared_ptr<SkillCardInfo> SkGrid::sInfo() const {
  const auto hero = herodatamgr.currentHero();
  return hero ? hero->getZbSkill(skillID_, place_) : nullptr;
}

int SkGrid::level() const {
  const auto card = sInfo();
  return card ? card->skillLev : 1;
}

int SkGrid::cdTime() const {
  const auto card = sInfo();
  return card ? card->cdTime : 0;
}

bool SkGrid::breaks() const {
  return sConf_ && sConf_->type2 == SpecialUse::Breaks;
}

// The cell must have its row, which is read without a test. The order of the cases matters: the
// first that fits decides.
int SkGrid::getXiaohapSp() const {
  // Being free beats every other rule, so a card that takes all energy costs 0 too, though
  // costText still writes X.
  if (playerdata.getCountInfo(RunCounterId::FreeCards) == 1 || herodatamgr.getBuffById(BuffId::FreeCards))
    return 0;
  const int cost = sConf_->spxiaohao;
  // At least 1, so that such a card can't be paid with no energy: with 0 it costs 1, with 3 it
  // costs 3.
  if (cost == kCostsAll) return std::max(energy(), 1);
  // The cost is looked up by level; a level without an entry costs 0.
  if (cost == kCostsValueOfLevel) return int(sConf_->links.nth(level()).valueOr(0));
  // A cost of 4 falls to 1 at a streak of 3, and stays at 0 from a streak of 4 on.
  if (skillID_ == SkillId::GrowingBolder)
    return std::max(cost - playerdata.getCountInfo(RunCounterId::KillStreak), 0);
  return cost;
}

std::string SkGrid::costText() const {
  return sConf_->spxiaohao == kCostsAll ? "X" : std::to_string(getXiaohapSp());
}

bool SkGrid::canBePaid() const {
  return getXiaohapSp() <= energy();
}

bool SkGrid::isActive() const {
  // A view exists only if the row was found, so testing view_ first makes reading the row valid.
  return view_ && sConf_->type == CardType::Active;
}

double SkGrid::cooldownShare() const {
  // In percent: 1 round left of 4 gives 25. The lower bound of 1 avoids dividing by a cooldown of
  // 0.
  return cdTime() * 100.0 / std::max<int>(sConf_->cooldown, 1);
}

void SkGrid::showWaiting() {
  view_->text("huiheshuzi").set(breaks() ? "破碎" : "冷却中").setVisible(true);
}

void SkGrid::becomeReady() {
  view_->hide("huiheshuzi");
  add_SpellEffect();
}

}  // namespace app
