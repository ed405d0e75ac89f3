/*
 * Turns the requests of screens into StepPlayers and plays them one at a time. start() and
 * resume() pass through request() into the scene's Queue, which adds each player to its host and
 * keeps only a handle, so a player that goes with its host is passed over. Done flags live in the
 * player data, but the last tapped stages lie in the queue and go with it.
 */
#include "app/Dlgs/Guide/Tutorial.h"

#include <algorithm>
#include <deque>
#include <map>

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepPlayer.h"
#include "app/Network/Client.h"
#include "platform/scene/Stage.h"

namespace app::tutorial {

namespace {

/// Plays the steps of a scene one after the other. It lies in the scene, so it ends with all their hosts.
class Queue : public Node {
 public:
  static Queue& ofScene() {
    static Handle<Queue> queue;
    // The static handle outlives a scene. A queue that is gone or no longer running is replaced,
    // and the new one starts with no taps noted.
    if (!queue || !queue->isRunning()) queue = stage.scene().add<Queue>();
    return *queue;
  }

  void enqueue(Node& host, StepRequest request) {
    const auto same = [&](const Handle<StepPlayer>& player) { return player && player->plays(request); };
    // A delayed request may find its step finished or queued by now, so the check in request() is
    // not enough.
    if (isDone(request.step) || same(current_) || std::ranges::any_of(waiting_, same)) return;
    // A resumed step goes to the front, also before one that was resumed earlier and still waits.
    const auto place = request.resumes ? waiting_.begin() : waiting_.end();
    const auto noteTap = [this, step = request.step](int stage) { tapped[step] = stage; };
    waiting_.insert(place, host.add<StepPlayer>(std::move(request), whileAlive(noteTap)));
    // A running loop reaches the new player by itself; a second one would play two steps at once.
    if (!playing_) playAll();
  }

  bool isPlaying() const { return playing_; }

  std::map<int, int> tapped;  ///< by step

 private:
  Task playAll() {
    playing_ = true;
    while (!waiting_.empty()) {
      current_ = waiting_.front();
      waiting_.pop_front();
      if (current_) co_await current_->play();
      current_.remove();
    }
    playing_ = false;
  }

  std::deque<Handle<StepPlayer>> waiting_;
  Handle<StepPlayer> current_;
  bool playing_ = false;
};

void request(Node& host, StepRequest step, double delay) {
  if (isDone(step.step)) return;
  // A host that is not running yet takes the timer even without a delay.
  if (delay <= 0 && host.isRunning()) return Queue::ofScene().enqueue(host, std::move(step));
  host.after(delay, [&host, step = std::move(step)] { Queue::ofScene().enqueue(host, step); });
}

std::function<std::optional<Rect>()> boxOf(std::function<Node*()> find) {
  return [find = std::move(find)]() -> std::optional<Rect> {
    const Node* widget = find();
    if (!widget) return {};
    return widget->screenBox();
  };
}

}  // namespace

// Keeps a handle, not the reference, so that a widget that has gone gives no box and the spotlight
// ends.
Target::Target(Node& widget, std::function<void()> tap)
    : Target([widget = Handle<Node>(widget)] { return widget.get(); }, std::move(tap)) {}

Target::Target(std::function<Node*()> find, std::function<void()> tap)
    : where(boxOf(std::move(find))), tap(std::move(tap)) {}

Target::Target(Rect onScreen, std::function<void()> tap)
    : where([onScreen] { return onScreen; }), tap(std::move(tap)) {}

bool isDone(int step) {
  return playerdata.getYindaoFlag(step) != 0;
}

void finish(int step) {
  // The flag is set here without waiting for the server, so isDone() holds at once and the step is
  // not queued again.
  playerdata.setYindaoFlag(step, 1);
  client.sendMsg(FinishTutorialStep{.step = step});
}

void start(Node& host, int step, std::vector<Target> targets, Options options) {
  request(host, {step, options.firstStage, std::move(targets), false}, options.delay);
}

void resume(Node& host, int step, std::vector<Target> targets, Options options) {
  request(host, {step, options.firstStage, std::move(targets), true}, options.delay);
}

bool isPlaying() {
  return Queue::ofScene().isPlaying();
}

int tappedStage(int step) {
  // Looking up a step that was not tapped inserts a 0, which is the answer for none.
  return Queue::ofScene().tapped[step];
}

// The queue need not be told: it skips handles whose players are gone.
void cancel(Node& host) {
  for (Node* child : host.children())
    if (dynamic_cast<StepPlayer*>(child)) child->remove();
}

}  // namespace app::tutorial
