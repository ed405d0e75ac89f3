/*
 * Turns JSON into the data that skeletons are drawn and animated from. readAtlas() loads a texture
 * with its named rectangles; SkeletonData::read() lets a Reader fill in bones, slots, skins and
 * animations, in that order, because later sections refer to earlier ones by name. A name that
 * can't be resolved throws, and read() then returns null instead of half an armature. Afterwards
 * Track::at() gives a track's value for a moment.
 */
#include "platform/animation/SkeletonData.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "platform/base/Concat.h"
#include "platform/base/Log.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"

namespace platform {

namespace {

template <class List>
int indexOf(const List& list, std::string_view name) {
  // The first of several equal names wins.
  const auto it = std::ranges::find(list, name, &List::value_type::name);
  return it == list.end() ? -1 : int(it - list.begin());
}

Vec2 readPair(const Json& json, Vec2 fallback) {
  // One number serves for both axes: a "scale" of 2 gives (2, 2).
  if (json.isNumber()) return {json.number(), json.number()};
  return json.isList() ? Vec2{json[0].number(), json[1].number()} : fallback;
}

Placement readPlacement(const Json& json) {
  return {readPair(json["at"], {}), json["turn"].number(), readPair(json["scale"], {1, 1})};
}

constexpr struct {
  std::string_view word;
  Curve curve;
} kCurves[] = {{"soft", Curve::Soft}, {"in", Curve::In}, {"out", Curve::Out}, {"jump", Curve::Jump}};

// Maps the share of time passed between two keys to the share of the change. At 0.25, Straight
// gives 0.25, Soft about 0.16, In 0.0625 and Out 0.4375.
double bend(Curve curve, double t) {
  switch (curve) {
    case Curve::Straight:
      return t;
    case Curve::Soft:
      return t * t * (3 - 2 * t);
    case Curve::In:
      return t * t;
    case Curve::Out:
      return t * (2 - t);
    case Curve::Jump:
      // Holds the earlier key's value until the next key's time is reached.
      return 0;
  }
  return t;
}

constexpr struct {
  std::string_view word;
  Track::Kind kind;
  bool ofBone;
} kTracks[] = {
    {"move", Track::Move, true},   {"turn", Track::Turn, true},        {"scale", Track::Scale, true},
    {"color", Track::Tint, false}, {"opacity", Track::Opacity, false}, {"look", Track::Look, false},
};

/// Turns the description of one armature into its data. What can't be understood ends the reading.
class Reader {
 public:
  explicit Reader(SkeletonData& data) : data_(data) {}

  void read(const Json& json) {
    readBones(json["bones"]);
    readSlots(json["slots"]);
    // The unnamed base skin must be number 0, where showOwnPicture() looks, and must follow the
    // slots, whose count sets the size of its table.
    addSkin("", json["pictures"]);
    for (size_t slot = 0; slot < data_.slots.size(); ++slot) showOwnPicture(slot);
    for (const auto& [name, skin] : json["skins"]) addSkin(name, skin);
    for (const auto& [name, animation] : json["animations"]) readAnimation(name, animation);
    data_.defaultAnimation = json["default"].text(data_.animations.empty() ? "" : data_.animations[0].name);
  }

 private:
  // Passes a found index through, so that lookups can be checked in place; a negative one ends the
  // reading.
  static int known(int index, std::string_view kind, std::string_view name) {
    if (index < 0) throw std::runtime_error(concat("no ", kind, " \"", name, "\""));
    return index;
  }

  void readBones(const Json& bones) {
    for (const auto& [key, bone] : bones) {
      const std::string_view parent = bone["parent"].view();
      // Only bones read so far are found, so a parent must come before its children in the file
      // and has the smaller index.
      const int above = parent.empty() ? -1 : known(data_.bone(parent), "bone", parent);
      data_.bones.push_back({bone["name"].text(), above, readPlacement(bone)});
    }
    // Slots that name no bone hang on bone 0, so there has to be one.
    if (data_.bones.empty()) data_.bones.emplace_back();
  }

  void readSlots(const Json& slots) {
    for (const auto& [key, slot] : slots) {
      const std::string name = slot["name"].text();
      const std::string_view bone = slot["bone"].view();
      Color color = parseColor(slot["color"].view());
      color.a = uint8_t(std::clamp(slot["opacity"].number(255), 0.0, 255.0));
      data_.slots.push_back({name, slot["part"].text(name),
                             bone.empty() ? 0 : known(data_.bone(bone), "bone", bone), color,
                             slot["additive"].flag()});
    }
  }

