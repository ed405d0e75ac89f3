#pragma once
#include <SDL.h>

#include <vector>

#include "platform/render/Canvas.h"

namespace platform {

/// Collects what the nodes of a frame draw and hands it to the renderer in as few calls as the order allows:
/// shapes of the same texture go together when nothing that was drawn between them lies under the later one.
///
/// Masked pictures don't cost a change of the render target each: all of a frame share sheets, on which
/// each gets a place of the size that can be seen. First the stencils are drawn on one sheet, then the
/// pictures on another, there the stencils cut them out, and the frame shows the result like any picture.
class SdlCanvas final : public Canvas {
 public:
  /// Starts a frame of that size in pixels.
  void begin(int width, int height, double pixelScale);
  /// Draws everything on the current render target.
  void end();
  void releaseSheets();
  /// Draws one mask of each kind. The driver compiles a program for each way of blending when it is first
  /// used, which takes longer than a frame.
  void warmUp();
  /// The part of the frame that pictures would cover which are not ready.
  double shareLeftOut() const { return areaLeftOut_ / (double(width_) * height_); }

  void push(const Transform& placement, Color look) override;
  void pop() override;
  void triangles(const Texture* texture, std::span<const Vertex> corners, std::span<const int> indices,
                 bool additive) override;
  void beginClip(Rect inside) override;
  void endClip() override;
  void beginMask() override;
  void endMask(bool outside, const std::function<void()>& drawStencil) override;
  bool sees(Rect place) const override;
  Vec2 toPixelCorner() const override;

 private:
  struct State {
    Transform toPixels;
    Color look;
  };
  enum class Blend : uint8_t { Over, KeepInside, KeepOutside };
  /// Shapes that were drawn one right after the other.
  struct Run {
    int vertices, vertexEnd;
    int indices, indexEnd;
    int next = -1;  ///< of the same batch
  };
  /// Shapes that are submitted in one draw call.
  struct Batch {
    SDL_Texture* texture;
    SDL_Rect clip;
    int sheet;  ///< on which it is drawn, of those of its depth
    Blend blend;
    int firstRun, lastRun;
    int patch = -1, patches = 0;
  };
  /// A part of the screen that a batch covers.
  struct Patch {
    SDL_FRect box;
    float filled;  ///< how much of it really has shapes
    int next;
  };
  /// What is drawn on one surface: the frame, or the sheets of one depth.
  struct Drawing {
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::vector<Run> runs;
    std::vector<Batch> batches;
    std::vector<Patch> patches;
    int closed = 0;  ///< batches that take no more shapes

    struct Mark {
      int vertices, indices, runs, batches, patches;
    };
    Mark mark() const;
    void cutBack(Mark to);
    void close() { closed = int(batches.size()); }

    void add(SDL_Texture* texture, const SDL_Rect& clip, Blend blend, int firstVertex, int firstIndex);

   private:
    int findBatch(SDL_Texture* texture, const SDL_Rect& clip, Blend blend, const SDL_FRect& box) const;
    bool covers(const Batch& batch, const SDL_FRect& box) const;
    void cover(Batch& batch, const SDL_FRect& box);
  };
  struct Sheet {
    SDL_Texture* pictures = nullptr;
    SDL_Texture* stencils = nullptr;
    int height = 0;  ///< it is as wide as the frame
    int used = 0;    ///< rows
  };
  /// Masks in masks: each depth has sheets of its own and is drawn before the one around it.
  struct Depth {
    Drawing pictures;
    Drawing stencils;
    std::vector<Sheet> sheets;
    int sheet = 0;
    SDL_Point free{0, 0};
    int rowHeight = 0;
  };
  struct OpenMask {
    Drawing* around;
    Drawing::Mark mark;
    bool aroundIsStencil;
  };
  struct OpenClip {
    SDL_Rect before;
    Rect slanted;  ///< a rotated clip is a mask
    bool isMask;
  };

  SDL_Texture* textureOf(const Texture* texture);
  void quad(SDL_Texture* texture, SDL_FRect place, SDL_FRect part, SDL_FPoint textureSize, Blend blend);
  SDL_Rect boundsFrom(const Drawing& drawing, Drawing::Mark mark) const;
  void drawAround(SDL_Rect hole, SDL_Rect all, const Drawing& drawing, Drawing::Mark from);
  Sheet createSheet(int rows) const;
  static void releaseSheets(Depth& depth, size_t kept);
  SDL_Rect placeOnSheet(Depth& depth, int width, int height);
  void moveTo(Drawing& drawing, Drawing::Mark from, SDL_Rect cut, SDL_Point place, int sheet);
  void drawOn(SDL_Texture* target, const Drawing& drawing, int sheet, int usedRows);
  void draw(const Drawing& drawing, int sheet);

  int width_ = 0;
  int height_ = 0;
  std::vector<State> states_;
  std::vector<OpenClip> clips_;
  std::vector<OpenMask> masks_;
  SDL_Rect clip_{};
  Drawing frame_;
  std::vector<std::unique_ptr<Depth>> depths_;
  Drawing* on_ = &frame_;
  bool isStencil_ = false;
  double areaLeftOut_ = 0;
};

}  // namespace platform
