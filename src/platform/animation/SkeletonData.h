#pragma once
#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Math.h"
#include "platform/render/Canvas.h"
#include "platform/render/Transform.h"

namespace platform {

class Json;

/// A picture with the names of its parts; docs/animations.md describes the file.
struct Atlas {
  struct Part {
    std::string name;
    Rect pixels;
  };
  std::shared_ptr<Texture> texture;
  std::vector<Part> parts;

  const Rect* find(std::string_view part) const;
};

/// The placement of a bone or a picture relative to its parent bone.
struct Placement {
  Vec2 at;
  double turn = 0;  ///< degrees, clockwise
  Vec2 scale{1, 1};

  Transform transform() const { return Transform::placing(at, turn, scale); }
};

struct Bone {
  std::string name;
  int parent = -1;  ///< comes before the bone
  Placement rest;
};

/// A picture as a slot shows it: its corners from the upper left clockwise, in the
/// coordinates of the slot's bone.
struct Attachment {
  std::array<Vec2, 4> places;
  std::array<Vec2, 4> pixels;
};

struct Slot {
  std::string name;
  std::string part;  ///< the name by which it is dressed; several slots may share one
  int bone = 0;
  Color color;
  bool additive = false;
};

/// What slots show in one set of clothes, by slot and look.
struct Skin {
  std::string name;
  std::vector<int> attachments;  ///< [slot * looks + look], -1 for none
};

enum class Curve : uint8_t { Straight, Soft, In, Out, Jump };

/// A value that a bone or a slot has at a time.
struct Key {
  double time = 0;
  std::array<double, 3> value{};
  Curve curve = Curve::Straight;  ///< the easing towards this key
};

/// One animated property of a bone or a slot.
struct Track {
  enum Kind { Move, Turn, Scale, Tint, Opacity, Look };
  Kind kind = Move;
  int target = 0;  ///< a bone for the first three kinds, a slot for the others
  std::vector<Key> keys;

  std::array<double, 3> at(double time) const;
};

struct Animation {
  std::string name;
  double seconds = 0;
  int plays = 0;  ///< 0: until it is stopped
  std::vector<Track> tracks;
};

/// An armature as its file describes it. Shared and read-only.
class SkeletonData {
 public:
  /// Nothing if the description is invalid; the reason is printed.
  static std::shared_ptr<const SkeletonData> read(std::string_view name, const Json& json,
                                                  std::shared_ptr<const Atlas> atlas);

  /// An empty name or "0" asks for the default animation.
  const Animation* animation(std::string_view name) const;
  const Skin* skin(std::string_view name) const;
  int bone(std::string_view name) const;

  std::string name;
  std::shared_ptr<const Atlas> atlas;
  std::vector<Bone> bones;
  std::vector<Slot> slots;
  std::vector<std::string> looks{""};  ///< the first is what a slot shows by itself
  std::vector<Attachment> attachments;
  std::vector<Skin> skins;  ///< the first, without a name, is what is seen without clothes
  std::vector<Animation> animations;
  std::string defaultAnimation;
};

/// Reads an atlas with its picture; nothing if the file is missing or broken.
std::shared_ptr<const Atlas> readAtlas(std::string_view file);

}  // namespace platform
