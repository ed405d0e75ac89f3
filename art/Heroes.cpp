/*
 * Builds one jointed figure for each sex and makes three jobs of it: skeleton, atlas description
 * and atlas picture. Hero collects drawings under picture names and notes in skins_ which slot
 * shows which picture in which skin. Its constructor fills a plain base skin, then addHeroes calls
 * wear for each piece of clothing and pack once at the end. Only after that may the jobs run; they
 * share the figure through a shared pointer. The tables kBones, kSlots and kActs hold the body's
 * build and its movements, and the draw functions paint the single parts.
 */
#include <algorithm>
#include <iterator>
#include <map>
#include <memory>

#include "art/Atlas.h"
#include "art/Jobs.h"
#include "art/Motifs.h"
#include "art/Tracks.h"
#include "platform/files/Json.h"

namespace art {

namespace {

constexpr double kEnlarged = 1.9;  ///< figures are shown at half their size and smaller

// The name also serves as armature name, as file name and, with "01" behind it, as the base skin.
struct Sex {
  std::string name;  ///< "nan", "nv"
  bool female;
};

/// The bones, each from its parent. y grows upward; the feet stand on the origin.
// clang-format off
constexpr struct {
  // A parent stands before its children, and places add up along the chain: the left hand is at 84
  // + 0 + 82 - 70 = 96 above the ground, before the root enlarges everything.
  std::string_view name, parent;
  double x, y, turn = 0;
} kBones[] = {
    {"root", "", 0, 0},           {"hip", "root", 0, 84},      {"legL", "hip", -25, 4},   {"legR", "hip", 25, 4},
    {"torso", "hip", 0, 0},       {"armL", "torso", -46, 82},  {"armR", "torso", 46, 82}, {"handL", "armL", 0, -70},
    {"handR", "armR", 0, -70, 32},    {"texiao", "handR", 0, 96},  {"head", "torso", 0, 92},
};
// clang-format on

/// The slots from the back to the front, with the place of their pictures on the bone.
constexpr struct {
  // Slots with the same part are dressed by one piece: yifu covers the body and both sleeves,
  // toufa the hair before and behind the head. The offsets fit the drawings: a leg's centre is at
  // 84 + 4 - 42 = 46, and drawLeg puts the sole 46 below it, on the ground.
  std::string_view name, part, bone;
  double x, y, turn = 0;
} kSlots[] = {
    {"beishi", "beishi", "torso", 0, 18},    {"toufahou", "toufa", "head", 0, 66},
    {"legL", "legs", "legL", 0, -42},        {"legR", "legs", "legR", 0, -42},
    {"xiuziL", "yifu", "armL", -4, -34, -8}, {"wuqi_fushou", "wuqi_fushou", "handL", 0, 10},
    {"yifu", "yifu", "torso", 0, 42},        {"tou", "tou", "head", 0, 74},
    {"lian", "lian", "head", 0, 62},         {"meimao", "meimao", "head", 0, 94},
    {"toufa", "toufa", "head", 0, 96},       {"toushi", "toushi", "head", 0, 126},
    {"wuqi", "wuqi", "handR", 0, 46},        {"xiuziR", "yifu", "armR", 4, -34, 8},
};

/// Key frames of the figures by the beginning of an animation's name; the first row that fits decides.
struct Act {
  // As the first match decides, the rows beginning with gongji_ must stay above plain gongji,
  // which catches the remaining attacks.
  std::string_view start;
  double seconds;
  // The row with 0 ends each of its tracks on the value it began with, so a repetition shows no
  // jump.
  int plays;
  // Some rows join up: fuhuo starts on the values siwang ends on, with the root at 82 degrees and
  // moved by -320, 150, and the arms at 50 and -60. Change them together, or the figure jumps as
  // it gets up.
  struct {
    // Each key is a time in seconds, one or two values and perhaps an easing: [0.3,-150,"out"]
    // reaches -150 at 0.3 seconds. The outer brackets are left out. Entries that a row doesn't
    // fill have an empty bone, and writeAct skips them.
    std::string_view bone, track, keys;
  } tracks[7];
  // Swaps the face for its "faint" look through the whole act.
  bool eyesShut = false;
};
// clang-format off
constexpr Act kActs[] = {
    {"daiji", 2.2, 0, {{"torso", "scale", R"([0,1,1],[1.1,1.015,0.98,"soft"],[2.2,1,1,"soft"])"},
                       {"head", "turn", R"([0,-1.5],[1.1,1.5,"soft"],[2.2,-1.5,"soft"])"},
                       {"armL", "turn", R"([0,0],[1.1,5,"soft"],[2.2,0,"soft"])"},
                       {"armR", "turn", R"([0,0],[1.1,-5,"soft"],[2.2,0,"soft"])"}}},
    {"gongji_zhang", 0.9, 1, {{"armR", "turn", R"([0,0],[0.3,-150,"out"],[0.65,-140],[0.9,0,"soft"])"},
                              {"armL", "turn", R"([0,0],[0.3,80,"out"],[0.65,90],[0.9,0,"soft"])"},
                              {"hip", "move", R"([0,0,0],[0.3,0,12,"out"],[0.65,0,14],[0.9,0,0,"in"])"}}},
    {"gongji_gong", 0.8, 1, {{"armR", "turn", R"([0,0],[0.25,-90,"out"],[0.5,-90],[0.8,0,"soft"])"},
                             {"armL", "turn", R"([0,0],[0.25,-70,"out"],[0.48,-110],[0.52,-60,"out"],[0.8,0,"soft"])"},
                             {"torso", "turn", R"([0,0],[0.48,-8,"soft"],[0.55,5,"out"],[0.8,0,"soft"])"}}},
    {"gongji_nu", 0.7, 1, {{"armR", "turn", R"([0,0],[0.2,-90,"out"],[0.38,-90],[0.42,-112,"out"],[0.7,0,"soft"])"},
                           {"torso", "move", R"([0,0,0],[0.38,0,0],[0.42,-12,0,"out"],[0.7,0,0,"soft"])"}}},
    {"gongji_bishou", 0.55, 1, {{"armR", "turn", R"([0,0],[0.14,40,"out"],[0.26,-95,"in"],[0.55,0,"soft"])"},
                                {"hip", "move", R"([0,0,0],[0.14,-14,0,"out"],[0.26,34,4,"in"],[0.55,0,0,"soft"])"},
                                {"torso", "turn", R"([0,0],[0.14,-10],[0.26,14,"in"],[0.55,0,"soft"])"}}},
    {"gongji_chui", 0.9, 1, {{"armR", "turn", R"([0,0],[0.38,-175,"out"],[0.55,-30,"in"],[0.9,0,"soft"])"},
                             {"torso", "turn", R"([0,0],[0.38,-14,"out"],[0.55,18,"in"],[0.9,0,"soft"])"},
                             {"hip", "move", R"([0,0,0],[0.38,0,16,"out"],[0.55,10,-10,"in"],[0.9,0,0,"soft"])"}}},
    {"gongji", 0.7, 1, {{"armR", "turn", R"([0,0],[0.22,-160,"out"],[0.38,10,"in"],[0.7,0,"soft"])"},
                        {"torso", "turn", R"([0,0],[0.22,-10,"out"],[0.38,14,"in"],[0.7,0,"soft"])"},
                        {"hip", "move", R"([0,0,0],[0.22,-8,4,"out"],[0.38,22,0,"in"],[0.7,0,0,"soft"])"}}},
    {"shoushang", 0.45, 1, {{"torso", "turn", R"([0,0],[0.1,-16,"out"],[0.45,0,"soft"])"},
                            {"head", "turn", R"([0,0],[0.12,-12,"out"],[0.45,0,"soft"])"},
                            {"hip", "move", R"([0,0,0],[0.1,-16,0,"out"],[0.45,0,0,"soft"])"}}},
    {"binsi", 1.6, 1, {{"hip", "move", R"([0,0,0],[0.5,0,-30,"soft"],[1.6,0,-32])"},
                       {"torso", "turn", R"([0,0],[0.5,12,"soft"],[1.1,15,"soft"],[1.6,12,"soft"])"},
                       {"head", "turn", R"([0,0],[0.5,14,"soft"],[1.6,16])"},
                       {"legL", "scale", R"([0,1,1],[0.5,1.1,0.66,"soft"])"},
                       {"legR", "scale", R"([0,1,1],[0.5,1.1,0.66,"soft"])"}}, true},
    {"siwang", 1.0, 1, {{"root", "turn", R"([0,0],[0.3,-8,"out"],[0.8,82,"in"],[0.9,78],[1,82])"},
                        {"root", "move", R"([0.3,0,0],[0.8,-320,150,"in"])"},
                        {"armL", "turn", R"([0,0],[0.8,50,"soft"])"},
                        {"armR", "turn", R"([0,0],[0.8,-60,"soft"])"}}, true},
    {"fuhuo", 1.1, 1, {{"root", "turn", R"([0,82],[0.6,-6,"soft"],[0.8,0,"soft"])"},
                       {"root", "move", R"([0,-320,150],[0.6,0,0,"soft"])"},
                       {"hip", "move", R"([0.6,0,0],[0.8,0,26,"out"],[1.1,0,0,"in"])"},
                       {"armL", "turn", R"([0,50],[0.8,140,"soft"],[1.1,0,"soft"])"},
                       {"armR", "turn", R"([0,-60],[0.8,-140,"soft"],[1.1,0,"soft"])"}}},
};
// clang-format on

const Paint kSkin{1.0, 0.86, 0.74, 1};

/// A number in a skin's name: the kind of a piece, or its tier.
int digit(const std::string& name, size_t fromEnd) {
  // Gathers the digits wherever they stand and counts from the last: of "a2_b3", fromEnd 0 gives 3
  // and fromEnd 1 gives 2. A name with too few digits gives 1.
  std::string digits;
  for (const char letter : name)
    if (letter >= '0' && letter <= '9') digits += letter;
  return digits.size() > fromEnd ? digits[digits.size() - 1 - fromEnd] - '0' : 1;
}

// Digits from a name may be anything from 0 to 9, so both are clamped into the table: tier 5
// counts as 2, kind 0 as 1. Kind 3 in tier 2 is blue.
Paint clothColor(int kind, int tier) {
  constexpr std::string_view kColors[][3] = {{"steel", "wood", "violet"}, {"gold", "moss", "blue"}};
  return paint(kColors[std::clamp(tier, 1, 2) - 1][std::clamp(kind, 1, 3) - 1]);
}

// Like the other parts it is drawn around the picture's centre with y growing downward, the
// opposite of the bones. Later shapes cover earlier ones, so the cuff hides where boot and trouser
// meet.
void drawLeg(Painter& painter) {
  painter.box(0, -10, 30, 66, 13);
  painter.fill(paint("night").lighter(0.15));
  painter.path("M -17 12 L 17 12 L 17 34 Q 18 46 4 46 L -17 46 Z");
  painter.fill(paint("wood"));
  painter.box(0, 12, 36, 12, 4);
  painter.fill(paint("sand"), 2.5);
}

// The hand comes first, so that the sleeve and its cuff cover the wrist; the shoulder comes last
// and hides the upper end of the sleeve.
void drawSleeve(Painter& painter, Paint color) {
  painter.ellipse(0, 34, 13, 13);
  painter.fill(kSkin);
  painter.path("M -13 -38 Q 0 -46 13 -38 L 17 24 Q 0 32 -17 24 Z");
  painter.fill(color);
  painter.box(0, 20, 35, 11, 4);
  painter.fill(color.lighter(0.45), 2.5);
  painter.ellipse(0, -30, 18, 16);
  painter.fill(color.lighter(0.2));
}

void drawBody(Painter& painter, const Sex& sex, Paint color, int kind) {
  painter.path(sex.female ? "M -34 -50 Q 0 -60 34 -50 L 30 -4 L 56 50 Q 0 64 -56 50 L -30 -4 Z"
                          : "M -40 -50 Q 0 -60 40 -50 L 38 20 L 44 48 Q 0 58 -44 48 L -38 20 Z");
  painter.fill(color);
  painter.path(sex.female ? "M -48 44 Q 0 56 48 44" : "M -38 42 Q 0 51 38 42");
  // Only kind 3 has a golden hem. The base skin's kind 0 shares the open collar below with it, but
  // keeps a hem in a lighter shade of the cloth.
  painter.stroke(kind == 3 ? paint("gold") : color.lighter(0.45), 5);
  switch (kind) {
    case 1:  // a breastplate
      painter.path("M -30 -44 Q 0 -52 30 -44 L 24 -8 Q 0 4 -24 -8 Z");
      painter.fill(color.lighter(0.35), 2.5);
      painter.star(0, -20, 11, 4);
      painter.fill(paint("red"), 1.5);
      break;
    case 2:  // a strap and a scarf
      painter.path("M 28 -44 L -26 6");
      painter.line(paint("clay"), 8);
      painter.path("M -34 -52 L 34 -52 Q 24 -26 -4 -20 Q -26 -30 -34 -52 Z");
      painter.fill(paint("red"), 2.5);
      break;
    default:
      painter.path("M -20 -53 L 0 -22 L 20 -53 Z");
      painter.fill(paint("cream"), 2.5);
  }
  // The belt is painted after the switch because it has to cover the lower end of the strap, which
  // reaches down to 6.
  painter.box(0, 10, sex.female ? 70 : 80, 13, 4);
  painter.fill(paint("clay"), 2.5);
  painter.box(0, 10, 18, 17, 4);
  painter.fill(paint("gold"), 2);
}

void drawHead(Painter& painter) {
  // Ears first: the head is 80 wide to each side, so it covers their inner halves.
  for (const double side : {-1, 1}) {
    painter.ellipse(side * 80, 12, 14, 18);
    painter.fill(kSkin);
  }
  painter.ellipse(0, 0, 80, 74);
  painter.fill(kSkin);
}

void drawFace(Painter& painter, const Sex& sex, int kind) {
  // Multiplying by side mirrors a shape; what is added without it lies the same way in both eyes.
  for (const double side : {-1, 1}) {
    const double x = side * 34;
    const double height = kind == 3 ? 15 : 19;
    painter.ellipse(x, -6, 16, height + 2);
    painter.plain(paint("dusk"));
    // Smaller and set 2.5 lower than the dark shape, so that the dark shows as a lid. At height 19
    // the dark reaches from -27 to 15 and the white from -21.5 to 14.5, which leaves 5.5 above and
    // only 0.5 below.
    painter.ellipse(x, -3.5, 15, height - 1);
    painter.plain(paint("white"));
    painter.ellipse(x - side * 2, -5, 11.5, height - 2);
    painter.fade(paint("black"), paint(kind == 1 ? "blue" : kind == 2 ? "wood" : "moss"));
    // The -4 is not mirrored, so the light falls on both eyes from the same side.
    painter.ellipse(x - side * 2 - 4, -12, 5, 5);
    painter.plain(paint("white"));
    painter.ellipse(x + side * 16, 24, 12, 6);
    painter.plain(paint("pink").faded(0.75));
    if (sex.female) {
      painter.path("M " + std::to_string(x + side * 11) + " -19 L " + std::to_string(x + side * 22) + " -25");
      painter.stroke(paint("night").darker(0.5), 4);
    }
  }
  // Kind 2 has a closed path and so an open mouth; the others get a single curved line.
  painter.path(kind == 2 ? "M -12 22 Q 0 38 12 22 Z" : "M -10 24 Q 0 32 10 24");
  painter.stroke(paint("brown"), 4);
}

// Depends on neither sex nor kind, so one picture serves each face. The shut eyes are centred at
// 34 to each side, where drawFace has the open ones; keep them in step, or the eyes jump when the
// look changes.
void drawFaintFace(Painter& painter) {
  painter.path("M -46 -4 Q -34 8 -22 -4 M 22 -4 Q 34 8 46 -4 M -9 29 Q 0 23 9 29");
  painter.stroke(paint("brown"), 5);
}

void drawBrows(Painter& painter, int kind) {
  // The height of the inner end, while the outer end gets the opposite. As y grows downward, 5
  // pulls the brows down towards the nose, and -7 or -3 raises them there.
  const double tilt = kind == 2 ? 5 : kind == 3 ? -7 : -3;
  for (const double side : {-1, 1}) {
    cairo_move_to(painter.pen(), side * 23, tilt);
    cairo_curve_to(painter.pen(), side * 30, tilt - 6, side * 38, -tilt - 6, side * 45, -tilt);
    painter.stroke(paint("brown"), 5);
  }
}

// Used for the hair before and behind the head, so that both always match. Kinds outside 1 to 4
// take the nearest colour.
Paint hairColor(int kind) {
  constexpr std::string_view kColors[] = {"wood", "amber", "night", "red"};
  return paint(kColors[std::clamp(kind, 1, 4) - 1]);
}

// The sex decides the shape and the kind only the colour. The lower edge is cut into strands that
// leave the face free.
void drawHair(Painter& painter, const Sex& sex, int kind) {
  painter.path(sex.female ? "M -88 52 Q -96 -62 0 -62 Q 96 -62 88 52 Q 74 30 70 2 Q 30 8 10 -22 Q -20 8 -70 "
                            "4 Q -74 30 -88 52 Z"
                          : "M -86 26 Q -100 -62 -10 -64 L 6 -74 L 12 -62 Q 98 -56 86 26 L 70 -4 L 44 4 L 30 "
                            "-16 L 2 6 L -14 -14 L -44 6 L -66 -4 Z");
  painter.fill(hairColor(kind));
  painter.path("M -62 -26 Q -48 -46 -22 -49 M -6 -50 L 6 -49");
  painter.stroke(paint("white").faded(0.4), 7);
}

// A picture of its own, since the head's slot lies between it and the front hair. The darker shade
// sets it back.
void drawHairBehind(Painter& painter, const Sex& sex, int kind) {
  painter.path(
      sex.female ? "M -84 -40 Q 0 -96 84 -40 Q 112 60 92 94 Q 40 74 0 80 Q -40 74 -92 94 Q -112 60 -84 -40 Z"
                 : "M -80 -20 Q 0 -80 80 -20 Q 90 40 60 56 L -60 56 Q -90 40 -80 -20 Z");
  painter.fill(hairColor(kind).darker(0.25));
}

// Each shape leaves its lower middle open for the face, because toushi is the frontmost slot on
// the head. Trimmings follow the main shape so that they lie on it.
void drawHat(Painter& painter, int kind, Paint color) {
  switch (kind) {
    case 1:  // a helmet
      painter.path("M -92 40 Q -98 -56 0 -58 Q 98 -56 92 40 L 74 44 Q 60 4 0 4 Q -60 4 -74 44 Z");
      painter.fill(color);
      painter.path("M -10 -56 Q -6 -84 40 -80 Q 16 -70 12 -52 Z");
      painter.fill(paint("red"));
      break;
    case 2:  // a pointed hat
      painter.path("M -104 30 Q 0 -6 104 30 Q 60 4 54 -14 L 24 -88 L -34 -46 L -56 -12 Q -62 6 -104 30 Z");
      painter.fill(color);
      painter.path("M -56 -6 Q 0 -26 54 -8 L 56 6 Q 0 -12 -60 10 Z");
      painter.fill(paint("gold"), 2);
      break;
    default:  // a hood
      painter.path("M -98 66 Q -110 -66 0 -82 Q 110 -66 98 66 L 74 66 Q 84 -10 0 -20 Q -84 -10 -74 66 Z");
      painter.fill(color);
  }
}

void drawCape(Painter& painter, Paint color) {
  painter.path("M -44 -78 Q 0 -92 44 -78 Q 60 0 84 76 Q 42 62 0 80 Q -42 62 -84 76 Q -60 0 -44 -78 Z");
  painter.fill(color);
}

/// One figure: its pictures, and which slots they dress in which skin.
class Hero {
 public:
  // The base skin holds what a figure can't do without: legs, head, face, brows, hair and clothes.
  // Hat, cape and weapons come only with skins of their own.
  Hero(const Motifs& motifs, Sex sex) : motifs_(motifs), sex_(std::move(sex)) {
    const std::string base = sex_.name + "01";
    put(base, "legL", "leg", 44, 104, drawLeg);
    put(base, "legR", "leg", 44, 104, drawLeg);
    put(base, "tou", "head", 196, 156, drawHead);
    wear({base, "lian"}, 1);
    wear({base, "meimao"}, 1);
    wear({base, "toufa"}, sex_.female ? 2 : 1);
    // Calls dress directly, because wear would choose a colour by kind and tier, and these plain
    // ones are not in that table.
    dress(base, paint(sex_.female ? "pink" : "sky"), 0);
  }

