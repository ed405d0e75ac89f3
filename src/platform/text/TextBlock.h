#pragma once
#include <memory>
#include <string>
#include <vector>

#include "platform/render/Canvas.h"
#include "platform/text/TextStyle.h"

namespace platform {

class Font;
class Node;

/// Letters that appear one after another: how many have begun to, and how many are under way at a time.
struct Reveal {
  double begun = 0;
  double fading = 1;
};

/// A text laid out in lines, with the triangles that draw it. It is laid out once, and glyphs are rasterised
/// only for lines that come into view.
class TextBlock {
 public:
  /// Lines are at most `width` long; with 0 only "\n" breaks them.
  TextBlock(std::vector<TextRun> runs, double width, Align align);

  Vec2 size() const { return size_; }
  size_t letters() const { return letters_.size(); }
  size_t lines() const { return lines_.size(); }
  /// Where a caret stands before a letter of a block with one line.
  double caret(size_t letter) const;

  /// Draws with the block's lower-left corner at `corner` of `owner`. The letters are rasterised as large as
  /// the owner shows them when they are first drawn.
  void draw(Canvas& canvas, const Node& owner, Vec2 corner, const Reveal* reveal = nullptr);

 private:
  struct Letter {
    char32_t code;
    uint32_t run;
    float x;
    float advance;
  };
  struct Line {
    size_t first, end;
    double baseline;  ///< from the top of the block
    double ascent, descent;
  };
  /// Some lines that are drawn together.
  struct Part {
    size_t firstLine, endLine;
    int generation = -1;  ///< of the atlas that the triangles show
    std::vector<Vertex> corners;
  };
  struct Picture {
    std::shared_ptr<Texture> texture;
    Vec2 size;
  };

  void measure(std::u32string& text, std::vector<double>& advances);
  void place(double width, Align align);
  double measureLine(Line& line, double& spacing);
  /// Leaves the part as it is while some glyphs have to wait for a later frame.
  void build(Part& part, Vec2 corner, const Reveal* reveal) const;
  bool addLetters(std::vector<Vertex>& corners, const Part& part, Vec2 corner, const Reveal* reveal,
                  int layer) const;
  void drawPictures(Canvas& canvas, const Part& part, Vec2 corner, const Reveal* reveal) const;

  std::vector<TextRun> runs_;
  std::vector<Font*> fonts_;       ///< of each run
  std::vector<Picture> pictures_;  ///< of each run, empty when there are none
  std::vector<Letter> letters_;
  std::vector<Line> lines_;
  std::vector<Part> parts_;
  Vec2 size_;
  Vec2 corner_;
  double enlargement_ = 0;  ///< 0 until the first draw
};

}  // namespace platform
