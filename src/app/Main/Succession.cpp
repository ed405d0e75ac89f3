/*
 * Leads a change of generation through dialogs in the hub's slot: the spouse choice, the hall
 * offer and the heir choice. OpenNewYinglingDlg keeps the couple and asks the server; the reply
 * opens the hall dialog or, without an offer, goes on to the heir choice after a short delay.
 * While a reply or that delay is awaited, handingOver_ keeps offerWaitingChildren from opening the
 * heir choice too early.
 */
#include "app/Main/Succession.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hall/NewVahallaHuishouDlg.h"
#include "app/Dlgs/Succession/ChildrenDisplayDlg.h"
#include "app/Dlgs/Succession/NewVahallaDlg.h"
#include "app/Dlgs/Succession/SpouseMatingDlg.h"

namespace app {

namespace {

constexpr int kNoOffer = -1;
constexpr double kHeirDelay = 0.1;
constexpr double kSettlingSeconds = 5;

}  // namespace

void closeWithoutChildren(Node& question) {
  closeOnChange(question, [] { return herodatamgr.unSelectHeros.empty(); });
}

Succession::Succession(Handle<HubHost> hub, DlgSlot& slot, Callback heirChosen)
    : hub_(std::move(hub)), slot_(slot), heirChosen_(std::move(heirChosen)) {}

void Succession::addCommand() {
  onAnswer<AskHallOffer>([this](const auto&, const HallOffer& offer) { onNewVahallaInfo(offer); });
}

void Succession::resume() {
  if (playerdata.isMatinged == 1)
    slot_.open<SpouseMatingDlg>(Shade::Dark, *this);
  else
    offerWaitingChildren();
}

bool Succession::offerWaitingChildren() {
  if (handingOver_) return true;
  if (needsHeir()) openHeirChoice(nullptr, nullptr);
  // Still true while settling_ runs, although nothing was opened: for those seconds the list may
  // hold children whose choice is already made.
  return !herodatamgr.unSelectHeros.empty();
}

bool Succession::needsHeir() const {
  return !herodatamgr.unSelectHeros.empty() && !settling_.active();
}

void Succession::OpenNewYinglingDlg(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) {
  hub_->ResumeMusic();
  tmpCurHero_ = std::move(hero);
  tmpClickSpouseInfo_ = std::move(spouse);
  handingOver_ = true;
  ask(AskHallOffer{});
}

void Succession::onNewVahallaInfo(const HallOffer& offer) {
  // A reply outside a hand-over is ignored. The exchange also lowers the flag, so a second reply
  // can't open the dialog again.
  if (!std::exchange(handingOver_, false)) return;
  // No offer comes in two forms: a missing entry, or one whose heroID is -1.
  if (!offer.newVahalla || offer.newVahalla->heroID == kNoOffer)
    return DelayOpenChildDisplay(tmpCurHero_, tmpClickSpouseInfo_);
  slot_.open<NewVahallaDlg>(Shade::None, *this, tmpCurHero_, tmpClickSpouseInfo_, offer);
}

void Succession::openDismissal(const HallHero& hero) {
  slot_.open<NewVahallaHuishouDlg>(Shade::None, hero).onClosed([this] {
    DelayOpenChildDisplay(tmpCurHero_, tmpClickSpouseInfo_);
  });
}

void Succession::DelayOpenChildDisplay(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) {
  handingOver_ = true;
  // The lambda copies both pointers, so the heir choice gets this couple even if the members
  // change during the 0.1 seconds.
  after(kHeirDelay, [=, this] {
    handingOver_ = false;
    openHeirChoice(hero, spouse);
  });
}

void Succession::openHeirChoice(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) {
  auto& choice = slot_.open<ChildrenDisplayDlg>(Shade::None, std::move(hero), std::move(spouse));
  choice.onClosed([this] {
    // The timer does nothing when it ends; needsHeir only looks at whether it is active. It starts
    // before heirChosen_, so that a needsHeir call from there already answers false.
    settling_ = after(kSettlingSeconds, [] {});
    heirChosen_();
  });
  closeWithoutChildren(choice);
}

}  // namespace app
