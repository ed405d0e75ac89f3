#include <algorithm>
#include <cmath>

#include "art/Jobs.h"
#include "art/Motifs.h"
#include "art/Texts.h"

namespace art {

namespace {

/// What stands behind the drawing of a picture.
enum class Frame {
  Bare,    ///< nothing
  Scene,   ///< nothing, and the motif is measured in pixels from the middle
  Disc,    ///< a round coloured badge
  Tile,    ///< a coloured square with round corners
  Emblem,  ///< the same in the dark shade of the colour that tells a skill's or buff's kind
  Crest,   ///< a coat of arms with a golden rim
  Flag,    ///< a war flag on its bar
  Card,    ///< a playing card
  Page,    ///< a sheet of parchment with a scene
  Words,   ///< no drawing: the remark in outlined letters, as wide as it is long
  Speech,  ///< the remark in a bubble, high enough to clear the speaker's head
  Shape,   ///< a plain white shape: a stencil
  Circle,  ///< a round stencil
};

/// How the pictures of a folder look. The first row whose beginning fits a path holds.
constexpr struct {
  std::string_view start;
  Frame frame;
  int width, height;
  std::string_view color = {};  ///< without one, the remark chooses
} kFolders[] = {
    {"jineng/mingzi/", Frame::Words, 0, 46, "gold"},
    {"jineng/", Frame::Emblem, 120, 120, "night"},
    {"buff/mingzi/", Frame::Words, 0, 36, "ice"},
    {"buff/", Frame::Emblem, 48, 48, "night"},
    {"explorecommon/xuemai/", Frame::Words, 0, 40, "cream"},
    {"explorecommon/jinengming/", Frame::Words, 0, 46, "gold"},
    {"explorecommon/guaiwuyingzi", Frame::Bare, 116, 116},
    {"explorecommon/", Frame::Disc, 48, 48},
    {"icons/skill/", Frame::Circle, 104, 104},
    {"icons/common/", Frame::Bare, 56, 56},
    {"icons/kind/", Frame::Disc, 34, 34},
    {"icons/equipkind/jie_", Frame::Bare, 32, 32},
    {"icons/equipkind/", Frame::Disc, 40, 40, "ash"},
    {"icons/profession/touxiang", Frame::Disc, 150, 150},
    {"icons/profession/lihui", Frame::Bare, 400, 400},
    {"icons/profession/", Frame::Bare, 88, 88},
    {"icons/bloodline/kapai_", Frame::Card, 150, 210, "red"},
    {"icons/bloodline/", Frame::Disc, 88, 88, "red"},
    {"icons/formation/", Frame::Flag, 150, 150, "navy"},
    {"icons/talent/", Frame::Disc, 80, 80, "blue"},
    {"icons/birth/", Frame::Disc, 64, 64, "violet"},
    {"icons/building/", Frame::Tile, 160, 160, "sand"},
    {"icons/taunt/", Frame::Speech, 104, 98},
    {"icons/", Frame::Bare, 88, 88},
    {"monster/", Frame::Disc, 110, 110, "moss"},
    {"terrain/icon_", Frame::Bare, 56, 56},
    {"terrain/", Frame::Bare, 110, 110},
    {"doors/doorway", Frame::Scene, 720, 620},
    {"doors/", Frame::Bare, 360, 360},
    {"events/niche", Frame::Scene, 568, 320},
    {"events/", Frame::Bare, 300, 300},
    {"offers/", Frame::Bare, 400, 400},
    {"help/", Frame::Page, 600, 760},
    {"tutorial/", Frame::Page, 560, 380},
    {"hub/places/", Frame::Scene, 320, 320},
    {"hub/backdrops/", Frame::Scene, 720, 1600},
    {"huizhang/", Frame::Crest, 96, 96},
    {"biaoqing/", Frame::Disc, 54, 54, "gold"},
    {"diwu/boss_", Frame::Bare, 348, 348},
    {"diwu/dong", Frame::Bare, 116, 116},
    {"diwu/", Frame::Scene, 720, 1600},
    {"GUI/", Frame::Shape, 150, 150},
    {"", Frame::Tile, 88, 88},
};

constexpr int kCell = 116;            ///< the side of a cell of the board
constexpr double kBubbleMiddle = 23;  ///< from the top of the picture

/// Colours that a remark chooses from.
constexpr std::string_view kColors[] = {"red", "fire", "amber",  "leaf", "moss",
                                        "sky", "blue", "violet", "pink"};

/// Remarks that have a fixed colour.
// clang-format off
constexpr struct {
  std::string_view word, color;
} kWordColors[] = {
    {"火", "fire"},    {"水", "blue"},    {"土", "wood"},   {"风", "mint"},    {"暗", "violet"},
    {"光", "gold"},    {"打击", "ash"},   {"穿刺", "steel"}, {"劈砍", "red"},   {"混合", "violet"},
    {"战斗", "red"},   {"防御", "blue"},  {"生存", "leaf"},  {"隐秘", "night"}, {"魔能", "violet"},
    {"虔诚", "gold"},  {"燃", "fire"},    {"冰", "sky"},     {"毒", "moss"},    {"血", "red"},
    {"青苔", "moss"},  {"沉水", "blue"},  {"余烬", "fire"},  {"神殿", "gold"},  {"高塔", "violet"},
    {"险", "red"},     {"出口", "leaf"},
};
// clang-format on

Paint colorOf(const Named& row, std::string_view fixed) {
  if (!fixed.empty()) return paint(row.color.empty() ? fixed : row.color);
  for (const auto& known : kWordColors)
    if (known.word == row.remark) return paint(known.color);
  size_t sum = 0;
  for (const unsigned char letter : row.remark) sum = sum * 31 + letter;
  return paint(kColors[sum % std::size(kColors)]);
}

/// Empty if the picture has none.
std::string motifOf(const Motifs& motifs, const Named& row) {
  return motifs.firstOf({folderAndStem(row.path), stem(row.path), row.remark});
}

/// The picture's motif if there is one, else the remark in letters.
void drawSubject(Painter& painter, const Motifs& motifs, const Named& row, double x, double y, double size) {
  if (const std::string motif = motifOf(motifs, row); !motif.empty())
    return motifs.drawFitted(painter, motif, x, y, size);
  const double height = size * (countLetters(row.remark) > 1 ? 0.5 : 0.74);
  painter.words(x, y, height, row.remark, paint("cream"), paint("brown"), size * 0.96);
}

/// Parchment with a title, if there is one, and a lesson, whose motif is laid out in pixels.
void drawPage(Painter& painter, const Motifs& motifs, const Named& row) {
  const double w = painter.width(), h = painter.height();
  painter.box(w / 2, h / 2, w - 8, h - 8, 26);
  painter.plain(paint("cream").lighter(0.4));
  painter.box(w / 2, h / 2, w - 8, h - 8, 26);
  painter.stroke(paint("sand"), 3);
  if (!row.title.empty()) painter.words(w / 2, 48, 40, row.title, paint("brown"), {0, 0, 0, 0}, w - 80);
  drawSubject(painter, motifs, row, w / 2, h / 2, Motifs::kFullSize);
}

void drawFrame(Painter& painter, Frame frame, Paint color) {
  const double w = painter.width(), h = painter.height(), line = std::clamp(w / 34, 1.2, 4.0);
  switch (frame) {
    case Frame::Disc:
      painter.ellipse(w / 2, h / 2, w / 2 - line - 1, h / 2 - line - 1);
      painter.fill(color, line);
      painter.ellipse(w / 2, h / 2, w / 2 - line * 3, h / 2 - line * 3);
      painter.stroke(paint("white").faded(0.35), line * 0.8);
      break;
    case Frame::Tile:
    case Frame::Card:
      painter.box(w / 2, h / 2, w - line * 2 - 2, h - line * 2 - 2, w * 0.16);
      painter.fill(color, line);
      painter.glow(w / 2, h / 2, w * 0.6, color.lighter(0.7).faded(0.7));
      painter.box(w / 2, h / 2, w - line * 6, h - line * 6, w * 0.12);
      painter.stroke(paint("white").faded(0.35), line * 0.8);
      break;
    case Frame::Emblem:
      painter.box(w / 2, h / 2, w - line * 2 - 2, h - line * 2 - 2, w * 0.16);
      painter.fill(color, line);
      painter.box(w / 2, h / 2, w - line * 5, h - line * 5, w * 0.12);
      painter.fade(color.mixed(paint("black"), 0.58), color.mixed(paint("black"), 0.36));
      painter.glow(w / 2, h / 2, w * 0.55, color.lighter(0.45).faded(0.8));
      break;
    case Frame::Crest:
      painter.enter(w / 2, h / 2, w / Motifs::kFullSize);
      painter.path("M -42 -42 Q 0 -50 42 -42 L 42 6 Q 40 34 0 47 Q -40 34 -42 6 Z");
      painter.fill(paint("gold"));
      painter.path("M -35 -36 Q 0 -42 35 -36 L 35 5 Q 33 28 0 39 Q -33 28 -35 5 Z");
      painter.fill(color, 2);
      painter.leave();
      break;
    case Frame::Flag:
      painter.enter(w / 2, h / 2, w / Motifs::kFullSize);
      painter.path("M -38 -42 L 38 -42 L 38 47 L 0 34 L -38 47 Z");
      painter.fill(color, 2.4);
      painter.path("M -32 -36 L -32 38 L 0 28 L 32 38 L 32 -36");
      painter.stroke(paint("gold").faded(0.7), 1.6);
      painter.box(0, -42, 92, 8, 4);
      painter.fill(paint("wood"), 2.4);
      painter.leave();
      break;
    case Frame::Speech:
      painter.box(w / 2, kBubbleMiddle, w - 6, 40, 16);
      painter.fill(paint("white"), 2.5);
      painter.path("M 56 43 L 72 43 L 76 54 Z");
      painter.plain(paint("brown"));
      break;
    case Frame::Shape:
    case Frame::Circle:
      painter.box(w / 2, h / 2, w, h, w * (frame == Frame::Circle ? 0.5 : 0.16));
      painter.plain(paint("white"));
      break;
    default:
      break;
  }
}

void drawPicture(const Motifs& motifs, const Named& row, const std::string& path) {
  const auto& folder =
      *std::ranges::find_if(kFolders, [&](const auto& it) { return row.path.starts_with(it.start); });
  const Paint color = colorOf(row, folder.color);
  const double letter = folder.height * 0.9;
  const int width =
      folder.width ? folder.width : int(countLetters(row.remark) * letter + folder.height * 0.4);
  Painter painter(width, folder.height);
  const double x = width / 2.0, y = folder.height / 2.0;
  drawFrame(painter, folder.frame, color);
  switch (folder.frame) {
    case Frame::Words:
      painter.words(x, y, letter, row.remark, color, paint("brown"), width - letter * 0.24);
      break;
    case Frame::Speech:
      painter.words(x, kBubbleMiddle, 24, row.remark, paint("brown"), {0, 0, 0, 0}, width - 20);
      break;
    case Frame::Scene:
      motifs.draw(painter, motifOf(motifs, row), x, y, 1);
      break;
    case Frame::Page:
      drawPage(painter, motifs, row);
      break;
    case Frame::Shape:
    case Frame::Circle:
      break;
    case Frame::Bare:
      drawSubject(painter, motifs, row, x, y, width);
      break;
    case Frame::Emblem:
      drawSubject(painter, motifs, row, x, y, width * 0.8);
      break;
    case Frame::Crest:
    case Frame::Flag:
      drawSubject(painter, motifs, row, x, y * 0.92, width * 0.6);
      break;
    default:
      drawSubject(painter, motifs, row, x, y, width * 0.72);
  }
  painter.save(path);
}

/// Strips of digits. The glyph before "0" stands for "/" and shows the strip's sign.
constexpr struct {
  std::string_view name;
  int width, height;
  std::string_view sign, color;
} kStrips[] = {
    {"lv0-9", 16, 20, "", "cream"},
    {"loading_shuzi", 16, 19, "", "cream"},
    {"jinzi", 30, 38, "", "gold"},
    {"heroNumberChange/shiqi", 24, 32, "-", "fire"},
    {"heroNumberChange/wuligongji", 44, 77, "-", "fire"},
    {"heroNumberChange/yuansugongji", 44, 77, "-", "lilac"},
    {"heroNumberChange/du", 44, 77, "-", "leaf"},
    {"heroNumberChange/jia", 44, 77, "+", "leaf"},
    {"heroNumberChange/hudun1", 44, 77, "+", "sky"},
    {"heroNumberChange/hudun2", 44, 77, "-", "steel"},
    {"numberChange/juesejian", 22, 29, "-", "cream"},
    {"numberChange/guaiwujian", 17, 24, "", "cream"},
};

void drawStrip(int width, int height, std::string_view sign, Paint color, const std::string& path) {
  Painter painter(width * 11, height);
  const std::string digits = "0123456789";
  for (int i = 0; i <= 10; ++i) {
    const auto glyph = i == 0 ? sign : std::string_view(digits).substr(i - 1, 1);
    if (glyph.empty()) continue;
    const double size = std::min(height * 1.08, width * 1.62);
    painter.words(width * (i + 0.5), height / 2.0, size, glyph, color.lighter(0.2), paint("brown"),
                  width * 0.78);
  }
  painter.save(path);
}

/// Stencils: most cut a hole into the dark of the tutorial, as large as what it shows.
// clang-format off
constexpr struct {
  std::string_view name;
  int width, height;
} kStencils[] = {
    {"a", 100, 100},         {"dige", 116, 116},         {"jinengka", 150, 200},   {"putonggongji", 130, 130},
    {"quanghua", 240, 240},  {"zhuangbei", 116, 116},    {"chuanzhang", 180, 70},  {"zhiyexuanze", 180, 80},
    {"lingqu", 130, 70},     {"jiazushouhu", 180, 180},  {"gongnenglan", 144, 130}, {"zhiye", 170, 170},
    {"xuemai", 170, 170},    {"yuanlaohui", 170, 170},   {"shangdian", 170, 170},  {"renwu", 110, 110},
    {"jiazu", 130, 130},     {"moku", 600, 200},         {"shilian", 600, 200},    {"wujingaota", 600, 200},
    {"rongyaoshengdian", 600, 200}, {"peiouzhezhao", 216, 274},
};
// clang-format on

/// Fog over a cell: a frame for each sum of cleared corners (1 right top, 2 left top, 4 right bottom,
/// 8 left bottom), so soft that neighbours join without a seam.
void drawFog(const std::string& path) {
  constexpr int kPitch = 119;
  Painter painter(kPitch * 4, kPitch * 4);
  const Paint fog = paint("black").faded(0.4);  // the motif "gloom" continues it
  for (int frame = 0; frame < 16; ++frame) {
    const double fogged[] = {frame & 1 ? 0.0 : 1.0, frame & 2 ? 0.0 : 1.0, frame & 4 ? 0.0 : 1.0,
                             frame & 8 ? 0.0 : 1.0};
    for (int y = 0; y < kCell; ++y) {
      for (int x = 0; x < kCell; ++x) {
        const double u = (x + 0.5) / kCell, v = (y + 0.5) / kCell;
        const double top = fogged[1] + (fogged[0] - fogged[1]) * u,
                     bottom = fogged[3] + (fogged[2] - fogged[3]) * u;
        const double billow = 0.035 * std::sin(u * 6.283) * std::sin(v * 6.283);
        const double density = std::clamp((top + (bottom - top) * v + billow - 0.3) / 0.4, 0.0, 1.0);
        cairo_rectangle(painter.pen(), frame / 4 * kPitch + 1 + x, frame % 4 * kPitch + 1 + y, 1, 1);
        painter.plain(fog.faded(density * density * (3 - 2 * density)));
      }
    }
  }
  painter.save(path);
}

/// A frame around a square of cells. It runs along their edge, clear of a monster's numbers.
void drawMark(Paint color, bool filled, int cells, const std::string& path) {
  constexpr int kMargin = 6;
  const int side = kCell * cells;
  Painter painter(side + 2 * kMargin, side + 2 * kMargin);
  const auto outline = [&] { painter.box(side / 2 + kMargin, side / 2 + kMargin, side, side, 10); };
  if (filled) {
    outline();
    painter.plain(color.faded(0.35));
  }
  outline();
  painter.stroke(paint("brown").faded(0.6), 7);
  outline();
  painter.stroke(color.lighter(0.2), 5);
  painter.save(path);
}

/// The nine pictures around a tip, cut from one dark panel with round corners.
// clang-format off
constexpr struct {
  std::string_view name;
  int x, y;
} kTipParts[] = {
    {"corner_lt", 0, 0}, {"top", 1, 0},  {"corner_rt", 2, 0}, {"left", 0, 1},      {"fill", 1, 1},
    {"right", 2, 1},     {"corner_lb", 0, 2}, {"bot", 1, 2},       {"corner_rb", 2, 2},
};
// clang-format on

void drawTipPart(int column, int row, const std::string& path) {
  constexpr int kPart = 16;
  Painter painter(kPart, kPart);
  cairo_translate(painter.pen(), -column * kPart, -row * kPart);
  painter.box(kPart * 1.5, kPart * 1.5, kPart * 3 - 2, kPart * 3 - 2, kPart - 1);
  painter.plain(paint("brown").darker(0.4).faded(0.88));
  if (column != 1 || row != 1) {
    painter.box(kPart * 1.5, kPart * 1.5, kPart * 3 - 4, kPart * 3 - 4, kPart - 2);
    painter.stroke(paint("gold").faded(0.7), 1.6);
  }
  painter.save(path);
}

void drawStencil(int width, int height, const std::string& path) {
  Painter painter(width, height);
  drawFrame(painter, Frame::Shape, {});
  painter.save(path);
}

void drawBanner(Paint color, const std::string& path) {
  Painter painter(300, 48);
  painter.box(150, 24, 290, 40, 20);
  painter.fill(color.mixed(paint("black"), 0.55), 2);
  painter.save(path);
}

void drawPercent(const std::string& path) {
  Painter painter(24, 29);
  painter.words(12, 14, 24, "%", paint("cream"), paint("brown"), 19);
  painter.save(path);
}

/// What lies over a skill while it cools down.
void drawShade(const std::string& path) {
  Painter painter(120, 120);
  painter.box(60, 60, 118, 118, 19);
  painter.plain(paint("night").darker(0.4).faded(0.66));
  painter.save(path);
}

/// What lies behind the edit box for redeem codes.
void drawEditBox(const std::string& path) {
  Painter painter(348, 46);
  painter.box(174, 23, 344, 42, 12);
  painter.plain(paint("brown"));
  painter.box(174, 23, 344, 42, 12);
  painter.stroke(paint("sand"), 2);
  painter.save(path);
}

/// The bevel of a flagstone; its colour is that of the chamber below.
void drawFloor(const std::string& path) {
  Painter painter(116, 116);
  painter.box(58, 58, 114, 114, 10);
  painter.stroke(paint("black").faded(0.3), 4);
  painter.box(58, 58, 108, 108, 8);
  painter.fade(paint("cream").faded(0.12), paint("cream").faded(0.02));
  painter.box(58, 58, 92, 92, 6);
  painter.stroke(paint("black").faded(0.07), 2);
  painter.save(path);
}

/// The frames that mark cells of the board.
constexpr struct {
  std::string_view name, color;
  bool filled;
  int cells = 1;  ///< along one side; a boss takes three
} kMarks[] = {
    {"b1", "red", true},      {"b2", "gold", false}, {"b4", "red", true, 3},
    {"b5", "fire", false, 3}, {"b7", "leaf", false},
};
constexpr std::string_view kBannerColors[] = {"red", "blue", "violet"};

/// Pictures that screens name themselves.
void addOthers(Jobs& jobs) {
  const std::string common = "ui/explorecommon/";
  for (const auto& mark : kMarks)
    jobs.push_back({common + std::string(mark.name) + ".png", "mark", [&mark](const std::string& path) {
                      drawMark(paint(mark.color), mark.filled, mark.cells, path);
                    }});
  for (const auto& part : kTipParts)
    jobs.push_back({common + "tip9/p9_" + std::string(part.name) + ".png", "tip",
                    [&part](const std::string& path) { drawTipPart(part.x, part.y, path); }});
  for (size_t i = 0; i < std::size(kBannerColors); ++i)
    jobs.push_back({common + "diban" + std::to_string(i + 1) + ".png", "banner",
                    [i](const std::string& path) { drawBanner(paint(kBannerColors[i]), path); }});
  jobs.push_back({common + "cloud/cloud.png", "fog", drawFog});
  jobs.push_back({common + "baifen.png", "percent", drawPercent});
  jobs.push_back({"ui/exploerUI/CD.png", "shade", drawShade});
  jobs.push_back({"ui/mainUI2/UI_main_cd02.png", "shade", drawShade});
  jobs.push_back({"ui/mainUI2/zenyan.png", "edit box", drawEditBox});
  jobs.push_back({"diwu/surface.png", "floor", drawFloor});
  jobs.push_back({"ui/yinglingdianUI/zhezhao.png", "mask",
                  [](const std::string& path) { drawStencil(110, 110, path); }});
}

}  // namespace

void addPictures(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows) {
  for (const Named& row : rows)
    jobs.push_back({row.path, row.remark + row.color + row.title,
                    [&motifs, row](const std::string& path) { drawPicture(motifs, row, path); }});
  for (const auto& strip : kStrips)
    jobs.push_back({"ui/explorecommon/number/" + std::string(strip.name) + ".png", "strip",
                    [&strip](const std::string& path) {
                      drawStrip(strip.width, strip.height, strip.sign, paint(strip.color), path);
                    }});
  for (const auto& stencil : kStencils)
    jobs.push_back({"GUI/" + std::string(stencil.name) + ".png", "hole", [&stencil](const std::string& path) {
                      drawStencil(stencil.width, stencil.height, path);
                    }});
  addOthers(jobs);
}

}  // namespace art
