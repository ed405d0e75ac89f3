/*
 * Builds the sheet of the current hero and keeps it in step with the data. `open` has to run
 * before the other methods, because it creates the layout and the `SheetItems` that `view()` and
 * `items()` hand out. The hero is drawn at once, the list only after the first `WarehouseChanged`.
 * Taps on items arrive through the callbacks of `SheetItems`, open a description and end in
 * requests, whose answers `listenToReplies` passes to the `onCmd` methods. Subclasses choose the
 * listed items and react to the page, the full warehouse and the description by overriding the
 * virtual methods.
 */
#include "app/Dlgs/Inventory/HeroSheetDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Dlgs/Professions/ArmInfo1Dlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Panel.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.35;
constexpr Vec2 kFeet{114, 20};
// The layout is addressed by number here, as "ka1" to "ka4", so a higher value needs more panels
// in it.
constexpr int kCardPlaces = 4;
constexpr int kAttributesExplained = 298;  ///< a text
constexpr Color kRoomLeft{255, 255, 255};

constexpr std::string_view kWrongProfessionTip = "j121";

}  // namespace

void HeroSheetDlg::open(Source source, HitPoints hitPoints) {
  source_ = source;
  hitPoints_ = hitPoints;
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/beibao2UI.json");
  // The callbacks hold `this`, and `items_` is a member, so they can't outlive the sheet through
  // it. It is built after the layout because it looks up its widgets there.
  items_.emplace(view(), SheetItems::Callbacks{.listedTapped = [this](auto& item) { showListedTips(item); },
                                               .wornTapped = [this](auto& piece) { showWornTips(piece); },
                                               .pageTurned = [this] { showPage(); }});
  showHero();
  showInheritance();
  follow(*this, [this] { showEquipment(); });

  wirePanels();
  view().button("chuanzhuang").onClick([this] { equipBest(); });
  tellStoryOn(view().button("gushi"), Story::Game);
  listenToReplies();
  client.sendMsg(AskWarehouse{});
}

// Runs once, from `open`, and creates the figure that `showEquipment` later only changes. Without
// a hero `figure_` stays empty, and `showEquipment` then does nothing.
void HeroSheetDlg::showHero() {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return;
  showNamePlate(view(), hero->base->heroName, hero->base->pinzhi);
  showQualityFrame(view(), "kuang1_", hero->base->pinzhi);
  figure_ = view().panel("juese_rongqi").add<HeroFigure>(looksOf(*hero), kFigureScale, HeroFigure::Glow::On);
  figure_->setPosition(kFeet);
  items().slots().show(hero->base->equips, WornSlots::Entrance::OneByOne);
}

// `open` doesn't call this; a subclass does so if it wants the profession on its sheet. The tap
// goes through the virtual `onArmDetain`, so an override can hold the detail back.
void HeroSheetDlg::showProfession() {
  const auto hero = herodatamgr.currentHero();
  if (ArmUnit* cell = hero ? ArmUnit::showIn(view().panel("zhiye"), hero->base->heroArm) : nullptr)
    cell->onTap([this] { onArmDetain(); });
}

void HeroSheetDlg::onArmDetain() {
  openDlg<ArmInfo1Dlg>(Shade::None);
}

void HeroSheetDlg::showInheritance() {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return;
  const HeroInfo& base = *hero->base;
  // The places count from 1 and the list is cut at `kCardPlaces`: of five inherited skills the
  // first four fill "ka1" to "ka4", and the fifth is not shown.
  for (int place = 1; const int skillID : base.jichengSkill | std::views::take(kCardPlaces)) {
    Panel& holder = view().panel(concat("ka", place++));
    holder.add<SkUnit>(CardUse::View, Card{skillID}, [this](CardCell& cell) { viewCard(curDlg_, cell); })
        .center();
  }
  showTalents(view(), base.jichengAttrs.tianfuIDs);
  view().widget("noCards").setVisible(base.jichengSkill.empty());
  view().widget("noTalents").setVisible(base.jichengAttrs.tianfuIDs.empty());
}

void HeroSheetDlg::showEquipment() {
  const auto hero = herodatamgr.currentHero();
  // The figure is checked as well as the hero, because a hero who was missing during `showHero`
  // has no figure to dress.
  if (!hero || !figure_) return;
  figure_->ChangeEquips(looksOf(*hero));
  items().slots().show(hero->base->equips);
  showAttributes(view(), *hero, hitPoints_);
  showAptitudes(view(), hero->base->liveupPoints);
  flagStrongest(view(), hero->base->liveupPoints);
}

void HeroSheetDlg::showPage() {
  const BagData::Items listed = listedItems();
  // Counts what the subclass lists, not what `bagdata` holds in total. The pack is full as soon as
  // the numbers are equal, so 50 listed items at a size of 50 leave no room.
  const bool full = std::ssize(listed) >= bagdata.bagSize;
  colorPrice(view().text("shuliang").set(listed.size(), "/", bagdata.bagSize), !full, kRoomLeft);
  items().showPageOf(listed);
  if (!tips_) items().chooseAgain();  // what is being described stays marked
  onPageShown();
}

