/*
 * Puts the offer of a place in the hall to the player and acts on the server's answer to his
 * choice. The buttons just send the road taken; `onAnswered` decides whether the dialog stays,
 * moves on to the entry panel or closes. A tap on that panel hands the couple kept since `show` to
 * the succession screen, while a hero who leaves is passed on to his dismissal. The fields are
 * stored before the view is filled, because the fill functions read them.
 */
#include "app/Dlgs/Succession/NewVahallaDlg.h"

#include "app/Common/Constants/TextIds.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Network/Client.h"
#include "app/Network/PendingRequests.h"
#include "app/Network/messages/Hall.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kHallFullText = 35;
constexpr int kCardGrades = 3;
constexpr int kPictureStep = 24;
constexpr std::string_view kNoProfessionTip = "j160";

/// A dismissal from the roster is settled first: the settlement does not say whom it is for.
void choose(HallRoad road) {
  if (!pendingRequests.has<DismissHallHero>()) client.sendMsg(AnswerHallOffer{road});
}

}  // namespace

void NewVahallaDlg::show(Handle<SuccessionHost> succession, std::shared_ptr<HeroData> hero,
                         std::shared_ptr<SpouseInfo> spouse, const HallOffer& offer) {
  BaseDlg::show();
  retiring_ = offer.newVahalla;
  succession_ = std::move(succession);
  hero_ = std::move(hero);
  spouse_ = std::move(spouse);
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui1UI.json");
  popIn(*view_);
  showHero();
  showSummary(offer);

  view_->button("jinru").onClick([this] { enter(); });
  view_->button("likai").onClick([] { choose(HallRoad::Leaves); });
  listen<AnswerHallOfferResult>([this](const AnswerHallOfferResult& reply) { onAnswered(reply); });
  tutorial::start(*this, kPictureStep, {}, {.delay = 0.4});
}

/// What he wears and how he attacks are those of the living hero.
void NewVahallaDlg::showHero() {
  // The looks start from the retiring record, and just the equipment and default weapon are
  // replaced. With no living hero the record's own stay.
  HeroLooks looks = looksOf(*retiring_);
  if (hero_) {
    const HeroLooks worn = looksOf(*hero_);
    looks.equips = worn.equips;
    looks.defaultWeapon = worn.defaultWeapon;
  }
  showHeroStand(*view_, *retiring_, looks);
  // The result is kept because `enter` turns away a hero without a profession. Leaving has no such
  // condition.
  hasProfession_ = ArmUnit::showIn(view_->widget("zhiye_0"), retiring_->heroArm, ArmUnit::Attention::Never);
  view_->widget("wuzhiye").setVisible(!hasProfession_);
  showAttributes(*view_, retiring_->attr8, hero_ ? hero_->GetAttackType() : 0);
}

void NewVahallaDlg::showSummary(const HallOffer& offer) {
  view_->text("dengji").set(retiring_->curLevel);
  // Grades 1 to 3 go to "s1" to "s3"; "s4" and "s5" hold the two values below.
  for (int grade = 1; grade <= kCardGrades; ++grade)
    view_->text(concat("s", grade)).set(offer.skillToNum.get(grade), "张");
  view_->text("s4").set(offer.zhanliAdder, "%");
  view_->text("s5").set(retiring_->zhanli);
}

void NewVahallaDlg::enter() {
  if (!hasProfession_) return toast.tip(kNoProfessionTip);
  choose(HallRoad::Enters);
}

void NewVahallaDlg::onAnswered(const AnswerHallOfferResult& reply) {
  // The answer to a second tap must not take the way to the heir away.
  if (view_->widget("jinruyuanlaohui").visible()) return;

  using enum HallOfferOutcome;
  // A full hall leaves this dialog open, so the player can choose again after making room in the
  // roster.
  if (reply.result == HallFull) {
    const auto openRoster = [this] { curDlg_.open<VahallaListDlg>(Shade::None); };
    curDlg_.open<CommonDlg>(Shade::Dark, kHallFullText, openRoster, Callback{}, Buttons::ConfirmCancel);
  } else if (reply.result == TooFewHeroes) {
    curDlg_.open<CommonDlg>(Shade::Dark, TextId::TooFewHallHeroes, Callback{}, Callback{}, Buttons::Confirm);
  } else if (reply.result == Done && reply.flag == HallRoad::Enters) {
    showEntry();
  } else {
    // A hero who leaves gets here, and so does an unlisted failure, which closes the dialog
    // without a dismissal.
    if (reply.result == Done && succession_) succession_->openDismissal(*retiring_);
    close();
  }
}

void NewVahallaDlg::showEntry() {
  view_->text("yingxiongming").set(retiring_->heroName);
  // The panel is also the mark that entry was granted: `onAnswered` ignores further replies while
  // it is visible.
  view_->widget("jinruyuanlaohui").setVisible(true).onClick([this] {
    if (succession_) succession_->DelayOpenChildDisplay(hero_, spouse_);
    close();
  });
}

}  // namespace app