  int look(std::string_view name) {
    const auto it = std::ranges::find(data_.looks, name);
    if (it != data_.looks.end()) return int(it - data_.looks.begin());
    // Each skin's table has a cell for every slot and look. All are widened before the new look is
    // added, because widen() counts with the old number of looks.
    for (Skin& skin : data_.skins) widen(skin);
    data_.looks.emplace_back(name);
    return int(data_.looks.size()) - 1;
  }

  /// Makes room for one more look of every slot.
  void widen(Skin& skin) const {
    std::vector<int> wider;
    for (size_t i = 0; i < skin.attachments.size(); ++i) {
      wider.push_back(skin.attachments[i]);
      // An empty cell follows each slot's last look: for two slots with two looks, [4, 5, 6, 7]
      // becomes [4, 5, -1, 6, 7, -1].
      if (i % data_.looks.size() == data_.looks.size() - 1) wider.push_back(-1);
    }
    skin.attachments = std::move(wider);
  }

  /// A skin maps "slot" or "slot/look" to a picture's name, or to an object that places it as well.
  void addSkin(std::string_view name, const Json& pictures) {
    const size_t skin = data_.skins.size();
    data_.skins.push_back({std::string(name), std::vector<int>(data_.slots.size() * data_.looks.size(), -1)});
    for (const auto& [key, picture] : pictures) {
      const size_t slash = key.find('/');
      const std::string_view slotName = key.substr(0, slash);
      const int slot = known(indexOf(data_.slots, slotName), "slot", slotName);
      // A key without a slash means look 0. look() may widen this skin's table too, so put() works
      // out the cell only afterwards.
      const int which = slash == key.npos ? 0 : look(key.substr(slash + 1));
      const std::string_view part = picture.isText() ? picture.view() : picture["picture"].view();
      const Rect* pixels = data_.atlas->find(part);
      // Throws for a missing picture, before the pointer is used below.
      known(pixels ? 0 : -1, "picture", part);
      put(skin, slot, which, *pixels, readPlacement(picture));
    }
  }

  /// A slot that no skin dresses shows the picture of its own name, if there is one.
  void showOwnPicture(size_t slot) {
    // Asks only for look 0 of the base skin; the named skins are read later.
    if (data_.skins[0].attachments[slot * data_.looks.size()] >= 0) return;
    if (const Rect* pixels = data_.atlas->find(data_.slots[slot].name)) put(0, slot, 0, *pixels, {});
  }

  void put(size_t skin, size_t slot, int look, Rect pixels, const Placement& placement) {
    // The picture is centred on the slot's origin before it is placed. One of 20 by 10 with no
    // offset, turn or scaling gets the corners (-10, 5), (10, 5), (10, -5) and (-10, -5), and the
    // atlas corners follow in the same order.
    const Transform place = placement.transform();
    const Vec2 half = pixels.size / 2;
    const Vec2 from = pixels.origin, to = pixels.origin + pixels.size;
    // Taken before the push, the size is the new attachment's index.
    data_.skins[skin].attachments[slot * data_.looks.size() + look] = int(data_.attachments.size());
    data_.attachments.push_back(
        {{place({-half.x, half.y}), place(half), place({half.x, -half.y}), place(-half)},
         {from, Vec2{to.x, from.y}, to, Vec2{from.x, to.y}}});
  }

  void readAnimation(std::string_view name, const Json& json) {
    // A negative "plays" becomes 0, which Skeletal plays until it is stopped.
    Animation animation{std::string(name), json["seconds"].number(), std::max(json["plays"].whole(), 0), {}};
    for (const auto& [bone, tracks] : json["bones"])
      readTracks(animation, tracks, true, known(data_.bone(bone), "bone", bone));
    for (const auto& [slot, tracks] : json["slots"])
      readTracks(animation, tracks, false, known(indexOf(data_.slots, slot), "slot", slot));
    // The game may wait for its end, and a frame plays all of its passes that are due.
    constexpr double kShortest = 0.001, kLongest = 600;
    // Checked after the tracks, since a key later than "seconds" lengthens the animation.
    if (animation.seconds > kLongest)
      throw std::runtime_error(concat("the animation \"", name, "\" takes ", animation.seconds, " seconds"));
    // Length 0 ends after one pass. At 0.0001 seconds, a frame of 0.016 would otherwise run
    // through 160 passes.
    if (animation.seconds < kShortest) animation.seconds = 0;
    data_.animations.push_back(std::move(animation));
  }

