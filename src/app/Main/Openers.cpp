/*
 * Turns a place into what opens there. openPlace finds the row of kOpeners, runs its gate if it
 * has one, calls its opener and hooks the follow-up to the closing of the dialog that comes back.
 * Openers, gates and follow-ups are plain functions that take the hub, with their fixed choices
 * given as template arguments, so a row is a place and a few pointers and the table can be
 * constexpr. A new place needs a row here.
 */
#include "app/Main/Openers.h"

#include <algorithm>

#include "app/Common/Constants/FeatureIds.h"
#include "app/Dlgs/Adventure/PataDlg.h"
#include "app/Dlgs/Adventure/Shendian2Dlg.h"
#include "app/Dlgs/Adventure/TiaozhanDlg.h"
#include "app/Dlgs/Adventure/TrainMapListDlg.h"
#include "app/Dlgs/Arena/RankPvPDlg.h"
#include "app/Dlgs/Bestiary/MonsterNoteDlg.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Family/JiazhuDlg.h"
#include "app/Dlgs/Guardians/FamilyHallDlg.h"
#include "app/Dlgs/Guide/GonglueDlg.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Inventory/HeroInfoDlg.h"
#include "app/Dlgs/Inventory/MainPackDlg.h"
#include "app/Dlgs/Mail/MailDlg.h"
#include "app/Dlgs/Mall/GoldPurchase.h"
#include "app/Dlgs/Mall/JiJinDlg.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Dlgs/Mall/firstPayDlg.h"
#include "app/Dlgs/Professions/ArmListDlg.h"
#include "app/Dlgs/Ranks/RankDlg.h"
#include "app/Dlgs/Shop/jiaShopDlg.h"
#include "app/Dlgs/Tasks/AchievementDlg.h"
#include "app/Dlgs/Tasks/QiandaoDlg.h"
#include "app/Dlgs/Tasks/TaskDlg.h"
#include "app/Main/HubTutorial.h"
#include "app/Main/MainLayer.h"
#include "app/Main/Succession.h"
#include "app/Network/messages/Role.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

constexpr int kChildrenWaitText = 504;

/// Opens something, and answers the dialog whose closing the hub follows up, if there is one.
using Open = BaseDlg* (*)(MainLayer& hub);

// ---- Ways to open

/// A dialog in the hub's slot.
template <class Dlg, auto... args>
BaseDlg* held(MainLayer& hub) {
  return &hub.curDlg().open<Dlg>(Shade::None, args...);
}

/// The same for a dialog that talks to the hub.
template <class Dlg, auto... args>
BaseDlg* hosted(MainLayer& hub) {
  return &hub.curDlg().open<Dlg>(Shade::None, hub, args...);
}

/// A dialog over the one in the slot.
template <class Dlg, auto... args>
BaseDlg* onTop(MainLayer&) {
  // The slot is left alone, so a dialog in it stays open beneath this one.
  return &openDlg<Dlg>(Shade::None, args...);
}

template <HubArea page>
BaseDlg* tab(MainLayer& hub) {
  hub.view().setTabState(page);
  // A page has no closing to follow, hence null.
  return nullptr;
}

template <ShopMallDlg::Tab page>
BaseDlg* mall(MainLayer& hub) {
  // The callback needs the hub at run time and so cannot be a template argument, which is why held
  // does not serve here. It ignores the answer of cheakBagIsFull and wants only its prompt.
  return &hub.curDlg().open<ShopMallDlg>(Shade::None, page, [&hub] { hub.cheakBagIsFull(); });
}

// While an heir is needed, the page stays as it is and a question comes up instead. Agreeing leads
// to HeroSheet, where heroSheet first offers the waiting children and opens the hero's dialog only
// if that offer was not made.
BaseDlg* adventureTab(MainLayer& hub) {
  if (!hub.succession().needsHeir()) return tab<HubArea::Adventure>(hub);
  // The question lies outside the hub's slot, so its callback is bound to the life of the hub that
  // it refers to.
  const auto chooseHeir = hub.whileAlive([&hub] { hub.open(HubPlace::HeroSheet); });
  closeWithoutChildren(
      openDlg<CommonDlg>(Shade::Dark, kChildrenWaitText, chooseHeir, Callback{}, Buttons::ConfirmCancel));
  return nullptr;
}

BaseDlg* heroSheet(MainLayer& hub) {
  return hub.succession().offerWaitingChildren() ? nullptr : hosted<HeroInfoDlg>(hub);
}

/// The introduction goes on only after the visit that was a part of it.
BaseDlg* firstGift(MainLayer& hub) {
  // Read before the dialog opens, because the visit may finish the step. If the step was done
  // already, wasDue is false and the closing leaves the tutorial alone.
  const bool wasDue = !tutorial::isDone(StepId::FirstGift);
  hosted<firstPayDlg>(hub)->onClosed([&hub, wasDue] {
    if (wasDue && tutorial::isDone(StepId::FirstGift)) hub.steps().EnterYindao();
  });
  // Null although a dialog was opened, since its closing is already followed above.
  return nullptr;
}

BaseDlg* buyGold(MainLayer& hub) {
  return &offerGold(hub.curDlg());
}

BaseDlg* notOpenYet(MainLayer&) {
  toast.say("暂未开放，敬请期待！");
  return nullptr;
}