  /// Adds the pictures of one part in one skin.
  void wear(const Clothes& look, int kind) {
    // Faces, brows and hair are named by kind, so skins of the same kind share a picture. Hats,
    // capes and weapons are named by skin, as their look also depends on the tier or the motif. A
    // part not listed here is passed over.
    const auto& [skin, part] = look;
    const std::string number = std::to_string(kind);
    const int tier = digit(skin, 0);
    // A local copy, so that the drawing functions hold the value and not a pointer to this figure.
    const Sex sex = sex_;
    if (part == "toufa") {
      put(skin, "toufa", "hair" + number, 200, 150, [=](Painter& it) { drawHair(it, sex, kind); });
      put(skin, "toufahou", "hairbehind" + number, 214, 200,
          [=](Painter& it) { drawHairBehind(it, sex, kind); });
    } else if (part == "lian") {
      put(skin, part, "face" + number, 130, 84, [=](Painter& it) { drawFace(it, sex, kind); });
      // Added with each face, since writeAct switches to this look whatever face the skin has.
      put(skin, part + "/faint", "faintface", 130, 84, drawFaintFace);
    } else if (part == "meimao") {
      put(skin, part, "brows" + number, 110, 28, [=](Painter& it) { drawBrows(it, kind); });
    } else if (part == "yifu") {
      dress(skin, clothColor(kind, tier), kind);
    } else if (part == "toushi") {
      put(skin, part, skin, 220, 180, [=](Painter& it) { drawHat(it, kind, clothColor(kind, tier)); });
    } else if (part == "beishi") {
      put(skin, part, skin, 180, 176, [=](Painter& it) { drawCape(it, paint(tier == 1 ? "red" : "blue")); });
    } else if (part == "wuqi" || part == "wuqi_fushou") {
      // Offers the whole skin name first and then what stands before the first '_', such as "dao"
      // for "dao_02". Without a '_' both are the same. If no motif is found, the slot gets no
      // picture in this skin.
      const std::string motif = motifs_.firstOf({skin, skin.substr(0, skin.find('_'))});
      if (!motif.empty())
        put(skin, part, skin, 170, 170, [=, this](Painter& it) {
          // Painted before the motif so that it shines from behind; only tiers above 1 have it.
          if (tier > 1) it.glow(0, -10, 84, paint("gold").faded(0.5));
          motifs_.draw(it, motif, 0, 0, 1.6);
        });
    }
  }

