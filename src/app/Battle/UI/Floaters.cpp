/*
 * Shows short-lived numbers, labels and a tip bubble over the adventure screen. Changes of the
 * hero's values go through riseNumber to a point in his box, labels for the board to the place of
 * their cell. The tasks kept in elementName_ and dropNames_ tell which labels are still up, so
 * that new ones are dropped or moved higher; paopaoUI_ keeps the bubble, so that a new tip can
 * replace it.
 */
#include "app/Battle/UI/Floaters.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PopupLooks.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Language2.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Vec2 kNumberPlace{20.5, 0};  ///< in the hero's box, as is the next
constexpr Vec2 kTipPlace{50, 100};
constexpr int kTipOrder = 1000;
constexpr int kShieldGlintEffect = dbEID::ID_3603;
constexpr Vec2 kShieldGlintPlace{70, 7};  ///< on the shield's bar
constexpr int kShieldGlintOrder = 20;
constexpr Vec2 kAboveElement{0, 60};
constexpr double kDropNameHeight = 32;

}  // namespace

Floaters::Floaters(RunParts& run) : RunPart(run, "floaters") {}

// Goes through screen coordinates, because the point is given inside the box while the popups are
// placed in the space of the adventure screen.
Vec2 Floaters::atHeroBox(Vec2 inside) const {
  return run_.ui->fromScreen(run_.ui->centre().widget("StartBox").toScreen(inside));
}

void Floaters::hpNumShow(int changeVal, eHP_When_Update when) {
  if (changeVal > 0) {
    riseNumber("jia", changeVal);
    run_.heroPopups->showHealing();
  } else if (changeVal < 0) {
    // The moment selects the look of a loss, and only Flush also makes the hero flinch here; for
    // other moments the number stands alone.
    riseNumber(when == eHP_When_Update::Hp_Update_Buff_DuBao ? "du" : "wuligongji", changeVal);
    if (when == eHP_When_Update::HP_Update_Buff_Flush) run_.heroActor->playTheAction(ArmatureType::injury);
  }
}

void Floaters::armorNumShow(int changeVal) {
  if (changeVal == 0) return;
  riseNumber(changeVal < 0 ? "hudun2" : "hudun1", changeVal);
  if (changeVal > 0)
    playEffect(run_.ui->centre().widget("huduntiao"), kShieldGlintEffect,
               {.at = kShieldGlintPlace, .order = kShieldGlintOrder});
}

void Floaters::riseNumber(std::string_view strip, int changeVal) {
  popUp(*run_.ui, makeChangeNumber(strip, changeVal), atHeroBox(kNumberPlace), kNumberPop);
}

void Floaters::ShowLableByPos(int grid, std::string_view attribute, int amount) {
  popUp(*run_.ui, makeGainLabel(concat(attribute, amount < 0 ? "" : "+", amount)), getUIPosByGrid(grid),
        kGainPop);
}

void Floaters::showSimpleTip(std::string_view text) {
  // Also runs when no bubble stands, since the handle starts out empty and a bubble removes itself
  // at the end of its sequence.
  paopaoUI_.remove();
  Layout& bubble = run_.ui->adopt(make<Layout>("ui/tishipaopaoUI.json"), kTipOrder);
  bubble.text("txt").set(text);
  // The small starting scale lets the bubble grow in 0.2 s; it then stays for 1 s and fades for
  // 0.4 s, 1.6 s in all.
  bubble.setAnchor({0.5, 0}).setPosition(atHeroBox(kTipPlace)).setScale(0.1).setName("tipBubble");
  bubble.run(sequence(scaleTo(0.2, 1), delay(1), pale(0.4), removeSelf()));
  paopaoUI_ = bubble;
}

void Floaters::tip(std::string_view key) {
  showSimpleTip(language2::localize(key));
}

std::string Floaters::shownTip() const {
  return paopaoUI_ ? paopaoUI_->text("txt").get() : std::string();
}

void Floaters::ShowElementName(std::string_view name, Vec2 pos) {
  if (!elementName_.active()) elementName_ = showDropName(name, pos + kAboveElement, kAmountColor);
}

Task Floaters::showDropName(std::string_view name, Vec2 pos, Color color) {
  if (name.empty()) return {};
  // Finished labels go first, which frees their places. The new one then climbs in steps of 32
  // until no label has exactly its point: three names for a height of 200 stand at 200, 232 and
  // 264.
  std::erase_if(dropNames_, [](const auto& shown) { return !shown.second.active(); });
  while (std::ranges::count(dropNames_, pos, &std::pair<Vec2, Task>::first) > 0) pos.y += kDropNameHeight;
  // Stores the raised point, not the requested one, as that is what the next label must avoid.
  return dropNames_.emplace_back(pos, driftUp(*run_.ui, name, pos, color)).second;
}

}  // namespace app
