#include "platform/text/Glyphs.h"

#include <SDL_ttf.h>

#include <algorithm>

#include "platform/base/Log.h"
#include "platform/files/Files.h"
#include "platform/render/Texture.h"
#include "platform/scene/Stage.h"

namespace platform {

GlyphAtlas glyphs;

namespace {

constexpr int kMeasuringSize = 1000;  // large enough for advances without a rounding that shows
constexpr int kFirstSide = 1024;
constexpr int kFullSide = 2048;
constexpr int kBorder = 1;  // empty pixels round each letter, so that neighbours don't shine in
/// Unhinted strokes look faint at a phone's sizes, so they grow to each side by this part of the letter's
/// size.
constexpr double kStemGrowth = 1.0 / 64;

uint8_t opacityAt(const SDL_Surface& drawn, int x, int y) {
  const auto* row = static_cast<const uint8_t*>(drawn.pixels) + size_t(y) * drawn.pitch;
  return uint8_t(reinterpret_cast<const uint32_t*>(row)[x] >> 24);
}

/// The rectangle around all that can be seen.
SDL_Rect inkOf(const SDL_Surface& drawn) {
  int left = drawn.w, right = 0, top = drawn.h, bottom = 0;
  for (int y = 0; y < drawn.h; ++y) {
    for (int x = 0; x < drawn.w; ++x) {
      if (!opacityAt(drawn, x, y)) continue;
      left = std::min(left, x), right = std::max(right, x + 1);
      top = std::min(top, y), bottom = std::max(bottom, y + 1);
    }
  }
  return {left, top, right - left, bottom - top};
}

/// A part of a surface in white, with an empty border.
Pixels cutOut(const SDL_Surface& drawn, SDL_Rect part, int border) {
  Pixels pixels{part.w + 2 * border, part.h + 2 * border, {}};
  pixels.rgba.assign(size_t(pixels.width) * pixels.height * 4, 255);
  for (size_t i = 3; i < pixels.rgba.size(); i += 4) pixels.rgba[i] = 0;
  for (int y = 0; y < part.h; ++y) {
    for (int x = 0; x < part.w; ++x)
      pixels.rgba[(size_t(y + border) * pixels.width + x + border) * 4 + 3] =
          opacityAt(drawn, part.x + x, part.y + y);
  }
  return pixels;
}

/// Lets every stroke grow to each side by `reach`, a pixel at most.
void thicken(Pixels& ink, double reach) {
  const int shortfall = int(255 * (1 - std::min(reach, 1.0)));
  for (const size_t step : {size_t(4), size_t(ink.width) * 4}) {
    const std::vector<uint8_t> thin = ink.rgba;
    for (size_t i = 3; i < thin.size(); i += 4) {
      const int beside = std::max(i < step ? 0 : thin[i - step], i + step < thin.size() ? thin[i + step] : 0);
      ink.rgba[i] = uint8_t(std::min(255, thin[i] + std::max(0, beside - shortfall)));
    }
  }
}

void blur(Pixels& ink, int radius) {
  const std::vector<uint8_t> sharp = ink.rgba;
  const int reach = 2 * radius + 1;
  for (int y = 0; y < ink.height; ++y) {
    for (int x = 0; x < ink.width; ++x) {
      int sum = 0;
      for (int v = std::max(0, y - radius); v <= std::min(ink.height - 1, y + radius); ++v) {
        for (int u = std::max(0, x - radius); u <= std::min(ink.width - 1, x + radius); ++u)
          sum += sharp[(size_t(v) * ink.width + u) * 4 + 3];
      }
      ink.rgba[(size_t(y) * ink.width + x) * 4 + 3] = uint8_t(sum / (reach * reach));
    }
  }
}

/// An open font file, for one thread at a time.
class Face {
 public:
  explicit Face(const std::string& path)
      : font_(path.empty() ? nullptr : TTF_OpenFont(path.c_str(), kMeasuringSize)) {
    if (!font_) return;
    TTF_SetFontHinting(font_, TTF_HINTING_NONE);
    TTF_SetFontKerning(font_, 0);
  }

  bool works() const { return font_ != nullptr; }
  double ascent() { return double(TTF_FontAscent(use({kMeasuringSize}))) / kMeasuringSize; }
  double descent() { return -double(TTF_FontDescent(use({kMeasuringSize}))) / kMeasuringSize; }