  std::string skeleton(const std::vector<std::string>& animations) const {
    platform::JsonWriter out;
    out.object().object(sex_.name);
    writeBones(out);
    writeSlots(out);
    writeSkins(out);
    out.object("animations");
    for (const std::string& animation : animations) writeAct(out, animation);
    // Closes the animations, the armature and the outermost object, in that order.
    return out.end().end().end().text();
  }

  // Belongs after the last wear and before the two functions below, which report and draw the
  // packed atlas.
  void pack() { atlas_.pack(); }
  void drawAtlas(const std::string& path) const { atlas_.draw(path); }
  std::string describeAtlas() const { return atlas_.describe(sex_.name + ".png", pictures_); }

 private:
  void put(const std::string& skin, const std::string& slot, const std::string& picture, int width,
           int height, std::function<void(Painter&)> draw) {
    // Asked before the picture is added, so that a name used twice, like "leg" for both legs, is
    // listed once. Equal names must therefore mean equal size and drawing.
    if (!atlas_.has(picture)) pictures_.push_back(picture);
    atlas_.add(picture, width, height, std::move(draw));
    // A later piece for the same skin and slot replaces the earlier one.
    skins_[skin][slot] = picture;
  }

  void dress(const std::string& skin, Paint color, int kind) {
    const Sex sex = sex_;
    put(skin, "yifu", skin + "body", 124, 128, [=](Painter& it) { drawBody(it, sex, color, kind); });
    // Both arms share one picture, and kSlots tilts it by -8 and 8 degrees. It is slightly darker
    // than the body, so the arms stand out against it.
    for (const char* slot : {"xiuziL", "xiuziR"})
      put(skin, slot, skin + "sleeve", 44, 104, [=](Painter& it) { drawSleeve(it, color.darker(0.1)); });
  }

