/*
 * Runs one question from the sliding in of its answers to the report back to the caller. Question
 * and answers come from config rows; a tap sends the index of the tapped cell, and the reply leads
 * either to the reaction text and then the result, or to the pack dialog. answerConf_ marks that
 * an answer has gone out and isOped_ that a reply has come; both gate the later steps and decide
 * the state that finish() reports. hpChange_ stays empty until the result is opened.
 */
#include "app/Dlgs/Events/QuestionDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Dlgs/Events/AnswerOutcome.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Inventory/ClearPacketDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/RichText.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kMusic = 102;
constexpr int kAnswerSound = 138;
constexpr int kContinueEffect = dbEID::ID_180;
constexpr double kLettersPerSecond = 30;
constexpr double kSlideSeconds = 0.2;
constexpr Vec2 kSlideIn{-710, 0};
constexpr Vec2 kSlideOut{640, 0};
constexpr Vec2 kQuestionTopLeft{0, 209};
constexpr double kQuestionWidth = 363;
constexpr double kResultWidth = 531;
constexpr std::string_view kLetters[] = {"a", "b", "c", "d"};

/// Where the answer at a place, from 0, waits outside the panel.
Vec2 waitingPlace(int place) {
  // Place 0 waits at (720, 225) and place 3 at (720, -39). kSlideIn brings a cell to x = 10, and
  // kSlideOut later takes it on to x = 650.
  return {720, 225 - 88.0 * place};
}

}  // namespace

void QuestionDlg::show(int questionID, Outcome onEnd) {
  questionID_ = questionID;
  onEnd_ = std::move(onEnd);
  BaseDlg::show();
  view_ = addLayout("ui/wengda.json");
  addEffect(view_->button("zhizhen_0"), kContinueEffect);
  if (const auto question = config.find<QuestionRow>(questionID)) pose(*question);
  soundhelper.simplePlaySound(kMusic, true);

  openHelpOn(view_->button("tishi"));
  for (const auto name : {"fanhui", "queren"}) view_->button(name).onClick([this] { finish(); });
  listen<AnswerDrop>([this](const AnswerDrop& push) { dropItem_ = push.dropItem; });
  onAnswer<AnswerQuestion>([this](const auto&, const auto& reply) { onCmdAnswerResult(reply); });
}

void QuestionDlg::write(int textID) {
  Widget& holder = view_->widget("miaoshu1");
  holder.removeChildren();
  auto& label = holder.add<RichText>(TextStyle{.size = 28, .color = {56, 30, 7}}, kQuestionWidth);
  label.setMarkup(config.localize(textID))
      .reveal(kLettersPerSecond)
      .setAnchor({0, 1})
      .setPosition(kQuestionTopLeft);
}

void QuestionDlg::pose(const QuestionRow& question) {
  write(question.netlanguageID);
  // An id without a row adds no cell, so the letters and places of the others stay without gaps.
  for (const Whole id : {question.answerID1, question.answerID2, question.answerID3, question.answerID4})
    if (const auto answer = config.find<AnswerRow>(id)) addAnswer(answer);
}

void QuestionDlg::addAnswer(const Row<AnswerRow>& answer) {
  const int place = int(answerUnits_.size());
  Layout& cell = view_->widget("xuankuang").add<Layout>("ui/creatHero2.json");
  answerUnits_.push_back(cell);
  cell.show(kLetters[place]);
  cell.text("neirong").set(config.localize(answer->netlanguageID));
  cell.button("xuanxiang").onClick([this, place, answer] { choose(place, answer); });
  cell.setName(concat("curAnswer|", place + 1)).setAnchor({0, 0}).setPosition(waitingPlace(place));
  // The cells enter one after another: place 0 starts after 0.2 s and place 3 after 0.8 s.
  cell.run(sequence(delay(kSlideSeconds * (place + 1)), moveBy(kSlideSeconds, kSlideIn)));
}

void QuestionDlg::choose(int place, const Row<AnswerRow>& answer) {
  // answerConf_ is set only once ask() has accepted the request, so a refused one leaves the cells
  // open for another tap, while an accepted one blocks a second answer.
  if (answerConf_ || !ask(AnswerQuestion{questionID_, place})) return;
  answerConf_ = answer;
  view_->show("dianji");
  soundhelper.simplePlayEffect(kAnswerSound);
  answerUnits_[place]->button("xuanxiang").setHighlighted(true);
}

void QuestionDlg::onCmdAnswerResult(const AnswerQuestionResult& reply) {
  // The exchange lets only the first reply through. It comes second in the test, so a reply
  // without a sent answer does not set isOped_.
  if (!answerConf_ || std::exchange(isOped_, true)) return;
  if (reply.isPacketFull != 1) return showReaction(reply.resultVals);
  if (dropItem_)
    openDlg<ClearPacketDlg>(Shade::Dark, std::vector{dropItem_}, whileAlive([this] { finish(); }), Callback{},
                            ClearPacketDlg::Ends::WhenThePackCloses);
}

void QuestionDlg::showReaction(const std::vector<int>& resultVals) {
  for (const auto& cell : answerUnits_) cell->run(sequence(delay(0.1), moveBy(kSlideSeconds, kSlideOut)));
  write(answerConf_->complaints);
  for (const auto name : {"zhizhen_0", "dianji"})
    view_->button(name).setVisible(true).onClick([this, resultVals] { showResult(resultVals); });
}

// The values are taken by copy because the coroutine still reads them after its first wait.
Task QuestionDlg::showResult(std::vector<int> resultVals) {
  // Both buttons start this coroutine, so they go before the first wait; a second tap would add a
  // second result label.
  view_->hide("zhizhen_0");
  view_->hide("dianji");
  co_await perform(view_->widget("daan").setVisible(true), scaleTo(0.3, 1));

  const AnswerOutcome outcome = outcomeOf(*answerConf_, resultVals);
  hpChange_ = outcome.hpChange;
  auto& label =
      view_->widget("222").add<RichText>(TextStyle{.size = 30, .color = {73, 70, 64}}, kResultWidth);
  label.setMarkup(outcome.markup).setAlign(Align::Center).center();
  view_->show("queren");
}

void QuestionDlg::finish() {
  // A sent answer without a reply ends as Sent. After a full pack the state is Taken, but
  // hpChange_ is empty because no result was shown.
  const AnswerState unconfirmed = answerConf_ ? AnswerState::Sent : AnswerState::None;
  onEnd_(hpChange_, isOped_ ? AnswerState::Taken : unconfirmed);
  back();
}

}  // namespace app