  double advance(char32_t letter) {
    int advance = 0;
    if (font_)
      TTF_GlyphMetrics32(use({kMeasuringSize}), letter, nullptr, nullptr, nullptr, nullptr, &advance);
    return double(advance) / kMeasuringSize;
  }

  /// The letter in white, cut to its ink and a border, with the place of its top left from the pen.
  Pixels draw(char32_t letter, GlyphStyle style, Vec2& offset) {
    if (!font_) return {};
    use(style);
    int left = 0;
    TTF_GlyphMetrics32(font_, letter, &left, nullptr, nullptr, nullptr, nullptr);
    SDL_Surface* drawn = TTF_RenderGlyph32_Blended(font_, letter, {255, 255, 255, 255});
    if (!drawn) return {};
    const int margin = 1 + 2 * style.blur + kBorder;
    const SDL_Rect ink = inkOf(*drawn);
    Pixels picture = SDL_RectEmpty(&ink) ? Pixels{} : cutOut(*drawn, ink, margin);
    SDL_FreeSurface(drawn);
    thicken(picture, style.size * kStemGrowth);
    if (style.blur > 0) {
      for (int pass = 0; pass < 2; ++pass) blur(picture, style.blur);
    }
    // The surface starts at the pen, or further left for a letter that reaches back, its outline included;
    // its ascent counts the outline twice.
    offset = {double(ink.x - margin - std::max(0, -left) - style.outline),
              double(ink.y - margin - (TTF_FontAscent(font_) - style.outline))};
    return picture;
  }

 private:
  TTF_Font* use(GlyphStyle style) {
    if (style.size != size_) TTF_SetFontSize(font_, size_ = style.size);
    if (style.outline != outline_) TTF_SetFontOutline(font_, outline_ = style.outline);
    return font_;
  }

  TTF_Font* font_;
  int size_ = 0;
  int outline_ = 0;
};

class TtfFont : public Font {
 public:
  TtfFont(const std::string& path, int number) : number(number), face(path), backgroundFace(path) {
    if (!face.works()) return;
    ascent_ = face.ascent();
    descent_ = face.descent();
  }

  double advance(char32_t letter) override {
    // Measuring reads the letter's outline from the file. Chinese characters are all equally wide.
    constexpr char32_t kFirstIdeograph = 0x4E00, kLastIdeograph = 0x9FFF;
    if (letter >= kFirstIdeograph && letter <= kLastIdeograph) letter = kFirstIdeograph;
    auto [known, isNew] = advances_.try_emplace(letter, 0);
    if (isNew) known->second = face.advance(letter);
    return known->second;
  }

  const int number;
  Face face;
  Face backgroundFace;  ///< for the thread that rasterises what frames have no time for

 private:
  std::unordered_map<char32_t, double> advances_;
};

/// Fonts live as long as the process: texts point at them.
struct Fonts {
  std::unordered_map<std::string, TtfFont*> byFile;
  std::vector<std::unique_ptr<TtfFont>> all;

