#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "app/Common/Config/Cells.h"
#include "platform/widgets/Widget.h"

// The panel of whatever is unlocked and raised with pieces and gold: bloodlines and formations whole,
// professions and guardians its costs and its button.

namespace app {

/// The widgets in which the layouts differ. All have "jiesuo", "suipianTxt" and "jinbi".
struct LevelUpLook {
  std::string_view piecesPanel = "suipian";
  std::string_view goldText = "jinbiTxt";
  std::string_view raiseButton = "shengji";
  bool glows = false;  ///< the button, while the step can be paid
};

/// What a step costs, and the pieces that the player has for it.
struct StepCost {
  int64_t piecesHeld = 0;
  int64_t pieces = 0;
  int64_t gold = 0;
};

/// A value in green, for a sentence in markup.
std::string valueMarkup(std::string_view value);

/// The levels of a thing, as the row of a bloodline or a formation gives them.
struct LevelTrack {
  template <class SheetRow>
  explicit LevelTrack(const SheetRow& row)
      : sentence(row.name2),
        values(row.links),
        pieces(row.cailiaos),
        gold(row.jinbis),
        top(row.levelmax),
        percent(row.shifou == 1) {}

  std::string valueAt(int level) const;
  /// What it does at a level, as markup; before it is unlocked, what the first level will do.
  std::string effectAt(int level) const;

  Pieces sentence;  ///< the words before and after the value
  Numbers values;
  Wholes pieces;
  Wholes gold;
  int top;
  bool percent;
};

/// Fills "dengji", the next value ("xiayiji", "xiayiji_2"), the costs and the button. Answers whether the
/// next step can be paid.
bool showLevelUp(Widget& view, const LevelTrack& track, int level, int64_t piecesHeld,
                 const LevelUpLook& look = {});

/// Shows the pieces and the gold of a step, and answers whether both suffice.
bool showStepCost(Widget& view, const StepCost& cost, const LevelUpLook& look = {});
/// There is no further step.
void hideStepCost(Widget& view, const LevelUpLook& look = {});
/// Shows the button that unlocks or the one that raises, grey unless the step can be paid.
void showStepButton(Widget& view, bool unlocked, bool affordable, const LevelUpLook& look = {});

}  // namespace app
