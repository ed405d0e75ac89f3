/*
 * Wires the buttons at the top and bottom of the run's screen and opens the dialogs behind them,
 * mostly in the shared slot tDlg. A dialog that passes through coverBoard carries a reservation
 * from covers_, which is how isBoardCovered knows of it. Monster information and buff tips are
 * also kept in explanation_, and while one is open the pack and library buttons do nothing.
 */
#include "app/Battle/UI/RunDialogs.h"

#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/CardRooms/PresentCardDlg.h"
#include "app/Dlgs/CardRooms/SkKuDlg.h"
#include "app/Dlgs/ComTipDlg.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Events/MosterInfoDlg.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Inventory/MazeePacketDlg.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

/// Until the tutorial has shown the workshop, a gate can't be left.
bool mayLeave(const HeroData& hero) {
  // Challenge and Tower may be left regardless of the tutorial. In other modes the Enhance step
  // must be done and the hero must not be a training hero.
  const MapKind kind = GetMapType();
  return kind == MapKind::Challenge || kind == MapKind::Tower ||
         (tutorial::isDone(StepId::Enhance) && !hero.isTrainHero());
}

}  // namespace

RunDialogs::RunDialogs(RunParts& run) : RunPart(run, "dialogs") {
  wireTopButtons();
  wireBottomButtons();
  listen<DriftingParcel>(
      [this](const DriftingParcel& parcel) { openDlg<PresentCardDlg>(Shade::None, run_.mapID, parcel); });
}

void RunDialogs::onBagBtn() {
  // Returning here keeps the badge, as the player hasn't seen the new items yet.
  if (!topBtnEable()) return;
  soundhelper.simplePlayEffect(SoundId::OpenPack);
  openPack();
  DisplayBagIcon(false);
}

void RunDialogs::openPack() {
  coverBoard(tDlg.open<MazeePacketDlg>(Shade::None));
}

Node& RunDialogs::openSkillKu(LibraryKind kind, std::function<void(uint32_t)> chosen) {
  return coverBoard(tDlg.open<SkKuDlg>(Shade::None, kind, std::move(chosen)));
}

void RunDialogs::clickOnMonster(const MonsterSummary& monster) {
  soundhelper.simplePlayEffect(SoundId::InspectMonster);
  explanation_ = coverBoard(tDlg.open<MosterInfoDlg>(Shade::None, monster));
}

void RunDialogs::clickUiBuff(const tagBuff& buff) {
  explanation_ = coverBoard(tDlg.open<ComTipDlg>(Shade::None, ComTipDlg::Kind::HeroBuff, buff));
}

void RunDialogs::DisMijingItems(const std::vector<RewardItem>& rewards, Node& asker) {
  showPlainRewards(rewards, asker);
}

void RunDialogs::DisplayBagIcon(bool show) {
  // The exchange stores the new state and yields the old one, so a call that changes nothing
  // neither redraws nor saves. A first call with false ends here, because the member starts as
  // false.
  if (std::exchange(hasBagBadge_, show) == show) return;
  showBadge(run_.ui->bottom().panel("tishi1"), show);
  userdefault.saveBagNewFlag(show);
}

void RunDialogs::wireTopButtons() {
  Layout& view = run_.ui->top();
  // Visibility is decided once, when the buttons are wired.
  view.button("likai").onClick([this] { run_.runEnd->flee(); }).setVisible(mayLeave(run_.ui->CurHero()));
  // This dialog uses neither tDlg nor coverBoard, so isBoardCovered doesn't count it.
  view.button("tishi").onClick([] { openDlg<StudyDlg>(Shade::None); });
  tellStoryOn(view.button("gushi"), Story::Game, Shade::Dark);
}

void RunDialogs::wireBottomButtons() {
  Layout& view = run_.ui->bottom();
  // A hero without a current arm can't use the library button or the haogan widget, and the badge
  // on tishi3 stays hidden even if its flag is 1.
  const bool hasProfession = run_.ui->CurHero().curArm() != nullptr;
  view.button("beibaoBtn").onClick([this] { onBagBtn(); });
  view.button("tianfuBtn_0").setUsable(hasProfession).onClick([this] { onSkKuBtn(); });
  view.widget("haogan").setTouchable(hasProfession);
  DisplayBagIcon(userdefault.getBagNewFlag() == 1);
  showBadge(view.panel("tishi3"), hasProfession && userdefault.getSpouseNewFlag() == 1);
}

void RunDialogs::onSkKuBtn() {
  // The guide is cancelled even when the tap is then ignored because an explanation is open.
  run_.tutorial->ClearYindao();
  if (!topBtnEable()) return;
  soundhelper.simplePlayEffect(SoundId::OpenPack);
  openSkillKu(LibraryKind::Library);
}

Node& RunDialogs::coverBoard(Node& dlg) {
  // The dialog owns its reservation, so the board stays covered until the last such dialog has let
  // go.
  dlg.hold(covers_.add());
  return dlg;
}

}  // namespace app
