#pragma once
#include <SDL.h>

#include <chrono>
#include <optional>

#include "platform/render/PictureReader.h"
#include "platform/render/Texture.h"

namespace platform {

/// The renderer, while a window is open.
SDL_Renderer* renderer();
/// Without a renderer textures keep their sizes and show nothing.
void setRenderer(SDL_Renderer* renderer);
/// Frees the graphics memory; call it before the renderer goes.
void releaseTextures();
/// A frame is collected before it is drawn, so what it shows must outlive its owners until the next one.
void releaseDiscardedTextures();

/// Decoding and uploading a screen of new pictures takes longer than a frame, so each frame gets a limited
/// time for it. A picture that is not ready by then is left out of that frame.
void beginUploads(std::chrono::microseconds budget);
/// A picture was left out of this frame, so another frame must follow.
bool uploadsAreBehind();
/// Spends the rest of the frame's budget on pictures that are decoded but not shown yet.
void uploadAhead();

/// A texture with premultiplied alpha. It is uploaded while frames are drawn, so that nodes can be built
/// without a display.
class GpuTexture final : public Texture {
 public:
  /// Its pixels are undefined until they are updated.
  explicit GpuTexture(Vec2 size);
  explicit GpuTexture(Pixels pixels);
  /// A picture file, which another thread decodes.
  GpuTexture(Vec2 size, std::string path);
  ~GpuTexture() override;
  GpuTexture(const GpuTexture&) = delete;

  /// Empty for a picture that the program made.
  const std::string& path() const { return path_; }
  void setWanted(bool wanted) override;
  /// Nothing until all of the picture is in the graphics memory.
  SDL_Texture* use();
  /// Nothing more is to come, though a broken picture has nothing to show.
  bool isComplete() const { return !reader_ && waiting_.rgba.empty(); }
  /// The same picture, every pixel that is not fully transparent made opaque.
  SDL_Texture* useAsStencil();
  void update(int x, int y, Pixels part);

  void discard();

 private:
  friend void uploadAhead();
  /// Goes on with decoding and uploading for as long as the frame's budget lasts.
  void advance();
  void takePixels();
  void uploadBand();
  void refreshStencil();

  std::string path_;
  bool wanted_ = true;
  std::optional<PictureReader> reader_;
  Pixels waiting_;  ///< until they are in the graphics memory
  int uploadedRows_ = 0;
  SDL_Texture* texture_ = nullptr;
  SDL_Texture* stencil_ = nullptr;
  SDL_Rect stale_{};  ///< the part of the stencil that is older than the picture
};

}  // namespace platform
