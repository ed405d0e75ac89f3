#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "app/app.h"
#include "platform/scene/Node.h"

// The tutorial: numbered steps, each shown once to an account. A screen says when a step is due and what it
// points at; its box, captions, finger and the moment at which it counts as done stand in TutorialSteps.cpp.
//
//   tutorial::start(*this, 27, {}, {.delay = 0.2});
//   tutorial::start(*this, 38, {{fill, [this] { fillMaterials(); }}, {enhance, [this] { enhance(); }}});
//
// One step runs at a time and the others wait in one queue. A step ends with its host, done or not.

namespace app::tutorial {

/// What one spotlight of a step points at, and what the tap on it does.
struct Target {
  Target(Node& widget, std::function<void()> tap);
  /// For a widget that is built later or may be rebuilt. Without one the step ends.
  Target(std::function<Node*()> find, std::function<void()> tap);
  /// A fixed part of the screen, such as a cell of the board.
  Target(Rect onScreen, std::function<void()> tap);

  std::function<std::optional<Rect>()> where;
  std::function<void()> tap;
  Handle<Node> mask;  ///< visible while it stands: darkens what lies above the host
};

struct Options {
  double delay = 0;
  int firstStage = 1;  ///< the spotlight that the first target belongs to
};

bool isDone(int step);
/// Marks a step as done, here and on the server.
void finish(int step);

/// Queues a step unless it is done or queued: its box, then a spotlight on each target in turn. The
/// spotlights lie in the host, which must not be scaled.
void start(Node& host, int step, std::vector<Target> targets = {}, Options options = {});
/// Goes on with a step that another screen began: no box, and before all steps that wait.
void resume(Node& host, int step, std::vector<Target> targets, Options options);
/// Whether a step runs or waits in this scene.
bool isPlaying();
/// The last spotlight of a step that the player has tapped in this scene; 0 for none.
int tappedStage(int step);
/// Ends the steps of a host, running or waiting, without marking them.
void cancel(Node& host);

}  // namespace app::tutorial
