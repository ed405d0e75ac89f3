/*
 * Lets the player revive the hero or give up, with state_ deciding which taps and answers count. A
 * revive goes from Open to Asking, and the answer leads back to Open or on to Reviving, which ends
 * in closing. Giving up plays an animation and then sends the leave; a refusal of it leads back to
 * Open. The hero's figure is optional, and the steps run without it too.
 */
#include "app/Dlgs/RunFrame/fuhuoDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Dlgs/RunFrame/GuangGaoDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Run.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.5;
constexpr Vec2 kFeetFromCentre{0, -170};
constexpr double kPauseAfterAnimation = 0.1;
constexpr Color kEnoughItems{255, 244, 214};

constexpr std::string_view kRevivedBeforeTip = "j105";
constexpr std::string_view kNoItemTip = "j106";

}  // namespace

void fuhuoDlg::show() {
  BaseDlg::show();
  view_ = addLayout("ui/fuhuo.json");
  price_ = follow(*view_, [this] {
    const bool hasOne = showItemCost(view_->text("jiaqian"), ItemId::Revive, 1, kEnoughItems);
    // The button to buy is offered only while the player has no item to pay with.
    view_->button("goumai").setVisible(!hasOne);
  });
  Panel& place = view_->panel("yingxiong");
  if (const auto hero = herodatamgr.currentHero()) {
    heroDisplay_ = place.add<HeroFigure>(looksOf(*hero), kFigureScale);
    heroDisplay_->setPosition(place.size() / 2 + kFeetFromCentre);
    heroDisplay_->play(ArmatureType::down, Loop::Once);
  }

  view_->button("fuhuo").onClick([this] { reviveWithItem(); });
  view_->button("mianfei").onClick([this] { reviveForFree(); });
  view_->button("goumai").onClick([this] { buyItem(); });
  view_->button("fangqi").onClick([this] { giveUp(); });
  view_->button("tishi").onClick([this] { curDlg_.open<StudyDlg>(Shade::None); });
  onAnswer<ReviveHero>([this](const auto&, const auto& reply) { onCmdReliveResult(reply); });
  listen<LeaveMazeResult>([this](const LeaveMazeResult& reply) {
    // Only a refusal while giving up matters here. It makes the buttons work again and puts the
    // figure, which has played its death, back to the down animation.
    if (reply.result == LeaveMazeOutcome::Left || state_ != State::GivingUp) return;
    state_ = State::Open;
    if (heroDisplay_) heroDisplay_->play(ArmatureType::down, Loop::Once);
  });
}

void fuhuoDlg::buyItem() {
  curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Revive);
}

void fuhuoDlg::reviveWithItem() {
  if (state_ == State::Reviving) return;
  // Tested before the wait for Open, so a tap with no item leads to the purchase even while an
  // answer is pending.
  if (bagdata.getItemNum(ItemId::Revive) == 0) return buyItem();
  if (state_ != State::Open) return;
  // Set before the request goes out, so a second tap can't send another.
  state_ = State::Asking;
  ask(ReviveHero{ReviveKind::WithItem});
  soundhelper.simplePlayEffect(SoundId::Choose);
}

void fuhuoDlg::reviveForFree() {
  if (state_ != State::Open) return;
  state_ = State::Asking;
  // The request goes out when the advert closes. Asking is set before it opens, which blocks the
  // other revive and giving up in the meantime.
  curDlg_.open<GuangGaoDlg>(Shade::None).onClosed([] { ask(ReviveHero{ReviveKind::ForFree}); });
}

void fuhuoDlg::onCmdReliveResult(const ReviveHeroResult& reply) {
  // A further answer must not start standUp twice, nor revive a hero whose player is giving up.
  if (state_ == State::Reviving || state_ == State::GivingUp) return;
  // A failure also leads back to Open, so the player can try again. On success standUp moves on to
  // Reviving at once.
  state_ = State::Open;
  using enum ReviveOutcome;
  if (reply.result == Revived) standUp();
  toast.tipFor(reply.result, {{RevivedBefore, kRevivedBeforeTip}, {NoItem, kNoItemTip}});
}

Task fuhuoDlg::standUp() {
  state_ = State::Reviving;
  // Stopped first: if the revive used up the last item, the following would bring the button to
  // buy back during the animation.
  price_.stop();
  // Written once by hand, since nothing updates the text any more: with 2 items left it reads
  // "2/1".
  view_->text("jiaqian").set(bagdata.getItemNum(ItemId::Revive), "/1");
  co_await play("fuhuo");
  close();
}

Task fuhuoDlg::giveUp() {
  if (state_ != State::Open) co_return;
  state_ = State::GivingUp;
  soundhelper.simplePlayEffect(SoundId::Choose);
  // The leave is sent only after the death animation, so the server's answer can't cut it short.
  co_await play(ArmatureType::die);
  leaveRun();
}

Task fuhuoDlg::play(std::string_view animation) {
  // Without a figure the task ends at once, so standUp still closes and giveUp still leaves.
  if (!heroDisplay_) co_return;
  Task over;
  heroDisplay_->play(animation, Loop::Once);
  heroDisplay_->onPass(over.done());
  co_await over;
  // Cleared so that a later animation, such as the one after a refused leave, doesn't report to
  // this finished task.
  heroDisplay_->onPass({});
  co_await seconds(kPauseAfterAnimation);
}

}  // namespace app
