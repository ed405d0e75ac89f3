/*
 * Turns each row of the effect sheet into two text jobs, a skeleton and a description of its
 * atlas, and adds one picture job for each atlas that the effects share. addAnimations looks up a
 * design for the row, puts a picture for each animation into the current atlas and keeps their
 * names in a Looks map. When a skeleton job runs, describe writes bones, slots, pictures and
 * animations from that map, and motionOf picks the key frames by the animation's name. The jobs
 * run later, so they hold copies or shared pointers, and each atlas is packed before addAnimations
 * returns.
 */
#include <algorithm>
#include <iterator>
#include <map>
#include <memory>
#include <set>
#include <stdexcept>

#include "art/EffectPictures.h"
#include "art/EffectTables.h"
#include "art/Jobs.h"
#include "art/Texts.h"
#include "art/Tracks.h"
#include "platform/files/Json.h"

namespace art {

namespace {

using Looks = std::map<std::string, std::string>;  ///< pictures by animation

// A name ending in '*' fits by its beginning, any other only as a whole, and the first row that
// fits wins. So narrow rows belong before wide ones, and kDesigns has to hold a row for each path.
const Design& designOf(const std::string& path) {
  const std::string name = folderAndStem(path);
  return *std::ranges::find_if(kDesigns, [&](const Design& it) {
    return it.file.ends_with('*') ? name.starts_with(it.file.substr(0, it.file.size() - 1)) : name == it.file;
  });
}

Flash flashOf(const std::string& path) {
  const auto* found = std::ranges::find(kFlashes, stem(path), &Flash::name);
  return found == std::end(kFlashes) ? Flash{} : *found;
}

Motion motionOf(const Design& design, const Flash& flash, std::string_view animation) {
  // Names ending in 1 open a sequence; for banners and shouts 2 then idles and 3 vanishes.
  const bool begins = animation.ends_with('1') || animation == "kaishi" || animation == "zhanshi";
  switch (design.kind) {
    case Kind::Flash:
      // A skill that hits shows itself on its target; at the hero it only gathers.
      return animation == "shifang" && flash.motion != Motion::Rise ? Motion::Gather : flash.motion;
    case Kind::Shine:
      return begins ? Motion::Enter : animation == "jieshu" ? Motion::Vanish : Motion::Turn;
    case Kind::Halo:
      return begins ? Motion::Enter : Motion::Circle;
    case Kind::Curtain:
      return animation == "kaichang" ? Motion::Unveil : Motion::Shut;
    case Kind::Banner:
    case Kind::Shout:
      if (animation.ends_with('3')) return Motion::Vanish;
      if (begins) return Motion::Enter;
      return animation.ends_with('2') || animation == "chixu" ? Motion::Idle
                                                              : design.usual.value_or(Motion::Stay);
    case Kind::Icon:
      return Motion::Idle;
    case Kind::Thing:
      break;
  }
  // Only things get here. The first fitting beginning decides, so in kNames a longer one must
  // precede a shorter one that it starts with.
  const auto named =
      std::ranges::find_if(kNames, [&](const auto& row) { return animation.starts_with(row.start); });
  return named == std::end(kNames) ? design.usual.value_or(Motion::Idle) : named->motion;
}

/// What every effect has beside its body: a light behind it, a ring that spreads, and sparks that fly.
/// All in a box of 100; the root makes it as large as the effect.
constexpr int kSparks = 5;
// The ways are 72 degrees apart, a fifth of a circle, so the same keys send each spark in another
// direction. The count must agree with kSparks.
constexpr std::string_view kBones = R"([
  {"name": "light", "parent": "root"},
  {"name": "ring", "parent": "root"},
  {"name": "way0", "parent": "root", "turn": 20},  {"name": "spark0", "parent": "way0"},
  {"name": "way1", "parent": "root", "turn": 92},  {"name": "spark1", "parent": "way1"},
  {"name": "way2", "parent": "root", "turn": 164}, {"name": "spark2", "parent": "way2"},
  {"name": "way3", "parent": "root", "turn": 236}, {"name": "spark3", "parent": "way3"},
  {"name": "way4", "parent": "root", "turn": 308}, {"name": "spark4", "parent": "way4"}
])";
constexpr double kGround = -46;  ///< where the body stands

std::string sparkName(int index) {
  return "spark" + std::to_string(index);
}

void writeBones(platform::JsonWriter& out, const Design& design) {
  const double scale = design.size / 100.0, ground = design.stands ? kGround : 0;
  out.list("bones");
  out.object().add("name", "root");
  // Lifts the root so that the body's foot lands on the origin, less what the design sinks. With
  // size 200, standing and sinking 10, the scale is 2 and the root lies at 46 * 2 - 10 = 82; the
  // body at -46 * 2 below it ends at -10.
  out.list("at").add(0).add(-ground * scale - design.sinks).end();
  out.add("scale", scale).end();
  // Standing on the ground, it stretches and squashes from there up.
  out.object().add("name", "body").add("parent", "root").list("at").add(0).add(ground).end().end();
  for (const auto& [key, bone] : platform::Json::parse(kBones)) out.add(bone);
  out.end();
}

