#include "app/Dlgs/Hall/VahallaDetailDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Constants/TextIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Hall/Dismissal.h"
#include "app/Dlgs/Hall/HallEquipTips.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Dlgs/Workshop/WorkshopActions.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"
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

constexpr size_t kFewestHeroes = 6;  ///< of whom none can be dismissed
constexpr int kConfirmDismissalText = 36;

// The flag of both requests for equipment.
constexpr int kPutOn = 0;
constexpr int kTakeOff = 1;

// "The warehouse is full", as each reply says it.
constexpr int kSlotNoRoom = 3;
constexpr int kOneKeyNoRoom = 2;

}  // namespace

void VahallaDetailDlg::show(std::shared_ptr<HallHero> hero) {
  BaseDlg::show();
  vahallaInfo_ = std::move(hero);
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui3UI.json");
  showHero();
  showNumbers();
  equips_.emplace(*view_, [this](int position, const auto& piece) { openSlot(position, piece); });
  equips_->show(vahallaInfo_->equips, WornSlots::Entrance::OneByOne);

  view_->button("chuanzhuang").onClick([this] { ask(EquipHallHeroAll{vahallaInfo_->onlyID, kPutOn}); });
  view_->button("tuozhuang").onClick([this] { ask(EquipHallHeroAll{vahallaInfo_->onlyID, kTakeOff}); });
  view_->button("kaichu").onClick([this] { askDismissal(); });
  closeOn(view_->button("fanhui"));
  listen<EquipHallHeroSlotResult>([this](const auto& reply) { onEquipResult(reply.result, kSlotNoRoom); });
  listen<EquipHallHeroAllResult>([this](const auto& reply) { onEquipResult(reply.result, kOneKeyNoRoom); });
  listenToAny<HallHeroChanged>([this] { refresh(); });
  followWorkshop(*this, [this](uint32_t, const ItemInfo&) { tips_.remove(); });  // its piece is a copy
  listen<DismissalOrTombstone>([this](const auto& reply) { onDismissalResult(reply.result); });
}

void VahallaDetailDlg::showHero() {
  const HallHero& hero = *vahallaInfo_;
  showNamePlate(*view_, hero.heroName, hero.pinzhi);
  ArmUnit::showIn(view_->panel("zhiye"), hero.heroArm, ArmUnit::Attention::Never);
  figure_ = view_->panel("juese").add<HeroFigure>(looksOf(hero), kFigureScale);
  figure_->setPosition(kFeet);
  showDefenceMark(*view_, hero);
  showGuardMark(*view_, hero);
}

void VahallaDetailDlg::showNumbers() {
  showAttributes(*view_, CalcFinaAttr8(*vahallaInfo_), kAttackIcon);
  view_->text("s5").set(vahallaInfo_->zhanli);
}

// A hero whom a push has removed meanwhile stays as he was last shown.
void VahallaDetailDlg::refresh() {
  const auto hero = herodatamgr.getVahallaHeroData(vahallaInfo_->onlyID);
  if (!hero) return;
  vahallaInfo_ = hero;
  tips_.remove();
  equips_->show(hero->equips);
  figure_->ChangeEquips(looksOf(*hero));
  showNumbers();
}

void VahallaDetailDlg::openSlot(int position, const std::shared_ptr<ItemInfo>& piece) {
  const uint32_t hero = vahallaInfo_->onlyID;
  HallEquipTips::Actions actions{
      .putOn = [=](uint32_t onlyID) { ask(EquipHallHeroSlot{hero, position, kPutOn, onlyID}); },
      .takeOff = [=] { ask(EquipHallHeroSlot{hero, position, kTakeOff, 0}); }};
  if (piece) actions.workshop = workshopActions(curDlg_, *piece, hero, {}, [this] { refresh(); });
  tips_.remove();
  tips_ = adopt(make<HallEquipTips>(position, piece, std::move(actions)), kTipsOrder);
}

void VahallaDetailDlg::onEquipResult(int result, int noRoom) {
  if (result == 0) refresh();
  if (result == noRoom) toast.tip(TipKey::WarehouseFull);
}

void VahallaDetailDlg::askDismissal() {
  if (herodatamgr.vahallaHeros.size() <= kFewestHeroes) {
    curDlg_.open<CommonDlg>(Shade::Dark, TextId::TooFewHallHeroes, Callback{}, Callback{}, Buttons::Confirm);
    return;
  }
  const auto dismiss = [this] {
    if (dismissHallHero(*vahallaInfo_)) view_->button("kaichu").setUsable(false);
  };
  curDlg_.open<CommonDlg>(Shade::Dark, kConfirmDismissalText, dismiss, Callback{}, Buttons::ConfirmCancel);
}

void VahallaDetailDlg::onDismissalResult(int result) {
  const auto* sent = pendingRequests.answered<DismissHallHero>();
  if (!sent || sent->onlyID != vahallaInfo_->onlyID) return;
  if (result == 0) close();
  if (result == kDismissalNoRoom) view_->button("kaichu").setUsable(true);
}

}  // namespace app
