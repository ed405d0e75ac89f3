/*
 * Fills the panel for unlocking and raising. showLevelUp reads the next level's value and costs
 * from a LevelTrack, has showStepCost write and judge them, and passes the verdict to
 * showStepButton. The smaller functions can also be used alone by panels that have no track. Level
 * 0 means still locked.
 */
#include "app/Dlgs/Controls/LevelUpPanel.h"

#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr std::string_view kValueColor = "#FF37732F";

void showCostPanels(Widget& view, const LevelUpLook& look, bool shown) {
  view.widget(look.piecesPanel).setVisible(shown);
  view.widget("jinbi").setVisible(shown);
}

}  // namespace

std::string valueMarkup(std::string_view value) {
  return coloredMarkup(value, kValueColor);
}

std::string LevelTrack::valueAt(int level) const {
  return values.nth(level).text() + (percent ? "%" : "");
}

// Level 0 is raised to 1, so a locked thing shows the value of its first level.
std::string LevelTrack::effectAt(int level) const {
  return concat(sentence.nth(1), valueMarkup(valueAt(std::max(level, 1))), sentence.nth(2));
}

bool showLevelUp(Widget& view, const LevelTrack& track, int level, int64_t piecesHeld,
                 const LevelUpLook& look) {
  const bool unlocked = level > 0;
  const bool atTop = level >= track.top;
  view.text("dengji").set(level, "/", track.top);
  view.widget("xiayiji").setVisible(unlocked && !atTop);

  // Stays false at the top level, which leaves the raise button grey.
  bool affordable = false;
  if (atTop) {
    hideStepCost(view, look);
  } else {
    // At level 3 the costs come from entry 4; at level 0, from entry 1, the price of unlocking.
    const int next = level + 1;
    view.text("xiayiji_2").set(track.valueAt(next));
    affordable = showStepCost(view, {piecesHeld, track.pieces.nth(next), track.gold.nth(next)}, look);
  }
  showStepButton(view, unlocked, affordable, look);
  return affordable;
}

bool showStepCost(Widget& view, const StepCost& cost, const LevelUpLook& look) {
  showCostPanels(view, look, true);
  // Both calls run before the results are joined; inside one && a lack of pieces would skip the
  // gold text.
  const bool hasPieces = showCost(view.text("suipianTxt"), cost.piecesHeld, cost.pieces);
  const bool hasGold = showGoldCost(view.text(look.goldText), cost.gold);
  return hasPieces && hasGold;
}

void hideStepCost(Widget& view, const LevelUpLook& look) {
  showCostPanels(view, look, false);
}

void showStepButton(Widget& view, bool unlocked, bool affordable, const LevelUpLook& look) {
  // Runs for both buttons, so the one being hidden also loses its glow.
  const auto showButton = [&](std::string_view name, bool shown) {
    Button& button = view.button(name);
    button.setUsable(affordable).setVisible(shown);
    showGlow(button, look.glows && shown && affordable);
  };
  showButton("jiesuo", !unlocked);
  showButton(look.raiseButton, unlocked);
}

}  // namespace app
