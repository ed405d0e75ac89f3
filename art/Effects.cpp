#include <algorithm>
#include <fstream>
#include <iterator>
#include <memory>
#include <set>
#include <sstream>

#include "art/Atlas.h"
#include "art/EffectTables.h"
#include "art/Jobs.h"
#include "art/Motifs.h"
#include "platform/files/Json.h"

namespace art {

namespace {

Motion motionOf(const Design& design, std::string_view animation) {
  const bool begins = animation.ends_with('1') || animation == "kaishi" || animation == "zhanshi";
  switch (design.kind) {
    case Kind::Flash:
      return Motion::Pop;
    case Kind::Shine:
      return begins ? Motion::Enter : animation == "jieshu" ? Motion::Vanish : Motion::Turn;
    case Kind::Curtain:
      return animation == "kaichang" ? Motion::Unveil : Motion::Shut;
    case Kind::Banner:
    case Kind::Shout:
      return begins ? Motion::Enter : animation.ends_with('2') ? Motion::Idle : design.speaks;
    case Kind::Cover:
    case Kind::Icon:
      return Motion::Idle;
    case Kind::Thing:
      break;
  }
  if (design.motif == "finger") return Motion::Tap;
  const auto named =
      std::ranges::find_if(kNames, [&](const auto& row) { return animation.starts_with(row.start); });
  return named == std::end(kNames) ? Motion::Idle : named->motion;
}

std::string stem(const std::string& path) {
  return path.substr(path.rfind('/') + 1);
}

std::vector<std::string> split(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream in(text);
  for (std::string word; std::getline(in, word, '|');) words.push_back(word);
  return words;
}

const Design& designOf(const std::string& path) {
  return *std::ranges::find_if(kDesigns, [&](const Design& it) {
    return it.file.ends_with('/') ? path.find(it.file) != path.npos : path.ends_with(it.file);
  });
}

const auto& wordsOf(const std::string& path, std::string_view animation) {
  const std::string all = stem(path) + "/", one = all + std::string(animation);
  for (const auto& row : kWords)
    if (row.animation == all || row.animation == one) return row;
  static constexpr std::decay_t<decltype(kWords[0])> kNone{"", "！"};
  const auto it =
      std::ranges::find_if(kWords, [&](const auto& row) { return animation.starts_with(row.animation); });
  return it == std::end(kWords) ? kNone : *it;
}

/// One wall of a style: a block of rough stones that differs from variant to variant.
void drawCover(Painter& painter, const std::string& name, double size) {
  constexpr struct {
    std::string_view style, stone, growth;
  } kStyles[] = {{"taishi", "ash", "leaf"},
                 {"chenshui", "blue", "ice"},
                 {"yujin", "ash", "fire"},
                 {"shendian", "sand", "gold"},
                 {"gaota", "violet", "pink"}};
  const auto& style =
      *std::ranges::find_if(kStyles, [&](const auto& it) { return name.starts_with(it.style); });
  const int variant = name.back() - '1';
  const Paint stone = paint(style.stone).mixed(paint("steel"), 0.25);
  const double half = size / 2 - 3;
  painter.box(0, 4, half * 2 - 2, half * 2 - 10, 12);
  painter.fill(stone.darker(0.45), 2);
  const double split = -half * 0.25 + variant * 7, upper = -half + 28 + variant * 3;
  const struct {
    double left, right, top, bottom;
  } stones[] = {{-half, split, -half, upper},
                {split, half, -half, upper + 8},
                {-half, -split + 4, upper, half - 30},
                {-split + 4, half, upper + 8, half - 34},
                {-half, split + 10, half - 30, half - 4},
                {split + 10, half, half - 34, half - 4}};
  int i = variant;
  for (const auto& it : stones) {
    painter.box((it.left + it.right) / 2, (it.top + it.bottom) / 2, it.right - it.left - 4,
                it.bottom - it.top - 4, 9);
    painter.fill(stone.lighter(0.08 * (i++ % 3)), 1.6);
  }
  for (int tuft = 0; tuft < 3; ++tuft) {
    const double x = -half + 20 + (tuft * 37 + variant * 23) % static_cast<int>(half * 2 - 30);
    painter.ellipse(x, -half + 5 + tuft % 2 * 34, 14 - tuft * 2, 6);
    painter.fill(paint(style.growth), 1.4);
  }
}

void drawRibbon(Painter& painter, double width, double height, Paint color) {
  const double w = width / 2 - 4, h = height * 0.34;
  painter.path("M " + std::to_string(-w) + " " + std::to_string(-h * 0.7) + " L " + std::to_string(w) + " " +
               std::to_string(-h * 0.7) + " L " + std::to_string(w - h * 0.6) + " 0 L " + std::to_string(w) +
               " " + std::to_string(h * 0.9) + " L " + std::to_string(-w) + " " + std::to_string(h * 0.9) +
               " L " + std::to_string(-w + h * 0.6) + " 0 Z");
  painter.fill(color.darker(0.3), 3);
  painter.box(0, 0, width * 0.8, height * 0.8, 10);
  painter.fill(color, 3);
}

/// Writes the files of all effects, which share one picture.
class Effects : public std::enable_shared_from_this<Effects> {
 public:
  Effects(Jobs& jobs, const Motifs& motifs) : jobs_(jobs), motifs_(motifs) {
    for (const char* name : {"glow", "ringline", "spark"})
      addMotif(name, name == std::string("spark") ? 34 : 128);
  }

