#pragma once
#include <optional>
#include <string>
#include <vector>

namespace app {

struct AnswerRow;

/// What an answer to a question has brought.
struct AnswerOutcome {
  std::string markup;  ///< the result line: gains in green, losses in red
  std::optional<int> hpChange;
};

/// Puts the values that the server reports, one for each effect of the answer, into the answer's template.
AnswerOutcome outcomeOf(const AnswerRow& answer, const std::vector<int>& resultVals);

}  // namespace app
