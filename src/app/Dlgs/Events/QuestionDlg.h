#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

struct AnswerQuestionResult;
struct AnswerRow;
struct ItemInfo;
struct QuestionRow;

enum class AnswerState { None, Sent, Taken };

/// Puts the question of a room, sends the player's answer and tells what came of it.
class QuestionDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Gets the change of hit points that the answer brought, and how far the answer has got.
  using Outcome = std::function<void(std::optional<int> hpChange, AnswerState answer)>;

  /// `onEnd` is called once, as the dialog closes.
  void show(int questionID, Outcome onEnd);

 private:
  void write(int textID);
  void pose(const QuestionRow& question);
  void addAnswer(const Row<AnswerRow>& answer);
  void choose(int place, const Row<AnswerRow>& answer);
  void onCmdAnswerResult(const AnswerQuestionResult& reply);
  void showReaction(const std::vector<int>& resultVals);
  Task showResult(std::vector<int> resultVals);
  void finish();

  int questionID_ = 0;
  Outcome onEnd_;
  Handle<Layout> view_;
  std::vector<Handle<Layout>> answerUnits_;
  Row<AnswerRow> answerConf_;  ///< the answer that was sent
  std::shared_ptr<ItemInfo> dropItem_;
  bool isOped_ = false;  ///< the server has taken the answer
  std::optional<int> hpChange_;
};

}  // namespace app
