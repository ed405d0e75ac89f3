#pragma once
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/scene/Node.h"

namespace platform {

class SkeletonData;
class SkeletonPose;

/// Keeps the data of skeletal animations; displays share it.
class Skeletons {
 public:
  /// Loads "<stem>_ske.json" with "<stem>_tex.json", once. False if one is missing or broken.
  bool load(std::string_view stem);
  /// The armatures that a loaded pair holds, in the order of the file.
  std::vector<std::string> armatures(std::string_view stem) const;
  void unload(std::string_view stem);
  /// Drops all data; displays that still show it keep it until they go.
  void clear();

  /// The data behind an armature name, or nothing.
  std::shared_ptr<const SkeletonData> find(std::string_view armature) const;
  /// A figure's data with its own file and atlas, read once.
  std::shared_ptr<const SkeletonData> figure(std::string_view file, std::string_view atlas);

 private:
  using Armatures = std::vector<std::shared_ptr<const SkeletonData>>;
  static Armatures read(std::string_view file, std::string_view atlas);

  std::map<std::string, Armatures, std::less<>> files_;  ///< by stem, or by file for figures
  std::map<std::string, std::shared_ptr<const SkeletonData>, std::less<>> byName_;
};

extern Skeletons skeletons;

/// How often an animation plays. `AsMade`: as its file says.
enum class Loop { AsMade, Once, Forever };

/// Something that moves on bones. It has no box: its origin is the skeleton's origin.
///
/// Every play reports the end of each pass, also when the skeleton or the animation is missing: then at
/// the next frame. The game's flow hangs on these reports.
class Skeletal : public Node {
 public:
  ~Skeletal() override;

  /// Starts from the beginning. Without a name, or with "0", the skeleton's default animation.
  void play(std::string_view animation = {}, Loop loop = Loop::AsMade);
  /// Plays one pass, goes over to another animation for good, then calls: how a figure strikes and stands
  /// again. Playing anything else meanwhile takes its place, and the call never comes.
  void playThen(std::string_view animation, std::string_view next, std::function<void()> done = {});
  void stop();  ///< the pose stays
  bool playing() const;
  bool has(std::string_view animation) const;
  void setSpeed(double speed);

  /// Called at the end of each pass. There is one such callback: setting it replaces the old one, and
  /// an empty one listens no more.
  void onPass(std::function<void()> done);

  /// Where a bone is now, in this node's coordinates.
  std::optional<Vec2> bone(std::string_view name) const;

  /// The animation goes on: it is no action that somebody gave the node.
  void stopActions() override;
  void draw(Canvas&) override;

 protected:
  explicit Skeletal(std::shared_ptr<const SkeletonData> data);
  /// As `onPass`, but playing anything else forgets it.
  void onThisPass(std::function<void()> done);

  std::unique_ptr<SkeletonPose> pose_;

 private:
  void tick();
  void advance(double dt);
  void showTime();
  void report();
};

/// An effect built from the name of a loaded armature. An unknown name gives an empty effect, which
/// still reports the end of what it is told to play.
class Effect : public Skeletal {
 public:
  explicit Effect(std::string_view armature);

  /// Plays one pass, removes itself, then calls. Playing anything else meanwhile lets it stay.
  void playOnce(std::string_view animation, std::function<void()> done = {});
};

/// A dressed figure. Its clothes belong to this display alone; the data is shared by all.
class Figure : public Skeletal {
 public:
  explicit Figure(std::shared_ptr<const SkeletonData> data);

  void setSkin(std::string_view skin);
  /// Puts one part ("wuqi", "yifu") of another skin over the base skin; a later one replaces it.
  void dress(std::string_view part, std::string_view skin);
  void undress(std::string_view part);
  /// A new figure that shares the data and wears nothing yet.
  NodePtr<Figure> sibling() const;
};

}  // namespace platform