  void readTracks(Animation& animation, const Json& json, bool ofBone, int target) {
    for (const auto& [word, keys] : json) {
      const auto* row = std::ranges::find(kTracks, word, [](const auto& row) { return row.word; });
      // A bone's word under a slot, or the reverse, is as unknown as a misspelt one. The call
      // always throws here, so `row` is valid below.
      if (row == std::end(kTracks) || row->ofBone != ofBone) known(-1, "track", word);
      Track track{row->kind, target, {}};
      for (const auto& [none, key] : keys) track.keys.push_back(readKey(row->kind, key));
      // Track::at() reads the first key without asking whether there is one.
      if (track.keys.empty()) continue;
      // Track::at() searches by time. Keys of equal time keep the file's order, so a value can
      // change at once.
      std::ranges::stable_sort(track.keys, {}, &Key::time);
      if (animation.seconds < track.keys.back().time) animation.seconds = track.keys.back().time;
      animation.tracks.push_back(std::move(track));
    }
  }

  /// [time, value ..., curve]; the curve may be missing.
  Key readKey(Track::Kind kind, const Json& json) {
    Key key{json[0].number()};
    const Json value = json[1];
    size_t next = 2;
    switch (kind) {
      case Track::Tint: {
        const Color color = parseColor(value.view());
        key.value = {double(color.r), double(color.g), double(color.b)};
        break;
      }
      case Track::Look:
        // A look that no skin has named yet is added with empty cells. Anything but text gives -1,
        // the number of no look.
        key.value[0] = value.isText() ? look(value.view()) : -1;
        break;
      case Track::Scale:
      case Track::Move:
        // [0.5, 10, 20, "soft"] gives (10, 20) with the curve at index 3; [0.5, 2, "soft"] gives
        // (2, 2) with the curve at index 2.
        key.value = {value.number(), json[2].number(value.number())};
        if (json[2].isNumber()) next = 3;
        break;
      default:
        key.value[0] = value.number();
    }
    const Json curve = json[next];
    for (const auto& row : kCurves)
      if (row.word == curve.view()) key.curve = row.curve;
    // Numbers of looks can't be blended: half way from 1 to 3 would show look 2.
    if (kind == Track::Look) key.curve = Curve::Jump;
    return key;
  }

  SkeletonData& data_;
};

}  // namespace

const Rect* Atlas::find(std::string_view part) const {
  const int index = indexOf(parts, part);
  return index < 0 ? nullptr : &parts[index].pixels;
}

std::shared_ptr<const Atlas> readAtlas(std::string_view file) {
  const Json json = Json::parse(files.read(file));
  if (!json.isObject()) return nullptr;
  auto atlas = std::make_shared<Atlas>();
  // The picture's path is relative to the atlas file: "res/a/x.json" with "../b/x.png" gives
  // "res/b/x.png".
  const auto picture = std::filesystem::path(file).parent_path() / json["picture"].text();
  atlas->texture = textures.load(picture.lexically_normal().string());
  for (const auto& [name, part] : json["parts"])
    atlas->parts.push_back(
        {std::string(name), {{part[0].number(), part[1].number()}, {part[2].number(), part[3].number()}}});
  return atlas;
}

std::array<double, 3> Track::at(double time) const {
  // Finds the first key later than `time`. Outside the keys the nearest end's value holds.
  const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (next == keys.begin()) return keys.front().value;
  if (next == keys.end()) return keys.back().value;
  const Key& last = *(next - 1);
  // The key before is not later than `time` and the next one is, so the divisor is above zero even
  // when keys share a time. The curve is that of the key ahead: from 0 at 0 seconds to 10 at 2
  // seconds with "in", second 1 gives 2.5.
  const double way = bend(next->curve, (time - last.time) / (next->time - last.time));
  std::array<double, 3> value;
  for (size_t i = 0; i < value.size(); ++i) value[i] = last.value[i] + (next->value[i] - last.value[i]) * way;
  return value;
}

std::shared_ptr<const SkeletonData> SkeletonData::read(std::string_view name, const Json& json,
                                                       std::shared_ptr<const Atlas> atlas) {
  auto data = std::make_shared<SkeletonData>();
  data->name = name;
  data->atlas = std::move(atlas);
  try {
    Reader(*data).read(json);
    return data;
  } catch (const std::runtime_error& error) {
    print("Armature \"" + data->name + "\": " + error.what());
    return nullptr;
  }
}

const Animation* SkeletonData::animation(std::string_view name) const {
  const int index = indexOf(animations, name.empty() || name == "0" ? defaultAnimation : name);
  return index < 0 ? nullptr : &animations[index];
}

const Skin* SkeletonData::skin(std::string_view name) const {
  const int index = indexOf(skins, name);
  return index < 0 ? nullptr : &skins[index];
}

int SkeletonData::bone(std::string_view name) const {
  return indexOf(bones, name);
}

}  // namespace platform
