#pragma once
#include <chrono>
#include <future>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/base/Math.h"
#include "platform/render/Pixels.h"

namespace platform {

class Texture;

/// One font file. Its measures are for letters of size 1: multiply them by the size.
class Font {
 public:
  virtual ~Font() = default;
  double ascent() const { return ascent_; }
  double descent() const { return descent_; }
  virtual double advance(char32_t letter) = 0;

 protected:
  double ascent_ = 0.9;
  double descent_ = 0.2;
};

/// A font by its file, opened once. A missing one is replaced by another font, with a warning.
Font& openFont(std::string_view file);

/// How a glyph is rasterised, in pixels: its size, how far its outline reaches, and how soft its edge is.
struct GlyphStyle {
  int size = 24;
  int outline = 0;
  int blur = 0;
};

/// A rasterised glyph: its part of the shared texture, and the offset of that part's top left from the pen on
/// the baseline. y grows downward, as in the texture.
struct Glyph {
  Rect part;
  Vec2 offset;
};

/// The glyph atlas: one texture for all letters, so that texts are drawn in one batch. It also holds a white
/// pixel, which lets plain shapes join that batch. When it is full a fresh one follows, to which the texts on
/// the screen move over the next frames.
class GlyphAtlas {
 public:
  /// Rasterising a screen of new text takes longer than a frame, so each frame gets a limited time for it.
  void beginFrame(std::chrono::microseconds budget);
  /// Hands the glyphs that the frame had no time for to another thread.
  void endFrame();
  /// Nothing for a new glyph once the frame's budget is spent.
  const Glyph* glyph(Font& font, char32_t letter, GlyphStyle style);
  /// A glyph was refused in this frame, so another frame must follow.
  bool isBehind() const { return behind_; }
  /// Counts the letters of the texts that this frame lacks.
  void leaveOut(size_t letters) { leftOut_ += letters; }
  size_t lettersLeftOut() const { return leftOut_; }

  /// The current texture. Shapes may use the pixel `kWhite` of it.
  const Texture& texture();
  static constexpr Vec2 kWhite{2, 2};
  /// Changes when all letters have moved, because the texture was full or the frame got another size.
  int generation();
  /// The texture of the current generation or the one before; nothing for any other.
  const Texture* textureOf(int generation) const;

 private:
  struct Shelf {
    int top = 0;
    int height = 0;
    int used = 0;
  };
  /// A glyph on its way into the texture.
  struct Draft {
    Font* font;
    char32_t letter;
    GlyphStyle style;
    Pixels ink;
    Vec2 offset;
  };
  using Drafts = std::unordered_map<uint64_t, Draft>;

  Glyph insert(Draft draft);
  void renew(int side);
  Vec2 place(int width, int height);

  std::shared_ptr<Texture> texture_;
  std::shared_ptr<Texture> previous_;
  std::vector<Shelf> shelves_;
  std::unordered_map<uint64_t, Glyph> glyphs_;
  Drafts refused_;  ///< in this frame
  std::future<Drafts> rasterising_;
  Drafts rasterised_;
  size_t leftOut_ = 0;
  int side_ = 0;
  int generation_ = 0;
  double scale_ = 0;
  std::chrono::nanoseconds budget_{};
  bool behind_ = false;
  bool heldAScreen_ = false;  ///< some frame has found all its glyphs in the current texture
};

extern GlyphAtlas glyphs;

}  // namespace platform