  static void writeBones(platform::JsonWriter& out) {
    out.list("bones");
    for (const auto& bone : kBones) {
      out.object().add("name", bone.name);
      // An empty parent marks the root. It alone gets the scale, which its children inherit; on
      // further bones it would multiply.
      if (!bone.parent.empty()) out.add("parent", bone.parent);
      out.list("at").add(bone.x).add(bone.y).end();
      if (bone.turn != 0) out.add("turn", bone.turn);
      if (bone.parent.empty()) out.add("scale", kEnlarged);
      out.end();
    }
    out.end();
  }

  static void writeSlots(platform::JsonWriter& out) {
    out.list("slots");
    for (const auto& slot : kSlots)
      out.object().add("name", slot.name).add("part", slot.part).add("bone", slot.bone).end();
    out.end();
  }

  void writeSkins(platform::JsonWriter& out) const {
    out.object("skins");
    for (const auto& [skin, pictures] : skins_) {
      out.object(skin);
      for (const auto& [name, picture] : pictures) {
        // A look such as "lian/faint" sits in the same place as its slot "lian", so only the name
        // before the '/' is looked up. Each slot name handed to put needs a row in kSlots.
        const std::string slotName = name.substr(0, name.find('/'));
        const auto& slot = *std::ranges::find(kSlots, slotName, [](const auto& it) { return it.name; });
        out.object(name).add("picture", picture);
        out.list("at").add(slot.x).add(slot.y).end();
        out.add("turn", slot.turn).end();
      }
      out.end();
    }
    out.end();
  }

