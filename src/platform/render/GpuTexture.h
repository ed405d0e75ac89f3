#pragma once
#include <SDL.h>

#include <future>

#include "platform/render/Pixels.h"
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
/// Hands one picture that has been read ahead to the graphics, so that the frame that first shows it need
/// not.
void uploadOneReadyTexture();

/// A texture whose colours are multiplied by their opacity. It goes to the graphics memory when it is first
/// drawn, so that nodes can be built without a display.
class GpuTexture final : public Texture {
 public:
  explicit GpuTexture(const Pixels& pixels);
  /// A large picture file, which another thread reads until the picture is first drawn.
  GpuTexture(Vec2 size, const std::string& path);
  ~GpuTexture() override;
  GpuTexture(const GpuTexture&) = delete;

  SDL_Texture* use();
  /// The same picture, every pixel that is not fully transparent made opaque.
  SDL_Texture* useAsStencil();
  void update(int x, int y, const Pixels& part);

  void discard();
  /// The other thread has read it, and it is not in the graphics memory yet.
  bool isReady() const;

 private:
  void refreshStencil();

  Pixels waiting_;  ///< colours multiplied, until they are in the graphics memory
  std::future<Pixels> reading_;
  SDL_Texture* texture_ = nullptr;
  SDL_Texture* stencil_ = nullptr;
  SDL_Rect stale_{};  ///< the part of the stencil that is older than the picture
};

}  // namespace platform
