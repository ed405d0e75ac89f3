#pragma once
#include <functional>

#include "platform/base/Math.h"
#include "platform/scene/Node.h"

namespace platform {

/// The one screen of the process: it runs the scene, the clock, touches and keys, frame by frame.
class Stage {
 public:
  /// Makes a scene the running one at once. The old one exits before the new one enters, and
  /// stays valid until the frame ends.
  void replaceScene(NodePtr<Scene> scene);
  template <class T, class... Args>
  T& replaceScene(Args&&... args) {
    auto scene = make<T>(std::forward<Args>(args)...);
    T& it = *scene;
    replaceScene(NodePtr<Scene>(std::move(scene)));
    return it;
  }
  enum class Transition { Fade };
  /// The same over `seconds`: the old scene fades to black, gives way at half the time, and the new one
  /// fades in. Neither takes touches or keys meanwhile. Of two changes the one asked for last wins.
  /// The game changes all its scenes at once.
  void replaceScene(NodePtr<Scene> scene, Transition transition, double seconds);
  /// The running scene. Before the first one it is an empty scene.
  Scene& scene();

  /// What the player sees, in design units. On an upright phone 720 wide and as high as its aspect ratio
  /// gives.
  Vec2 size() const;
  Vec2 center() const { return size() / 2; }
  /// How many pixels of the frame a design unit spans; texts are drawn as sharp as that.
  double pixelScale() const;

  /// One speed for actions, animations, particles and all timers; 1 is normal.
  void setSpeed(double speed);
  double speed() const;

  /// The node that has just been clicked or tapped, while its callback runs; else null.
  Node* tapped() const;

  /// The device's back key, asked from the last node that registered to the first, until one returns true.
  /// Belongs to the node like any listener.
  void onBackKey(Node& owner, std::function<bool()> pressed);
  /// Any key by its name ("Space", "A"), the same way.
  void onKey(Node& owner, std::function<bool(std::string_view key)> pressed);

  /// Ends the program after this frame; the lines after the call still run.
  void quit();

  /// For the engine's own parts: see StageInner.h.
  struct Inner;
  static Inner& inner();
};

extern Stage stage;

}  // namespace platform