// ---- Gates: false refuses, after telling the player why

bool needsRoom(MainLayer& hub) {
  // The answer is turned round: a full bag is true there and refuses here, and by then the prompt
  // is open.
  return !hub.cheakBagIsFull();
}

template <int feature>
bool needs(MainLayer&) {
  return IsOpenLevel(feature);
}

/// The dialog in the slot goes even if the feature is closed.
template <int feature>
bool closesThenNeeds(MainLayer& hub) {
  // The closing belongs to the gate because the gate runs before the opener. After it the slot
  // would already hold the new dialog.
  hub.curDlg().close();
  return IsOpenLevel(feature);
}

// ---- What follows the closing

void goOnWithTutorial(MainLayer& hub) {
  hub.steps().EnterYindao();
}

void afterFamilyPage(MainLayer& hub) {
  // Asks for the step back to the maze, which comes up only once the family road step is done. A
  // visit before that changes nothing.
  hub.steps().CheckYindaoQianghuaEquip();
}

struct Opener {
  HubPlace place;
  Open open;
  // Null lets the player in without a test. Shop and GoldShop open the same dialog, but only Shop
  // has a gate, so GoldShop does not depend on the feature.
  bool (*gate)(MainLayer& hub) = nullptr;
  /// Not for a dialog that another one replaces.
  void (*closed)(MainLayer& hub) = nullptr;
};

using enum HubPlace;

// clang-format off
constexpr Opener kOpeners[] = {
    // place         opens                                      gate                            after closing
    {TerritoryTab,   tab<HubArea::Territory>},
    {HeroTab,        tab<HubArea::Hero>},
    {AdventureTab,   adventureTab,                              needsRoom},
    {ChallengeTab,   tab<HubArea::Challenge>},

    {HelpBook,       onTop<StudyDlg>},
    {GameStory,      onTop<TishiCommandDlg, Story::Game>},
    {Settings,       hosted<SettingDlg>},
    {StrategyGuide,  hosted<GonglueDlg>},
    {FamilyPage,     hosted<JiazhuDlg>,                         {},                             afterFamilyPage},
    {BuyGold,        buyGold},
    {Chat,           notOpenYet},

    {Tasks,          hosted<TaskDlg, TaskDlg::Tab::Daily>,      needsRoom},
    {TrialTrack,     hosted<TaskDlg, TaskDlg::Tab::TrialTrack>},
    {Achievements,   held<AchievementDlg>},
    {SignIn,         held<QiandaoDlg>},
    {Mail,           held<MailDlg>,                             needsRoom},
    {Warehouse,      held<MainPackDlg>},
    {HeroSheet,      heroSheet},

    {MallGifts,      mall<ShopMallDlg::Tab::Gifts>,             {},                             goOnWithTutorial},
    {MallDraws,      mall<ShopMallDlg::Tab::Draws>,             {},                             goOnWithTutorial},
    {MallPrivileges, mall<ShopMallDlg::Tab::Privileges>,        {},                             goOnWithTutorial},
    {FirstGift,      firstGift},
    {HeroFund,       held<JiJinDlg, Fund::Heroes>},
    {FamilyFund,     held<JiJinDlg, Fund::Family>},
    {Shop,           hosted<jiaShopDlg, Currency::Gold>,        closesThenNeeds<FeatureId::Shop>},
    {GoldShop,       hosted<jiaShopDlg, Currency::Gold>},
    {GemShop,        hosted<jiaShopDlg, Currency::Gems>},

    {FamilyHall,     held<FamilyHallDlg>,                       needs<FeatureId::FamilyHall>},
    {Professions,    held<ArmListDlg>,                          needs<FeatureId::Professions>},
    {HallRoster,     held<VahallaListDlg>,                      needs<FeatureId::HallOfHeroes>, goOnWithTutorial},
    {Bestiary,       held<MonsterNoteDlg>},
    {TrainingCamp,   held<TrainMapListDlg>,                     needsRoom},
    {Leaderboards,   held<RankDlg, RankDlg::Board::Level>},

    {DailyRealm,     hosted<TiaozhanDlg>,                       closesThenNeeds<FeatureId::DailyRealm>},
    {TrialTemple,    hosted<Shendian2Dlg>,                      closesThenNeeds<FeatureId::TrialTemple>},
    {Tower,          held<PataDlg>,                             closesThenNeeds<FeatureId::Tower>},
    {Arena,          held<RankPvPDlg>,                          closesThenNeeds<FeatureId::Arena>, goOnWithTutorial},
};
// clang-format on

}  // namespace

void openPlace(MainLayer& hub, HubPlace place) {
  const Opener* opener = std::ranges::find(kOpeners, place, &Opener::place);
  // A place without a row and a gate that refuses both end here without a word, so a gate has to
  // do the telling itself.
  if (opener == std::end(kOpeners) || (opener->gate && !opener->gate(hub))) return;
  BaseDlg* dialog = opener->open(hub);
  // For Arena, the gate has closed the slot and tested the feature, held has opened RankPvPDlg,
  // and its closing will call EnterYindao. The pointer to the row can be kept that long because it
  // leads into a constant table.
  if (dialog && opener->closed) dialog->onClosed(hub.whileAlive([&hub, opener] { opener->closed(hub); }));
}

}  // namespace app
