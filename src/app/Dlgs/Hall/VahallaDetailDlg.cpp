/*
 * Shows one hall hero and sends the requests that change his equipment or dismiss him. `show`
 * builds the lasting parts once, and `refresh` redraws whatever can change when the followed data
 * does. The buttons only send requests; the answers bring a tip, close the dialog or free its
 * button. All of this reads the shared record `vahallaInfo_`, which `refresh` exchanges for the
 * manager's current one.
 */
#include "app/Dlgs/Hall/VahallaDetailDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/TextIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/HeroRecord.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Hall/Dismissal.h"
#include "app/Dlgs/Hall/HallEquipTips.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Dlgs/Workshop/WorkshopActions.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.7;
constexpr int kTipsOrder = 100;
constexpr Vec2 kFeet{90, 15};
constexpr int kAttackIcon = 5;  ///< the same for every hall hero

constexpr int kConfirmDismissalText = 36;

}  // namespace

void VahallaDetailDlg::show(std::shared_ptr<HallHero> hero) {
  BaseDlg::show();
  vahallaInfo_ = std::move(hero);
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui3UI.json");
  // The figure and the slots must exist before `follow` starts, because `refresh` dereferences
  // both.
  showHero();
  equips_.emplace(*view_, [this](int position, const auto& piece) { openSlot(position, piece); });
  equips_->show(vahallaInfo_->equips, WornSlots::Entrance::OneByOne);
  follow(*this, [this] { refresh(); });

  view_->button("chuanzhuang").onClick([this] {
    ask(EquipHallHeroAll{vahallaInfo_->onlyID, EquipChange::PutOn});
  });
  view_->button("tuozhuang").onClick([this] {
    ask(EquipHallHeroAll{vahallaInfo_->onlyID, EquipChange::TakeOff});
  });
  view_->button("kaichu").onClick([this] { askDismissal(); });
  closeOn(view_->button("fanhui"));
  onAnswer<EquipHallHeroSlot>([](const auto&, const auto& reply) {
    if (reply.result == EquipHallSlotOutcome::NoRoom) toast.tip(TipKey::WarehouseFull);
  });
  onAnswer<EquipHallHeroAll>([](const auto&, const auto& reply) {
    if (reply.result == EquipHallHeroOutcome::NoRoom) toast.tip(TipKey::WarehouseFull);
  });
  onAnswer<DismissHallHero>([this](const auto& sent, const auto& reply) {
    // An answer about another hero must neither close this dialog nor touch its button.
    if (sent.onlyID == vahallaInfo_->onlyID) onDismissalResult(reply.result);
  });
}

void VahallaDetailDlg::showHero() {
  const HallHero& hero = *vahallaInfo_;
  showNamePlate(*view_, hero.heroName, hero.pinzhi);
  ArmUnit::showIn(view_->panel("zhiye"), hero.heroArm, ArmUnit::Attention::Never);
  figure_ = view_->panel("juese").add<HeroFigure>(looksOf(hero), kFigureScale);
  figure_->setPosition(kFeet);
}

// A hero whom a push has removed meanwhile stays as he was last shown.
void VahallaDetailDlg::refresh() {
  if (const auto hero = herodatamgr.getVahallaHeroData(vahallaInfo_->onlyID)) vahallaInfo_ = hero;
  const HallHero& hero = *vahallaInfo_;
  equips_->show(hero.equips);
  figure_->ChangeEquips(looksOf(hero));
  showDefenceMark(*view_, hero);
  showGuardMark(*view_, hero);
  showAttributes(*view_, CalcFinaAttr8(hero), kAttackIcon);
  view_->text("s5").set(hero.zhanli);
}

void VahallaDetailDlg::openSlot(int position, const std::shared_ptr<ItemInfo>& piece) {
  // Copied, because the lambdas below outlive this call, while `refresh` may replace the record in
  // `vahallaInfo_`.
  const uint32_t hero = vahallaInfo_->onlyID;
  HallEquipTips::Actions actions{
      .putOn = [=](uint32_t onlyID) { ask(EquipHallHeroSlot{hero, position, EquipChange::PutOn, onlyID}); },
      .takeOff = [=] { ask(EquipHallHeroSlot{hero, position, EquipChange::TakeOff, 0}); }};
  // `piece` is null for an empty slot, and the workshop actions then keep their empty default.
  if (piece) actions.workshop = workshopActions(curDlg_, *piece, hero);
  // The previous tips go first, so that at most one layer is open over the slots.
  tips_.remove();
  tips_ = adopt(make<HallEquipTips>(position, piece, std::move(actions)), kTipsOrder);
  // The tips show the piece as it was on opening, so they close once the values in this slot
  // differ, for example after a swap. A hero who is gone from the hall yields empty values, which
  // closes the tips of a worn piece.
  closeOnChange(*tips_, [hero, position] {
    const auto wearer = herodatamgr.getVahallaHeroData(hero);
    return wearer ? valuesOf(wornIn(position, wearer->equips)) : ItemValues();
  });
}

void VahallaDetailDlg::askDismissal() {
  // The limit itself is refused too, since one dismissal more would leave fewer than
  // `kFewestHeroes`.
  if (herodatamgr.vahallaHeros.size() <= kFewestHeroes) {
    curDlg_.open<CommonDlg>(Shade::Dark, TextId::TooFewHallHeroes, Callback{}, Callback{}, Buttons::Confirm);
    return;
  }
  const auto dismiss = [this] {
    // The button is locked only if `dismissHallHero` returns true, which keeps a second tap from
    // asking again before the answer.
    if (dismissHallHero(*vahallaInfo_)) view_->button("kaichu").setUsable(false);
  };
  curDlg_.open<CommonDlg>(Shade::Dark, kConfirmDismissalText, dismiss, Callback{}, Buttons::ConfirmCancel);
}

void VahallaDetailDlg::onDismissalResult(DismissalOutcome outcome) {
  if (outcome == DismissalOutcome::Done) close();
  // For lack of room the hero stays, so the lock set by `askDismissal` is lifted and the player
  // can try again.
  if (outcome == DismissalOutcome::NoRoom) view_->button("kaichu").setUsable(true);
}

}  // namespace app
