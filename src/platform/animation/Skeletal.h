#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "platform/scene/Node.h"

namespace platform {

class SkeletonData;
class SkeletonPose;
struct Animation;

/// How often an animation plays. `AsMade`: as its file says.
enum class Loop { AsMade, Once, Forever };

/// A skeletal animation. It has no box: its origin is the skeleton's origin.
///
/// Every play reports the end of each pass, also when the skeleton or the animation is missing: then at
/// the next frame. The game's sequences depend on these reports.
class Skeletal : public Node {
 public:
  ~Skeletal() override;

  /// Starts from the beginning. Without a name, or with "0", the skeleton's default animation.
  void play(std::string_view animation = {}, Loop loop = Loop::AsMade);
  /// Plays one pass, switches to another animation, then calls back: a figure strikes and stands again.
  /// Playing anything else meanwhile cancels the switch and the callback.
  void playThen(std::string_view animation, std::string_view next, std::function<void()> done = {});
  void stop();  ///< the pose stays
  bool playing() const;
  bool willEnd() const;  ///< it plays, and not in a loop
  bool has(std::string_view animation) const;
  void setSpeed(double speed);

  /// Called at the end of each pass. There is one such callback: setting it replaces the old one, and
  /// an empty one removes it.
  void onPass(std::function<void()> done);

  /// Where a bone is now, in this node's coordinates.
  std::optional<Vec2> bone(std::string_view name) const;

  /// Does not stop the animation.
  void stopActions() override;
  void draw(Canvas&) override;

 protected:
  explicit Skeletal(std::shared_ptr<const SkeletonData> data);
  /// As `onPass`, but playing anything else removes the callback.
  void onThisPass(std::function<void()> done);

  std::unique_ptr<SkeletonPose> pose_;

 private:
  void tick();
  void advance(double dt);
  void showTime();
  void report();

  Running ticking_;
  const Animation* animation_ = nullptr;  ///< nothing: the end of a missing one is reported at the next frame
  double time_ = 0;
  double speed_ = 1;
  int passesLeft_ = 0;  ///< 0: until it is stopped
  unsigned plays_ = 0;  ///< counted, to notice that a callback started another one

  std::function<void()> onPass_;
  unsigned listeners_ = 0;      ///< counted, to notice that a callback replaced itself
  bool listensToPlay_ = false;  ///< the callback is removed when another animation starts
};

}  // namespace platform