  void add(const Named& row) {
    const Design& design = designOf(row.path);
    auto animations = split(row.remark);
    if (animations.empty()) animations.push_back("chixu");
    std::map<std::string, std::string> looks;  // by animation
    for (const std::string& animation : animations) looks[animation] = addLook(row.path, design, animation);

    std::set<std::string> names{"glow", "ringline", "spark"};
    for (const auto& [animation, picture] : looks) names.insert(picture);
    const std::vector<std::string> parts(names.begin(), names.end());
    const std::string skeleton = describe(row.path, design, animations, looks);
    jobs_.push_back({row.path + "_ske.json", row.remark, write(skeleton)});
    jobs_.push_back({row.path + "_tex.json", "", [self = shared_from_this(), parts](const std::string& path) {
                       std::ofstream(path) << self->atlas_.describe("../effects.png", parts) << '\n';
                     }});
    everything_ += row.path + row.remark + " ";
  }

  /// The atlas moves when anything in it changes, so all who refer to it are written anew.
  void finish() {
    atlas_.pack();
    for (Job& job : jobs_)
      if (job.file.ends_with("_tex.json")) job.recipe = std::to_string(std::hash<std::string>{}(everything_));
    jobs_.push_back({"animations/effects.png", std::to_string(std::hash<std::string>{}(everything_)),
                     [self = shared_from_this()](const std::string& path) { self->atlas_.draw(path); }});
  }

 private:
  static std::function<void(const std::string&)> write(const std::string& text) {
    return [text](const std::string& path) { std::ofstream(path) << text << '\n'; };
  }

  std::string addMotif(const std::string& name, int size) {
    const std::string part = name + "-" + std::to_string(size);
    const std::string plain = name == "glow" || name == "ringline" || name == "spark" ? name : part;
    atlas_.add(plain, size, size,
               [this, name, size](Painter& painter) { motifs_.draw(painter, name, 0, 0, size / 104.0); });
    return plain;
  }

  /// The picture that an animation shows.
  std::string addLook(const std::string& path, const Design& design, const std::string& animation) {
    const std::string name = stem(path);
    const int size = std::min(design.size, kLargest);
    switch (design.kind) {
      case Kind::Curtain:
        atlas_.add("curtain", 16, 16, [](Painter& painter) {
          painter.box(0, 0, 16, 16, 0);
          painter.plain(paint("night").darker(0.6));
        });
        return "curtain";
      case Kind::Cover:
        atlas_.add(name, size, size, [=](Painter& painter) { drawCover(painter, name, size); });
        return name;
      case Kind::Banner:
      case Kind::Shout:
        return addWords(path, design, animation);
      case Kind::Icon:
        return addBadge(path, design, animation);
      default:
        break;
    }
    if (animation.starts_with("dakai") || animation == "daiji2" || animation == "chixu2")
      if (name.find("baoxiang") != name.npos) return addMotif("chestopen", size);
    if (animation == "weijiesuo") return addMotif("lock", size);
    if (animation == "weijingxing" && name == "baoxiangguai") return addMotif("chest", size);  // in disguise
    if (animation == "kong") return addMotif("chip", size);
    if (animation == "wu") return addMotif("ringline", 128);
    for (const std::string& motif : {std::string(design.motif), name})
      if (motifs_.has(motif)) return addMotif(motif, size);
    return addMotif("blast", size);
  }

  std::string addWords(const std::string& path, const Design& design, const std::string& animation) {
    const auto& row = wordsOf(path, animation);
    const std::string name =
        std::string(row.words) + "-" + std::to_string(design.size) + (design.kind == Kind::Banner ? "r" : "");
    const int letters =
        static_cast<int>(std::ranges::count_if(row.words, [](char byte) { return (byte & 0xC0) != 0x80; }));
    const int height = design.size,
              letter = static_cast<int>(height * (design.kind == Kind::Banner ? 0.5 : 0.86));
    const int width = letters * letter + static_cast<int>(height * (design.kind == Kind::Banner ? 1.6 : 0.3));
    atlas_.add(name, width, height, [=, ribbon = design.kind == Kind::Banner](Painter& painter) {
      if (ribbon) drawRibbon(painter, width, height, paint(row.color).mixed(paint("wood"), 0.35));
      painter.words(0, 0, letter, row.words, ribbon ? paint("cream") : paint(row.color).lighter(0.2),
                    paint("brown"));
    });
    return name;
  }

