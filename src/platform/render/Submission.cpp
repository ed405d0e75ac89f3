/*
 * Hands triangles to SDL's renderer and flushes it after each portion of kPortion indices, which
 * unflushed counts across calls. beginSubmitting looks at the current GL context: with a driver
 * whose name starts with llvmpipe, each flush also waits in glFinish until the drawing is done. A
 * change of the render target flushes first, so the count starts anew for the next one.
 */
#include "platform/render/Submission.h"

#include <algorithm>
#include <string_view>

#include "platform/render/GpuTexture.h"

namespace platform {

static constexpr size_t kPortion = 3 * 8192;  // indices

static void (*finishDrawing)() = nullptr;  // only of a software driver
static size_t unflushed = 0;

template <class Function>
static Function* glFunction(const char* name) {
  return reinterpret_cast<Function*>(SDL_GL_GetProcAddress(name));
}

static bool drawsInSoftware() {
  constexpr unsigned kGlRenderer = 0x1F01;
  if (!SDL_GL_GetCurrentContext()) return false;
  const char* const name = glFunction<const char*(unsigned)>("glGetString")(kGlRenderer);
  return name && std::string_view(name).starts_with("llvmpipe");
}

void beginSubmitting() {
  finishDrawing = drawsInSoftware() ? glFunction<void()>("glFinish") : nullptr;
}

static void flush() {
  SDL_RenderFlush(renderer());
  if (finishDrawing) finishDrawing();
  unflushed = 0;
}

void setRenderTarget(SDL_Texture* target) {
  if (target == SDL_GetRenderTarget(renderer())) return;
  flush();
  SDL_SetRenderTarget(renderer(), target);
}

void submitTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices,
                     std::span<const int> indices) {
  while (!indices.empty()) {
    if (unflushed == kPortion) flush();
    // kPortion is a multiple of 3, so whole triangles stay together. With 24000 indices unflushed,
    // 900 more are split into 576, a flush, and 324.
    const size_t count = std::min(indices.size(), kPortion - unflushed);
    SDL_RenderGeometry(renderer(), texture, vertices.data(), int(vertices.size()), indices.data(),
                       int(count));
    unflushed += count;
    indices = indices.subspan(count);
  }
}

}  // namespace platform