void HeroSheetDlg::wirePanels() {
  tabs_.wire(view(), {{"biaoqian1_0", "beibao"}, {"biaoqian2_0", "kapai"}, {"biaoqian3_0", "tianfu"}});
  tabs_.select(1);
  view().button("qiehuan1").onClick([this] { showGrowthPanel(true); });
  view().button("qiehuan2").onClick([this] { showGrowthPanel(false); });
  view().panel("shuxing1").onClick([] {
    openDlg<CommonDlg>(Shade::Dark, kAttributesExplained, Callback{}, Callback{}, Buttons::Confirm);
  });
}

// The two buttons take turns: "qiehuan1" opens "zizhi" and gives way to "qiehuan2", which leads
// back to "zhuangbei".
void HeroSheetDlg::showGrowthPanel(bool shown) {
  view().showOnly(shown ? "zizhi" : "zhuangbei", {"zhuangbei", "zizhi"});
  view().showOnly(shown ? "qiehuan2" : "qiehuan1", {"qiehuan1", "qiehuan2"});
}

void HeroSheetDlg::listenToReplies() {
  onAnswer<EquipItem>([this](const auto& sent, const auto& reply) { onCmdEquip(sent.onlyID, reply); });
  onAnswer<UnequipItem>([this](const auto&, const auto& reply) { onCmdUnequip(reply); });
  onAnswer<EquipBest>([this](const auto&, const auto& reply) { onCmdEquipBest(reply); });
  listenToAny<WarehouseChanged>([this] {
    // Only the first notice gets past this line. Otherwise each later one would add another
    // follower and call `onListed` again, which in `MazeePacketDlg` ends a discard that the player
    // is in the middle of.
    if (std::exchange(listed_, true)) return;
    follow(*this, [this] { showPage(); });
    onListed();
  });
}

void HeroSheetDlg::showListedTips(const ItemInfo& item) {
  // The lambdas keep ids instead of the reference, since they run later and must find the item as
  // it is then.
  const auto equip = [this, id = item.onlyID] {
    ask(EquipItem{id, int(source_)});
    ResumBtnState();
  };
  const auto worn = [like = item.itemID] {
    const auto hero = herodatamgr.currentHero();
    return hero ? hero->getEquipByPos(like) : nullptr;
  };
  // `worn()` is called now for the comparison on show, and again within the last lambda. That one
  // reads both pieces, so a change to the worn piece counts as much as a change to the listed one.
  showTips(item, {.equip = equip, .worn = worn()}, [worn, id = item.onlyID] {
    return std::vector{valuesOf(bagdata.getItemByOnlyID(id)), valuesOf(worn())};
  });
}

void HeroSheetDlg::showWornTips(const ItemInfo& piece) {
  const auto unequip = [this, id = piece.onlyID] {
    ask(UnequipItem{id, int(source_)});
    ResumBtnState();
  };
  showTips(piece, {.unequip = unequip}, [id = piece.onlyID] {
    const auto hero = herodatamgr.currentHero();
    return std::vector{valuesOf(hero ? hero->getItemByOnlyID(id) : nullptr)};
  });
}

// Both kinds of description come through here. The workshop actions and `closed` have to be in
// `options` before the frame is created from it, and the previous frame goes first, so that
// `tips_` refers to the only one.
void HeroSheetDlg::showTips(const ItemInfo& item, TipsOptions options,
                            std::function<std::vector<ItemValues>()> shown) {
  options.workshop = workshopFor(item);
  options.closed = [this] { items().clearSelection(); };
  tips_.remove();
  tips_ = add<ItemTipsFrame>(item, options);
  closeOnChange(*tips_, std::move(shown), options.closed);
  onTipsShown(*tips_, item);
}

// Called right after a request is made, without waiting for its answer.
void HeroSheetDlg::ResumBtnState() {
  soundhelper.simplePlayEffect(SoundId::Equip);
  items().clearSelection();
}

void HeroSheetDlg::equipBest() {
  // The button is blocked only if `ask` reports success; after a refused request the player can
  // try again.
  if (ask(EquipBest{})) view().button("chuanzhuang").setUsable(false);
}

// Shows the piece going into its slot. The id comes from the request, and the piece is looked up
// among what the hero wears now, so nothing is shown if it isn't there.
void HeroSheetDlg::onCmdEquip(uint32_t onlyID, const EquipItemResult& reply) {
  if (reply.result == EquipOutcome::WrongProfession) toast.tip(kWrongProfessionTip);
  const auto hero = herodatamgr.currentHero();
  if (reply.result != EquipOutcome::Done || !hero) return;
  for (const auto& worn : hero->base->equips)
    if (worn->onlyID == onlyID) items().slots().wear(asItem(*worn));
}

// A full pack is reported alike on every sheet, while a full warehouse is left to the subclass.
void HeroSheetDlg::onCmdUnequip(const UnequipItemResult& reply) {
  if (reply.result == UnequipOutcome::PackFull) toast.tip(TipKey::PackFull);
  if (reply.result == UnequipOutcome::WarehouseFull) onWarehouseFull();
}

void HeroSheetDlg::onCmdEquipBest(const EquipBestResult& reply) {
  // Only result 0 releases the button that `equipBest` blocked; after another result it stays as
  // it is.
  if (reply.result == 0) view().button("chuanzhuang").setUsable(true);
}

}  // namespace app
