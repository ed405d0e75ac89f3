/*
 * Lays out styled runs as lines of letters and draws them from the shared glyph atlas. The
 * constructor measures each letter, breaks the text into lines and places them; runs, letters,
 * fonts and pictures refer to one another by index from then on. Drawing works on parts of several
 * lines, whose finished corners are kept together with the atlas generation they were built for. A
 * part is built again when it moves, is being revealed or its generation is no longer current. If
 * glyphs are still lacking, it keeps its old corners for as long as their texture exists.
 */
#include "platform/text/TextBlock.h"

#include <algorithm>
#include <cmath>

#include "platform/render/Texture.h"
#include "platform/scene/Actions.h"
#include "platform/scene/Node.h"
#include "platform/scene/Stage.h"
#include "platform/text/Glyphs.h"
#include "platform/text/LineBreaks.h"
#include "platform/text/Utf8.h"

namespace platform {

namespace {

// The letter that stands for a picture. breakLines counts it as wide, so a line may break on
// either side of it unless the neighbour forbids it.
constexpr char32_t kPicture = 0xFFFC;
// Lines are skipped, built and drawn in such groups: 40 lines make parts of 16, 16 and 8.
constexpr size_t kLinesInPart = 16;
constexpr double kTightest = 0.85;  // of the line height: closer lines would run into one another
constexpr int kLargestGlyph = 400;  // pixels; larger letters are stretched
// In pixels, too: rasterising takes time and memory with the square of these.
constexpr double kWidestOutline = 60, kWidestBlur = 12;

/// What is drawn under what: a line's shadows lie below all its outlines, these below all its letters.
enum Layer { Shadow, Glow, Outline, Face, LayerCount };

/// How a layer of a run looks; nothing is drawn for one that can't be seen.
struct LayerStyle {
  Color color;
  Vec2 offset;
  double outline = 0;
  double blur = 0;
};

LayerStyle styleOf(const TextRun& run, int layer) {
  constexpr double kGlowReach = 2;
  switch (layer) {
    case Shadow:
      // The shadow is as wide as the outlined letter, not just its face.
      return {run.shadow.color, run.shadow.offset, double(run.style.outlineWidth), double(run.shadow.blur)};
    case Glow:
      return {run.glow, {}, run.style.outlineWidth + kGlowReach, kGlowReach};
    case Outline:
      if (run.style.outlineWidth > 0) return {run.style.outline, {}, double(run.style.outlineWidth)};
      // With an alpha of 0, addLetters skips the layer and asks the atlas for no glyphs.
      return {{0, 0, 0, 0}};
    default:
      return {run.style.color};
  }
}

void addGlyph(std::vector<Vertex>& corners, const Glyph& glyph, Vec2 pen, double scale, Color color) {
  // Glyph offsets grow downward but the canvas upward, hence the minus. `scale` turns the glyph's
  // pixels into design units.
  const Vec2 topLeft = pen + Vec2{glyph.offset.x, -glyph.offset.y} * scale;
  const Vec2 size = glyph.part.size * scale;
  const Vec2 from = glyph.part.origin, to = from + glyph.part.size;
  corners.push_back({topLeft, color, from});
  corners.push_back({topLeft + Vec2{size.x, 0}, color, {to.x, from.y}});
  corners.push_back({topLeft + Vec2{size.x, -size.y}, color, to});
  corners.push_back({topLeft - Vec2{0, size.y}, color, {from.x, to.y}});
}

double seen(const Reveal* reveal, size_t letter) {
  // Letters fade in one after another: with `begun` 5 and `fading` 4, letter 1 is fully there,
  // letter 3 half and letter 5 not yet.
  return reveal ? std::clamp((reveal->begun - double(letter)) / reveal->fading, 0.0, 1.0) : 1;
}

/// How much larger than designed a node is shown at rest. The scale of a node with an action does not count:
/// it is likely to pass, and a text that pops up must not need glyphs of every size on its way.
double enlargementOf(const Node& node) {
  double scale = 1;
  for (const Node* it = &node; it; it = it->parent())
    if (!Actions::runsOn(*it)) scale *= std::abs(it->scale().y);
  // A text shown smaller than designed counts as 1, so its glyphs are not rasterised below the
  // design size.
  return std::max(1.0, scale);
}

/// `Canvas::toPixelCorner` for a node that rests at that enlargement.
Vec2 toPixelCorner(Canvas& canvas, double enlargement) {
  if (enlargement == 1) return canvas.toPixelCorner();
  // Under this scale one unit is 1/enlargement of the node's own, so the shift found is divided by
  // the enlargement to fit the node again.
  canvas.push({.a = 1 / enlargement, .d = 1 / enlargement}, {});
  const Vec2 shift = canvas.toPixelCorner();
  canvas.pop();
  return shift / enlargement;
}

}  // namespace

// The order is fixed: breakLines needs the advances, and its spans are indices into `letters_`,
// which `place` then reads to set positions.
TextBlock::TextBlock(std::vector<TextRun> runs, double width, Align align) : runs_(std::move(runs)) {
  std::u32string text;
  std::vector<double> advances;
  measure(text, advances);
  // The measures start at 0 because measureLine only raises ascent and descent.
  for (const LineSpan& span : breakLines(text, advances, width))
    lines_.push_back({span.first, span.end, 0, 0, 0});
  place(width, align);
}

void TextBlock::measure(std::u32string& text, std::vector<double>& advances) {
  for (size_t i = 0; i < runs_.size(); ++i) {
    TextRun& run = runs_[i];
    Font& font = openFont(run.style.font);
    // Each run gets a font, pictures included, so that `fonts_` can be indexed by run; a picture's
    // font still counts for the height of its line.
    fonts_.push_back(&font);
    if (!run.picture.empty()) {
      // Stays empty in a text without pictures, which lets `draw` pass over drawPictures.
      pictures_.resize(runs_.size());
      Picture& picture = pictures_[i];
      picture.texture = textures.load(run.picture);
      // No letter is added for a picture that didn't load, so drawPictures never meets one without
      // a texture.
      if (!picture.texture) continue;
      picture.size = picture.texture->size() * run.scale;
      letters_.push_back({kPicture, uint32_t(i), 0, float(picture.size.x)});
    }
    for (const char32_t code : toLetters(run.text)) {
      const double advance = font.advance(code) * run.style.size + run.style.letterSpacing;
      letters_.push_back({code, uint32_t(i), 0, code == U'\n' ? 0.f : float(advance)});
    }
    // From here on the text lives in `letters_`; the run is needed only for its look.
    run.text.clear();
  }
  // Letter, text and advance share one index, on which the spans of breakLines depend.
  for (const Letter& letter : letters_) {
    text += letter.code;
    advances.push_back(letter.advance);
  }
}

void TextBlock::place(double width, Align align) {
  std::vector<double> lengths;
  double top = 0;
  for (Line& line : lines_) {
    // Lower than real spacings, so that the largest in the line wins even if it is negative.
    double spacing = -1e9;
    lengths.push_back(measureLine(line, spacing));
    const double height = line.ascent + line.descent;
    line.baseline = top + line.ascent;
    size_ = {std::max(size_.x, lengths.back()), top + height};
    // With a height of 20 and a spacing of -5, lines would be 15 apart; the limit keeps them at
    // 17.
    top += std::max(height * kTightest, height + spacing);
  }
  // A line can still be longer than the width, with one very wide letter or with spaces before a
  // "\n". Its shift below is then negative when centred or right-aligned.
  if (width > 0) size_.x = std::min(size_.x, width);
  size_ = {std::ceil(size_.x), std::ceil(size_.y)};

  const double share = align == Align::Left ? 0 : align == Align::Center ? 0.5 : 1;
  for (size_t i = 0; i < lines_.size(); ++i) {
    const float shift = float((size_.x - lengths[i]) * share);
    for (size_t k = lines_[i].first; k < lines_[i].end; ++k) letters_[k].x += shift;
  }
  for (size_t i = 0; i < lines_.size(); i += kLinesInPart)
    parts_.push_back({i, std::min(i + kLinesInPart, lines_.size())});
}

/// Places the letters of a line from its left end and returns its length. The largest letter makes the
/// line's height.
double TextBlock::measureLine(Line& line, double& spacing) {
  const auto stretch = [&](uint32_t run) {
    const TextStyle& style = runs_[run].style;
    line.ascent = std::max(line.ascent, fonts_[run]->ascent() * style.size);
    line.descent = std::max(line.descent, fonts_[run]->descent() * style.size);
    spacing = std::max(spacing, style.lineSpacing);
  };
  double length = 0;
  for (size_t i = line.first; i < line.end; ++i) {
    Letter& letter = letters_[i];
    letter.x = float(length);
    length += letter.advance;
    stretch(letter.run);
    // A picture stands on the bottom of the line, not on the baseline: one 40 high in a line with
    // descent 5 needs an ascent of 35. The run's font has to be counted first, as it may raise the
    // descent.
    if (letter.code == kPicture)
      line.ascent = std::max(line.ascent, pictures_[letter.run].size.y - line.descent);
  }
  const bool isEmpty = line.first == line.end;
  // An empty line has no letters of its own, so it takes its height from the "\n" that ends it or,
  // at the end of the text, from the last run.
  if (isEmpty && !runs_.empty())
    stretch(line.first < letters_.size() ? letters_[line.first].run : uint32_t(runs_.size() - 1));
  return length;
}

double TextBlock::caret(size_t letter) const {
  // An index past the last letter gives that letter's right end, and 0 in an empty text.
  if (letter < letters_.size()) return letters_[letter].x;
  return letters_.empty() ? 0 : letters_.back().x + letters_.back().advance;
}

void TextBlock::draw(Canvas& canvas, const Node& owner, Vec2 corner, const Reveal* reveal) {
  constexpr double kOverhang = 8;  // outlines, shadows and long strokes reach out of the lines
  // By then even the last letter has faded in completely, so the text can go back to corners that
  // are kept between frames.
  if (reveal && reveal->begun >= double(letters_.size()) + reveal->fading) reveal = nullptr;
  const bool moved = corner != corner_;
  corner_ = corner;
  // 0 means not measured yet. Later draws keep the value, so the glyph sizes stay the same while
  // the node's scale changes.
  if (enlargement_ == 0) enlargement_ = enlargementOf(owner);
  // Puts the origin on a pixel corner; the rounding in addLetters counts on that.
  const Vec2 toPixel = toPixelCorner(canvas, enlargement_);
  canvas.push({.tx = toPixel.x, .ty = toPixel.y}, {});
  for (Part& part : parts_) {
    const Line& first = lines_[part.firstLine];
    const Line& last = lines_[part.endLine - 1];
    // Baselines are measured from the top of the block, while the canvas counts from its bottom.
    const double bottom = size_.y - last.baseline - last.descent;
    const double top = size_.y - first.baseline + first.ascent;
    const Vec2 margin{kOverhang, kOverhang};
    if (!canvas.sees({corner + Vec2{0, bottom} - margin, Vec2{size_.x, top - bottom} + margin * 2})) {
      // `corner_` already holds the new place, so the next frame won't see the move. Without this
      // mark the part would come back into sight at its old place.
      if (moved) part.generation = -1;
      continue;
    }
    // No texture belongs to generation -1, so old corners can't be drawn if the build below fails.
    if (moved || reveal) part.generation = -1;
    if (part.generation != glyphs.generation()) build(part, corner, reveal);
    // May be the texture before the current one: after a renewal the old corners stay on screen
    // until all new glyphs are there.
    if (const Texture* atlas = glyphs.textureOf(part.generation))
      canvas.quads(atlas, part.corners);
    else
      glyphs.leaveOut(last.end - first.first);
    // Makes the first frame after the reveal build once more, with all letters at full opacity.
    if (reveal) part.generation = -1;
    if (!pictures_.empty()) drawPictures(canvas, part, corner, reveal);
  }
  canvas.pop();
}

void TextBlock::build(Part& part, Vec2 corner, const Reveal* reveal) const {
  // Shared by all blocks to reuse its memory, so only one thread may build at a time. The part
  // gets a copy once the corners are complete.
  static std::vector<Vertex> corners;
  // Rasterising the last glyphs may renew the atlas, which leaves the first ones behind.
  for (int tries = 0; tries < 2; ++tries) {
    const int generation = glyphs.generation();
    corners.clear();
    bool isWhole = true;
    // Layers form the outer loop so that the shadows of one line don't cover the letters of
    // another in the same part. `&=` goes on after a failure, so every layer asks for its glyphs.
    for (int layer = 0; layer < LayerCount; ++layer)
      isWhole &= addLetters(corners, part, corner, reveal, layer);
    if (!isWhole) return;
    // The atlas was renewed on the way, so the corners mix places from two textures. If that
    // happens in the second try too, the part stays as it was and a later frame tries again.
    if (generation != glyphs.generation()) continue;
    part.generation = generation;
    part.corners = corners;
    return;
  }
}

bool TextBlock::addLetters(std::vector<Vertex>& corners, const Part& part, Vec2 corner, const Reveal* reveal,
                           int layer) const {
  const double scale = stage.pixelScale() * enlargement_;
  const auto pixels = [&](double units, double most) {
    // Whatever is above 0 gets at least one pixel: 0.3 units at scale 2 would be 0.6 pixels and
    // become 1, while 0 stays 0.
    return units > 0 ? int(std::lround(std::clamp(units * scale, 1.0, most))) : 0;
  };
  bool isWhole = true;
  for (size_t at = part.firstLine; at < part.endLine; ++at) {
    const Line& line = lines_[at];
    // Matches no run, so the first letter of each line sets up the look.
    uint32_t run = uint32_t(-1);
    LayerStyle look;
    GlyphStyle style;
    double shrink = 1;
    for (size_t i = line.first; i < line.end; ++i) {
      const Letter& letter = letters_[i];
      if (letter.run != run) {
        run = letter.run;
        look = styleOf(runs_[run], layer);
        const int size = std::max(1, int(std::lround(runs_[run].style.size * scale)));
        style = {std::min(size, kLargestGlyph), pixels(look.outline, kWidestOutline),
                 pixels(look.blur, kWidestBlur)};
        // Size 300 at scale 2 needs 600 pixels but is rasterised at 400; 600 / 400 / 2 makes each
        // glyph pixel 0.75 units, and 400 of them span 300 again.
        shrink = double(size) / style.size / scale;
      }
      const double alpha = look.color.a * seen(reveal, i);
      if (alpha <= 0 || letter.code == kPicture || letter.code == U' ') continue;
      const Glyph* glyph = glyphs.glyph(*fonts_[run], letter.code, style);
      isWhole &= glyph != nullptr;  // the rest is asked for all the same, so that all are rasterised together
      // A glyph without ink has no size. It needs no corners, yet doesn't make the part
      // incomplete.
      if (!glyph || glyph->part.size.x == 0) continue;

      // Whole pixels keep the letters sharp.
      const Vec2 pen = corner + Vec2{letter.x, size_.y - line.baseline} + look.offset;
      const Vec2 start{std::round(pen.x * scale) / scale, std::round(pen.y * scale) / scale};
      const Color color{look.color.r, look.color.g, look.color.b, uint8_t(std::lround(alpha))};
      addGlyph(corners, *glyph, start, shrink, color);
    }
  }
  return isWhole;
}

void TextBlock::drawPictures(Canvas& canvas, const Part& part, Vec2 corner, const Reveal* reveal) const {
  for (size_t at = part.firstLine; at < part.endLine; ++at) {
    const Line& line = lines_[at];
    for (size_t i = line.first; i < line.end; ++i) {
      const Letter& letter = letters_[i];
      if (letter.code != kPicture) continue;
      const Picture& picture = pictures_[letter.run];
      // The picture's lower edge lies on the bottom of the line, matching the ascent that
      // measureLine reserved.
      const Vec2 middle = corner + Vec2{letter.x, size_.y - line.baseline - line.descent} + picture.size / 2;
      const Color color{255, 255, 255, uint8_t(std::lround(255 * seen(reveal, i)))};
      canvas.push(Transform::placing(middle, runs_[letter.run].rotation), color);
      // Drawn around the origin, so that the rotation turns the picture about its middle.
      canvas.picture(*picture.texture, {{}, picture.texture->size()}, {picture.size / -2, picture.size});
      canvas.pop();
    }
  }
}

}  // namespace platform