  TtfFont& open(const std::string& file) {
    if (!TTF_WasInit()) TTF_Init();
    const std::string path = files.find(file);
    auto font = std::make_unique<TtfFont>(path, int(all.size()));
    if (!font->face.works()) {
      print("font " + file + (path.empty() ? " is missing" : " can't be read"));
      for (auto& other : all) {
        if (other->face.works()) return *other;
      }
    }
    all.push_back(std::move(font));
    return *all.back();
  }
};

Fonts& fonts() {
  static auto* fonts = new Fonts;
  return *fonts;
}

}  // namespace

Font& openFont(std::string_view file) {
  thread_local std::string key;
  key = file;
  auto [known, isNew] = fonts().byFile.try_emplace(key, nullptr);
  if (isNew) known->second = &fonts().open(key);
  return *known->second;
}

void GlyphAtlas::beginFrame(std::chrono::microseconds budget) {
  heldAScreen_ |= !behind_;
  if (!behind_) rasterised_.clear();  // their texts have gone
  budget_ = budget;
  behind_ = false;
  leftOut_ = 0;
  if (rasterising_.valid() && rasterising_.wait_for(budget) == std::future_status::ready)
    rasterised_.merge(rasterising_.get());
}

void GlyphAtlas::endFrame() {
  Drafts drafts = std::exchange(refused_, {});
  if (drafts.empty() || rasterising_.valid()) return;
  rasterising_ = std::async(std::launch::async, [drafts = std::move(drafts)]() mutable {
    for (auto& [key, draft] : drafts)
      draft.ink =
          static_cast<TtfFont*>(draft.font)->backgroundFace.draw(draft.letter, draft.style, draft.offset);
    SDL_TLSCleanup();  // frees the error text that a letter without ink left on this thread
    return std::move(drafts);
  });
}

const Glyph* GlyphAtlas::glyph(Font& font, char32_t letter, GlyphStyle style) {
  generation();
  auto& ttf = static_cast<TtfFont&>(font);
  const uint64_t key = uint64_t(letter) | uint64_t(style.size & 0x3FF) << 21 |
                       uint64_t(style.outline & 0x3F) << 31 | uint64_t(style.blur & 0x3F) << 37 |
                       uint64_t(ttf.number) << 43;
  if (const auto known = glyphs_.find(key); known != glyphs_.end()) return &known->second;
  Draft draft{&font, letter, style};
  const auto ready = rasterised_.find(key);
  const bool isReady = ready != rasterised_.end();
  if (budget_.count() <= 0 || (!isReady && rasterising_.valid())) {
    behind_ = true;
    if (!isReady) refused_.try_emplace(key, std::move(draft));
    return nullptr;
  }

  const auto start = std::chrono::steady_clock::now();
  if (isReady)
    draft = std::move(rasterised_.extract(ready).mapped());
  else
    draft.ink = ttf.face.draw(letter, style, draft.offset);
  const Glyph glyph = insert(std::move(draft));
  budget_ -= std::chrono::steady_clock::now() - start;
  return &(glyphs_[key] = glyph);
}

Glyph GlyphAtlas::insert(Draft draft) {
  // One that is larger than half the texture, such as a whole sentence in a single letter, is left out.
  const int side = std::max(draft.ink.width, draft.ink.height);
  if (side == 0 || side > kFullSide / 2) return {};
  const Vec2 size{double(draft.ink.width), double(draft.ink.height)}, border{kBorder, kBorder};
  const Vec2 corner = place(draft.ink.width, draft.ink.height);
  updateTexture(*texture_, int(corner.x), int(corner.y), std::move(draft.ink));
  return {{corner + border, size - border * 2}, draft.offset + border};
}

const Texture& GlyphAtlas::texture() {
  generation();
  return *texture_;
}

int GlyphAtlas::generation() {
  if (!texture_ || stage.pixelScale() != scale_) renew(std::max(side_, kFirstSide));
  return generation_;
}

const Texture* GlyphAtlas::textureOf(int generation) const {
  return generation == generation_       ? texture_.get()
         : generation == generation_ - 1 ? previous_.get()
                                         : nullptr;
}

void GlyphAtlas::renew(int side) {
  constexpr int kWhiteSpot = 4;
  side_ = side;
  scale_ = stage.pixelScale();
  ++generation_;
  behind_ = true;
  heldAScreen_ = false;
  glyphs_.clear();
  shelves_ = {{0, kWhiteSpot, side}};
  previous_ = std::exchange(texture_, makeBlankTexture({double(side), double(side)}));
  updateTexture(*texture_, 0, 0,
                {kWhiteSpot, kWhiteSpot, std::vector<uint8_t>(kWhiteSpot * kWhiteSpot * 4, 255)});
}

/// On the lowest shelf with room. A new shelf leaves some to spare, for the taller letters of the same size.
Vec2 GlyphAtlas::place(int width, int height) {
  Shelf* best = nullptr;
  for (Shelf& shelf : shelves_)
    if (shelf.height >= height && shelf.used + width <= side_ && (!best || shelf.height < best->height))
      best = &shelf;
  const Shelf fresh{shelves_.back().top + shelves_.back().height, height + height / 8, 0};
  const bool fitsWell = best && best->height <= height + height / 2;
  if (!fitsWell && fresh.top + fresh.height <= side_) best = &shelves_.emplace_back(fresh);
  if (!best) {
    renew(heldAScreen_ ? side_ : kFullSide);
    return place(width, height);
  }
  best->used += width;
  return {double(best->used - width), double(best->top)};
}

}  // namespace platform
