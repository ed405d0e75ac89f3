/*
 * Weaves the reported values into an answer's result text. The effect type decides whether a value
 * reads as an item name or a number, and the slot decides its colour and whether its sign is
 * dropped.
 */
#include "app/Dlgs/Events/AnswerOutcome.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Controls/Widgets.h"

namespace app {

namespace {

constexpr std::string_view kNoEffect = "什么也没有影响!";
constexpr std::string_view kGainColor = "#FF00FF00";
constexpr std::string_view kLossColor = "#FFFF0000";

bool isItem(int effect) {
  return effect == 4 || effect == 10;
}

bool isHitPoints(int effect) {
  return effect == 1 || effect == 17;
}

bool isLoss(int slot) {
  return slot == 3 || slot == 4;
}

std::string wordsFor(int value, int effect, int slot) {
  if (const auto item = isItem(effect) ? config.find<ItemRow>(value) : nullptr) return item->name;
  // Widened first, because the absolute value of the smallest int does not fit an int.
  return std::to_string(isLoss(slot) ? std::abs(int64_t(value)) : value);
}

}  // namespace

AnswerOutcome outcomeOf(const AnswerRow& answer, const std::vector<int>& resultVals) {
  const Pieces pieces(answer.jieguo.empty() ? CellText(kNoEffect) : answer.jieguo);
  AnswerOutcome outcome{pieces.nth(1), {}};
  int nextPiece = 2;
  // With plain numbers 5, 0, -3 the text is piece 1, a green 5, piece 2, a red 3, piece 3: a zero
  // uses up no piece.
  for (int slot = 1; slot <= std::ssize(resultVals); ++slot) {
    const int value = resultVals[slot - 1];
    if (value == 0) continue;
    const int effect = answer.effectTypes.nth(slot);
    if (isHitPoints(effect)) outcome.hpChange = value;
    outcome.markup += coloredMarkup(wordsFor(value, effect, slot), isLoss(slot) ? kLossColor : kGainColor);
    outcome.markup += pieces.nth(nextPiece++);
  }
  return outcome;
}

}  // namespace app