  static void writeAct(platform::JsonWriter& out, const std::string& name) {
    const auto act = std::ranges::find_if(kActs, [&](const Act& it) { return name.starts_with(it.start); });
    // An animation that fits no row is left out of the skeleton.
    if (act == std::end(kActs)) return;
    Tracks bones;
    for (const auto& it : act->tracks)
      if (!it.bone.empty()) bones[std::string(it.bone)].push_back({it.track, std::string(it.keys)});
    out.object(name).add("seconds", act->seconds).add("plays", act->plays);
    // The key at 0 picks "lian/faint" from the start, and no later key opens the eyes again.
    if (act->eyesShut) writeTracks(out, "slots", {{"lian", {{"look", R"([0, "faint"])"}}}});
    writeTracks(out, "bones", bones);
    out.end();
  }

  // Only a reference, and the weapons draw with it when the atlas job runs, so the motifs must
  // outlive the jobs. Those drawings also hold this figure's address, so it must not be copied or
  // moved once it wears a weapon.
  const Motifs& motifs_;
  Sex sex_;
  Atlas atlas_;
  std::vector<std::string> pictures_;
  std::map<std::string, std::map<std::string, std::string>> skins_;
};

}  // namespace

void addHeroes(Jobs& jobs, const Motifs& motifs, const std::vector<Clothes>& clothes,
               const std::vector<std::string>& attacks) {
  std::vector<std::string> animations{"daiji", "shoushang", "binsi", "siwang", "fuhuo"};
  animations.insert(animations.end(), attacks.begin(), attacks.end());
  // Lists all animations and clothes in order and is the same for both sexes, so a change to any
  // piece makes the files of both figures again.
  std::string recipe;
  for (const std::string& name : animations) recipe += name + " ";
  for (const Clothes& it : clothes) recipe += it.skin + ":" + it.part + " ";

  for (const Sex& sex : {Sex{"nan", false}, Sex{"nv", true}}) {
    // Shared, because the three jobs need the figure after this function has returned.
    const auto hero = std::make_shared<Hero>(motifs, sex);
    for (const Clothes& it : clothes) {
      // Skins beginning with the other sex's name are left out, except for capes, which fit both.
      // A name with neither beginning goes to both figures.
      const bool ofOtherSex = it.skin.starts_with(sex.female ? "nan_" : "nv_") && it.part != "beishi";
      // For clothes and hats the last digit is the tier and the one before it the kind: digits
      // ending in 32 mean kind 3 in tier 2. For other parts the last digit is the kind.
      const bool tiered = it.part == "yifu" || it.part == "toushi";
      if (!ofOtherSex) hero->wear(it, digit(it.skin, tiered ? 1 : 0));
    }
    hero->pack();
    const std::string start = "animations/hero/" + sex.name + "/" + sex.name;
    jobs.push_back(textJob(start + ".json", recipe, [=] { return hero->skeleton(animations); }));
    jobs.push_back(textJob(start + ".atlas", recipe, [=] { return hero->describeAtlas(); }));
    jobs.push_back({start + ".png", recipe, [=](const std::string& path) { hero->drawAtlas(path); }});
  }
}

}  // namespace art