  std::string addBadge(const std::string& path, const Design& design, const std::string& animation) {
    const bool counts = animation.size() == 2 && animation[0] == 'a';  // "a7": seven are left
    const auto& row = wordsOf(path, animation);
    const std::string words = counts ? animation.substr(1) : std::string(row.words);
    const std::string name = words + "-" + std::string(row.color) + "-" + std::to_string(design.size);
    atlas_.add(name, design.size, design.size,
               [=, this, color = row.color, size = design.size](Painter& painter) {
                 painter.ellipse(0, 0, size / 2.0 - 3, size / 2.0 - 3);
                 painter.fill(paint(color), size > 40 ? 3 : 1.5);
                 if (motifs_.has(words)) return motifs_.draw(painter, words, 0, 0, size / 150.0);
                 painter.words(0, 0, size * 0.62, words, paint("cream"), paint("brown"), size * 0.8);
               });
    return name;
  }

  std::string describe(const std::string& path, const Design& design,
                       const std::vector<std::string>& animations,
                       const std::map<std::string, std::string>& looks) const {
    const size_t slash = path.rfind('/', path.rfind('/') - 1);
    const double middle = design.stands ? design.size / 2.0 - 4 : 0;
    const double stretch =
        design.kind == Kind::Curtain ? 150 : double(design.size) / std::min(design.size, kLargest);
    const double sparkle = design.size / 100.0;
    platform::JsonWriter out;
    out.object().object(path.substr(slash + 1));
    out.list("bones").object().add("name", "root").list("at").add(0).add(middle).end().end();
    // It stretches and squashes from the ground up.
    out.object().add("name", "body").add("parent", "root").list("at").add(0).add(-middle).end().end();
    for (const char* bone : {"light", "ring"})
      out.object().add("name", bone).add("parent", "root").add("scale", sparkle).end();
    for (int i = 0; i < kSparks; ++i) {
      const std::string name = "spark" + std::to_string(i);
      out.object()
          .add("name", name + "way")
          .add("parent", "root")
          .add("turn", i * 360 / kSparks + 20)
          .add("scale", sparkle)
          .end();
      out.object().add("name", name).add("parent", name + "way").end();
    }
    out.end().list("slots");
    out.object().add("name", "light").add("bone", "light").add("opacity", 0).end();
    out.object().add("name", "body").add("bone", "body").end();
    out.object().add("name", "ring").add("bone", "ring").add("opacity", 0).end();
    for (int i = 0; i < kSparks; ++i) {
      const std::string name = "spark" + std::to_string(i);
      out.object().add("name", name).add("bone", name).add("opacity", 0).end();
    }
    out.end().object("pictures").add("light", "glow").add("ring", "ringline");
    for (int i = 0; i < kSparks; ++i) out.add("spark" + std::to_string(i), "spark");
    const auto place = [&](const std::string& key, const std::string& picture) {
      out.object(key).add("picture", picture).list("at").add(0).add(middle).end().add("scale", stretch).end();
    };
    place("body", looks.at(animations.front()));
    for (const std::string& animation : animations)
      if (looks.at(animation) != looks.at(animations.front()))
        place("body/" + animation, looks.at(animation));
    out.end().object("animations");
    for (const std::string& animation : animations)
      writeAnimation(out, animation, motionOf(design, animation),
                     looks.at(animation) == looks.at(animations.front()) ? "" : animation);
    return out.end().end().end().text();
  }

  static void writeAnimation(platform::JsonWriter& out, const std::string& name, Motion motion,
                             const std::string& look) {
    const auto& row = *std::ranges::find(kMotions, motion, [](const auto& it) { return it.motion; });
    out.object(name).add("seconds", row.seconds).add("plays", row.plays);
    for (const bool bones : {true, false}) {
      out.object(bones ? "bones" : "slots");
      std::map<std::string, std::vector<std::pair<std::string_view, std::string>>> tracks;
      if (!bones) tracks["body"].emplace_back("look", "[0,\"" + look + "\"]");
      for (const auto& track : kTracks) {
        const bool ofBone = track.track != "opacity" && track.track != "color";
        if (track.motion != motion || ofBone != bones) continue;
        for (int i = 0; i < (track.part == "sparks" ? kSparks : 1); ++i)
          tracks[track.part == "sparks" ? "spark" + std::to_string(i) : std::string(track.part)].emplace_back(
              track.track, track.keys);
      }
      for (const auto& [part, list] : tracks) {
        out.object(part);
        for (const auto& [track, keys] : list) out.add(track, platform::Json::parse("[" + keys + "]"));
        out.end();
      }
      out.end();
    }
    out.end();
  }

  static constexpr int kSparks = 5;
  static constexpr int kLargest = 200;  ///< drawings; what is larger is stretched

  Jobs& jobs_;
  const Motifs& motifs_;
  Atlas atlas_;
  std::string everything_;
};

}  // namespace

void addAnimations(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows) {
  const auto effects = std::make_shared<Effects>(jobs, motifs);
  for (const Named& row : rows) effects->add(row);
  effects->finish();
}

}  // namespace art
