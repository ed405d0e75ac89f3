#include "app/Loading/Loading.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/QuitGame.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Connection.h"
#include "app/Network/messages/Login.h"
#include "platform/base/Random.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFirstFrames = 0.02;  ///< the screen is seen before the work begins

void preloadMazeMusic() {
  soundhelper.preload("sounds/maze_bgm1.mp3");
  soundhelper.preload("sounds/maze_bgm2.mp3");
}

}  // namespace

Loading::Loading(SceneKind scene, std::function<void(int)> report, bool firstEntry)
    : scene_(scene),
      report_(std::move(report)),
      view_(add<Layout>("ui/zhuanchangloading.json")),
      bar_(view_) {
  soundhelper.stopAll();
  quitOnBackKey(*this);
  view_.center();
  if (firstEntry) {
    unheard_ = client.holdBack([](int id) { return !command.hears(id); });
    listen<ConnectionLost>([this](const ConnectionLost&) { fail(EntryFailure::ConnectionLost); });
    bar_.setCount(0);
    bar_.show(0);
    report_(0);
    after(kFirstFrames, [this] { enterGame(); });
    return;
  }
  showHints();
  if (scene_ == SceneKind::Battle) preloadMazeMusic();
  preloadEffects(true);
}

void Loading::enterGame() {
  if (failed_) return;
  onProgress();
  replies_.emplace([this] {
    onProgress();
    checkFinish();
  });
  client.sendMsg(EnterGame{});
  config.startParse([this](Config::Load result, const std::string&) {
    result == Config::Load::Complete ? onFirstSheets() : fail(EntryFailure::BrokenData);
  });
}

void Loading::onFirstSheets() {
  // Rasterising a hint takes a few milliseconds, and this frame is long already.
  after(0, [this] { showHints(); });
  soundhelper.preload("sounds/main_bgm.mp3");
  bar_.setCount(replies_->count() + Config::maxIndex + dbEDate.initMin(scene_));
  sheets_ = config.startParseConfig(
      [this](int steps) {
        onProgress();
        bar_.advance(steps);
      },
      [this](Config::Load result, const std::string&) {
        if (result == Config::Load::Complete) onAllSheets();
        if (result == Config::Load::Failed) fail(EntryFailure::BrokenData);
      });
}

void Loading::onAllSheets() {
  canLoadUserdata_ = true;
  checkFinish();
}

void Loading::checkFinish() {
  if (!canLoadUserdata_ || failed_) return;
  if (int applied = replies_->apply()) bar_.advance(applied);
  if (replies_->complete()) parseFinished();
}

void Loading::parseFinished() {
  client.isEnterGameScence = true;
  showHint();
  if (scene_ == SceneKind::Battle) preloadMazeMusic();
  preloadEffects(false);
  client.sendMsg(FinishLoading{});
  // The tables are filled: deliver the pushes that change them.
  replies_->end();
}

void Loading::preloadEffects(bool countsSteps) {
  // Their pictures are large; they are read while the bar moves.
  playerdata.preCreateSpouses();
  PreloadReport report;
  if (countsSteps) report.count = whileAlive([this](int steps) { bar_.setCount(steps); });
  report.step = whileAlive([this] {
    onProgress();
    bar_.advance();
  });
  report.done = whileAlive([this] { complete(); });
  dbEDate.init(scene_, std::move(report));
}

void Loading::complete() {
  if (failed_) return;
  timeout_.stop();
  bar_.show(100);
  Subscription unheard = std::move(unheard_);
  report_(1);
  unheard.end();  // the scene's screen stands
}

/// The player may leave before the scene's screen stands, when the host changes the account or the connection
/// is lost. The sheets come from a timer of the whole process, and what is still held back belongs to an
/// account that nobody plays any more.
void Loading::onCleanup() {
  sheets_.end();
  if (unheard_) client.close();
  if (replies_) replies_->end();
  unheard_.end();
}

void Loading::onProgress() {
  timeout_.stop();
  timeout_ = after(kEntryTimeout, [this] { fail(EntryFailure::NoAnswer); });
}

void Loading::fail(EntryFailure why) {
  // From `parseFinished` on a loss has its own notice.
  if (failed_ || client.isEnterGameScence) return;
  failed_ = true;
  timeout_.stop();
  sheets_.end();
  client.close();
  showEntryFailure(why);
}

void Loading::showHints() {
  view_.onClick([this] { showHint(); });
  showHint();
}

void Loading::showHint() {
  const auto tips = getAllTipsID(config);
  if (!tips.empty()) view_.text("tishi1").set(config.localize(pick(tips)));
}

}  // namespace app
