/*
 * Folds and unfolds a set of buttons behind an animated toggle. Each change hides the button just
 * pressed, plays the toggle's clip and shows the next controls only when that clip has ended.
 * Since neither button is visible in between, a second change can't be started during the clip.
 * The constructor and the end of each folding meet in showFolded(), which also works out the
 * badge.
 */
#include "app/Main/ButtonGroup.h"

#include "app/Data/BagData.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Media/Visuals.h"

namespace app {

constexpr int kToggleEffect = dbEID::ID_45;
constexpr std::string_view kFolded = "daiji1";

static bool inHoldings() {
  return claims::anyAchievement() || bagdata.bagIsFull == 1 || claims::anyMail();
}

static bool inOffers() {
  return claims::anyGiftOrCard() || claims::firstGift() || claims::signInDay();
}

// clang-format off
constexpr ButtonGroup::Design ButtonGroup::kHoldings{
    "anjian", "shang", "xia", "texiao", "dakai2", "daiji3", "shou2", "tishi5", inHoldings};
constexpr ButtonGroup::Design ButtonGroup::kOffers{
    "anjian1", "shang2", "xia2", "texiao1", "dakai", "daiji2", "shou", "tishi51", inOffers};
// clang-format on

ButtonGroup::ButtonGroup(Layout& view, const Design& design)
    : view_(view),
      design_(design),
      toggle_(addEffect(view.panel(design.toggleHolder), kToggleEffect, {.clip = kFolded})) {
  // Brings the layout into the folded state that the toggle's first clip shows, whatever state it
  // was saved in.
  view_.hide(design_.foldButton).hide(design_.members);
  showFolded();
  view_.widget(design_.unfoldButton).onClick([this] { unfold(); });
  view_.widget(design_.foldButton).onClick([this] { fold(); });
}

void ButtonGroup::unfold() {
  view_.hide(design_.unfoldButton);
  toggle_.playThen(design_.unfolding, design_.unfolded,
                   [this] { view_.show(design_.foldButton).show(design_.members); });
}

void ButtonGroup::fold() {
  view_.hide(design_.foldButton).hide(design_.members);
  toggle_.playThen(design_.folding, kFolded, [this] { showFolded(); });
}

void ButtonGroup::showFolded() {
  view_.show(design_.unfoldButton);
  showBadge(view_.widget(design_.badge), design_.lit(), {.small = true});
}

}  // namespace app
