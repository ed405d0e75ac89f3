/*
 * Shows the player the signals of a room: the turn banner, the hint, the panel of the lamp riddle,
 * the count of tries and the card dialog. Handles keep track of what is up, so a repeated call
 * replaces or reuses it. For the riddle, AddTishiTxt puts up the panel and AddTishiEffect turns it
 * into a timer run by countDown, while RemoveTishiTxt ends both. Card dialogs go through
 * openRoomDialog, so that at most one is held at a time.
 */
#include "app/Battle/UI/RoomSignals.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Dlgs/CardRooms/DuiPenSkillCardDlg.h"
#include "app/Dlgs/CardRooms/SelectSkillCardDlg.h"
#include "app/Dlgs/CardRooms/SelectSkillReward.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kTurnBannerEffect = dbEID::ID_111;
constexpr Vec2 kHintPlace{360, 380};
constexpr Vec2 kStartBannerPlace{360, 790};
constexpr int kStartBannerOrder = 3000;
constexpr double kPauseAfterStartBanner = 0.6;
constexpr Vec2 kPanelPlace{360, 1130};  ///< on the board
constexpr int kPanelOrder = 23;
constexpr int kRiddleSeconds = 8;

/// A hint that has no row here shows nothing.
constexpr struct HintClip {
  RoomHint hint;
  std::string_view clip;
} kHintClips[] = {
    {RoomHint::FindExit, "zhaochukou"},
    {RoomHint::BeatBoss, "dashoulin"},
    {RoomHint::BeatMonsters, "jibaiguaiwu"},
    {RoomHint::OpenChest, "kaibaoxiang"},
    {RoomHint::TrainSuppression, "yazhi"},
    {RoomHint::TrainShield, "hudun"},
    {RoomHint::TrainAlarm, "baojing"},
    {RoomHint::TrainWeakness, "ruodian"},
    {RoomHint::TrainCombo, "lianji"},
    {RoomHint::TrainCrit, "baoji"},
    {RoomHint::AimAtHero, "ziji"},
    {RoomHint::AimAtAll, "quanping"},
    {RoomHint::AimAtMonster, "guaiwu"},
    {RoomHint::Leave, "likai"},
    {RoomHint::ReadNotice, "gaoshipai"},
    {RoomHint::Lake, "hushui"},
    {RoomHint::Potion, "yaoshui"},
    {RoomHint::Chest, "baoxiang"},
    {RoomHint::Mushroom, "mogu"},
};

}  // namespace

RoomSignals::RoomSignals(RunParts& run) : RunPart(run, "signals") {}

Task RoomSignals::PlayUpdateRoundEffect(TurnSide side) {
  const bool monsters = side == TurnSide::Monsters;
  const std::string clip = monsters ? "difang" : "wofang";
  run_.ui->bottom().widget("huihezhezhao").setVisible(monsters);
  Panel& holder = run_.ui->top().panel("texiao");
  // The banner of the previous turn goes first, so two never overlap in the holder.
  holder.removeChildren();
  Task resting;
  // The clip is followed by its second part, such as wofang and then wofang2. The task that is
  // returned is completed by the callback given here.
  addEffect(holder, kTurnBannerEffect, {.clip = clip}).playThen(clip, clip + "2", resting.done());
  return resting;
}

void RoomSignals::AddTipEffect(RoomHint hint) {
  ClearTipEffect();
  // This is set before the look-up, so hint() reports the hint even when it has no clip to show.
  hint_ = hint;
  const auto row = std::ranges::find(kHintClips, hint, &HintClip::hint);
  if (row != std::end(kHintClips))
    hintBanner_ = addEffect(*run_.ui, EffectId::Hint, {.clip = row->clip, .at = kHintPlace});
}

void RoomSignals::ClearTipEffect() {
  hint_.reset();
  hintBanner_.remove();
}

Task RoomSignals::AddDaoJiShiEffect() {
  co_await playEffect(run_.ui->bottom(), EffectId::Countdown,
                      {.at = kStartBannerPlace, .order = kStartBannerOrder});
  co_await seconds(kPauseAfterStartBanner);
}

void RoomSignals::AddTishiTxt() {
  RemoveTishiTxt();
  lampPanel_ = addPanel("lampPanel").show("wz2");
}

void RoomSignals::AddTishiEffect(std::function<void()> timedOut) {
  // The panel is made here if AddTishiTxt wasn't called before, since countDown writes to it at
  // once.
  if (!lampPanel_) AddTishiTxt();
  lampPanel_->hide("wz2").show("wz1").show("jishi");
  // An older countdown has to stop first, or two of them would write to the same digits.
  countdown_.stop();
  countdown_ = countDown(std::move(timedOut));
}

void RoomSignals::RemoveTishiTxt() {
  // The countdown goes before the panel because it uses lampPanel_ at every step.
  countdown_.stop();
  lampPanel_.remove();
}

void RoomSignals::AddTishiTxtNum(int tries) {
  if (!countPanel_) countPanel_ = addPanel("countPanel").show("wz3").show("jishi2");
  // A count below zero is shown as 0.
  countPanel_->digits("tries").set(std::max(tries, 0));
}

void RoomSignals::RemovenTishiTxtNum() {
  countPanel_.remove();
}

BaseDlg& RoomSignals::AddSelectSkillCardList(OfferKind kind, bool isRandom) {
  return openRoomDialog<SelectSkillCardDlg>(kind, isRandom);
}

void RoomSignals::AddSelectSkillReward() {
  // The dialog takes over the hold on the input, so the hold is tied to the dialog and needs no
  // release here.
  openRoomDialog<SelectSkillReward>().hold(run_.input->hold(Input::Idle));
}

void RoomSignals::AddDuiPenSkillCardDlg() {
  openRoomDialog<DuiPenSkillCardDlg>();
}

void RoomSignals::StartXipai() {
  if (!uiRoomDlg_) return;
  uiRoomDlg_->startXipai();
  OpenElementsByGridNO(kPuzzleKey, 1);
}

void RoomSignals::CloseUiRoom() {
  // The handle is emptied before the dialog closes, so a second call, or one made during closing,
  // finds nothing to close.
  if (const auto dlg = std::exchange(uiRoomDlg_, {})) dlg->CloseDlg();
}

// Closes the former dialog, opens the new one with the screen as its host and remembers it for
// StartXipai and CloseUiRoom.
template <class Dlg, class... Args>
Dlg& RoomSignals::openRoomDialog(const Args&... args) {
  CloseUiRoom();
  Dlg& dialog = openDlg<Dlg>(Shade::None, Handle<RoomHost>(*run_.ui), args...);
  uiRoomDlg_ = dialog;
  return dialog;
}

Layout& RoomSignals::addPanel(std::string name) {
  Layout& panel = run_.ui->adopt(make<Layout>("ui/shuijintishi.json"), kPanelOrder);
  // Both panels come from one layout file and differ in their name and in the parts that the
  // caller shows. The offset keeps them in line with the board.
  panel.setName(std::move(name)).setAnchor({0.5, 0.5}).setPosition(kPanelPlace + Vec2{0, boardOffsetY()});
  return panel;
}

Task RoomSignals::countDown(std::function<void()> timedOut) {
  // The loop includes 0, so nine numbers from 8 to 0 stand for a second each, and timedOut comes
  // about 9 seconds after the start.
  for (int left = kRiddleSeconds; left >= 0; --left) {
    lampPanel_->digits("seconds").set(left);
    co_await seconds(1);
  }
  // The panel is removed before the callback, which may therefore put up a new one.
  lampPanel_.remove();
  timedOut();
}

}  // namespace app