void writeSlots(platform::JsonWriter& out, const Flash& flash) {
  // Light, ring and sparks start at opacity 0, so a motion without an opacity track for them
  // leaves them hidden.
  const auto addUnseen = [&](const std::string& name) {
    out.object().add("name", name).add("bone", name).add("color", flash.color).add("opacity", 0).end();
  };
  out.list("slots");
  addUnseen("light");
  out.object().add("name", "body").add("bone", "body").end();
  addUnseen("ring");
  for (int i = 0; i < kSparks; ++i) addUnseen(sparkName(i));
  out.end();
}

void writePictures(platform::JsonWriter& out, const Design& design, const Flash& flash, const Looks& looks,
                   const std::string& usual) {
  out.object("pictures").add("light", "glow").add("ring", "ringline");
  for (int i = 0; i < kSparks; ++i) out.add(sparkName(i), flash.spark);
  // The scale below fits a picture to the box of 100: one drawn at 200 gets 0.5, a curtain 100 /
  // 0.5 = 200.
  const double drawn = design.kind == Kind::Curtain ? 0.5 : design.drawnSize();
  const auto place = [&](const std::string& look, const std::string& picture) {
    out.object(look).add("picture", picture);
    // Takes back the body bone's -46, so the picture stays centred in the box while it is still
    // squashed from the ground.
    out.list("at").add(0).add(design.stands ? -kGround : 0).end().add("scale", 100 / drawn).end();
  };
  place("body", looks.at(usual));
  for (const auto& [animation, picture] : looks) place("body/" + animation, picture);
  out.end();
}

void writeAnimation(platform::JsonWriter& out, const std::string& name, Motion motion) {
  const auto& row = *std::ranges::find(kMotions, motion, [](const auto& it) { return it.motion; });
  Tracks bones, slots;
  // Picks the picture that writePictures stored as "body/" and this name, so both must use the
  // same name.
  slots["body"].push_back({"look", "[0,\"" + name + "\"]"});
  for (const auto& it : kTracks) {
    if (it.motion != motion) continue;
    // Opacity and colour belong to slots, everything else to bones.
    Tracks& tracks = it.track == "opacity" || it.track == "color" ? slots : bones;
    const Track track{it.track, std::string(it.keys)};
    if (it.part == "sparks") {
      for (int i = 0; i < kSparks; ++i) tracks[sparkName(i)].push_back(track);
    } else {
      tracks[std::string(it.part)].push_back(track);
    }
  }
  out.object(name).add("seconds", row.seconds).add("plays", row.plays);
  writeTracks(out, "bones", bones);
  writeTracks(out, "slots", slots);
  out.end();
}

std::string describe(const std::string& armature, const Design& design, const Looks& looks,
                     const std::string& usual) {
  platform::JsonWriter out;
  const Flash flash = flashOf(armature);
  out.object().object(armature);
  writeBones(out, design);
  writeSlots(out, flash);
  writePictures(out, design, flash, looks, usual);
  // The first animation named in the row is the default and also lends the plain body its picture.
  out.add("default", usual);
  out.object("animations");
  for (const auto& [animation, picture] : looks)
    writeAnimation(out, animation, motionOf(design, flash, animation));
  return out.end().end().end().text();
}

std::string fileOf(size_t atlas) {
  return "effects" + std::to_string(atlas) + ".png";
}

}  // namespace

void addAnimations(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows) {
  // Effects share pictures, but none so large that a frame is lost when it goes to the graphics card.
  constexpr double kLargest = 900'000;
  std::vector<std::shared_ptr<EffectPictures>> all;
  std::string contents;  // a change anywhere may move every picture in its atlas
  for (const Named& row : rows) contents += row.path + row.remark + " ";
  const std::string edition = std::to_string(std::hash<std::string>{}(contents));

  for (const Named& row : rows) {
    // Checked before a row is added, so an effect is never split between atlases, and the last row
    // may carry one past the limit.
    if (all.empty() || all.back()->atlas.area() > kLargest)
      all.push_back(std::make_shared<EffectPictures>(motifs));
    const auto pictures = all.back();
    const std::string picture = fileOf(all.size());
    const Design& design = designOf(row.path);
    const auto animations = pieces(row.remark);
    // The skeleton job takes animations.front(), so an empty list has to stop here.
    if (animations.empty()) throw std::runtime_error(row.path + " names no animation");
    Looks looks;
    for (const std::string& animation : animations)
      looks[animation] = pictures->add(row.path, design, animation);
    // A set, since several animations may share a picture, which is then listed once.
    std::set<std::string> parts{"glow", "ringline", "spark", "shard"};
    for (const auto& [animation, picture] : looks) parts.insert(picture);

    // The copies outlive this loop; design may stay a reference because it points into kDesigns
    // and not into the row.
    jobs.push_back(textJob(row.path + "_ske.json", row.remark, [=, &design] {
      return describe(folderAndStem(row.path), design, looks, animations.front());
    }));
    // The places in the atlas are read when the job runs, after the packing below. Any row may
    // move them, hence the common edition as recipe.
    jobs.push_back(textJob(row.path + "_tex.json", edition, [=] {
      return pictures->atlas.describe("../" + picture, {parts.begin(), parts.end()});
    }));
  }
  for (size_t i = 0; i < all.size(); ++i) {
    // Packing waits until no row can add a picture any more.
    all[i]->atlas.pack();
    // Counts from 1 like fileOf(all.size()) above, so the descriptions name the file that is made
    // here.
    jobs.push_back({"animations/" + fileOf(i + 1), edition,
                    [pictures = all[i]](const std::string& path) { pictures->atlas.draw(path); }});
  }
}

}  // namespace art
