#include "platform/render/GpuTexture.h"
#include "platform/render/ReadAhead.h"

#include <algorithm>
#include <unordered_set>

namespace platform {

static SDL_Renderer* theRenderer = nullptr;
// Never destroyed: textures in other globals may outlive them.
static std::unordered_set<GpuTexture*>& all = *new std::unordered_set<GpuTexture*>;
static std::vector<SDL_Texture*>& discarded = *new std::vector<SDL_Texture*>;

SDL_Renderer* renderer() {
  return theRenderer;
}

void setRenderer(SDL_Renderer* renderer) {
  theRenderer = renderer;
}

static Pixels multiplied(Pixels pixels) {
  std::vector<uint8_t>& rgba = pixels.rgba;
  for (size_t i = 0; i + 3 < rgba.size(); i += 4) {
    const int alpha = rgba[i + 3];
    for (size_t k = i; k < i + 3; ++k) rgba[k] = uint8_t((rgba[k] * alpha + 127) / 255);
  }
  return pixels;
}

static std::launch reading = std::launch::async;

void readPicturesAhead(bool ahead) {
  reading = ahead ? std::launch::async : std::launch::deferred;
}

GpuTexture::GpuTexture(const Pixels& pixels) : waiting_(multiplied(pixels)) {
  size_ = {double(pixels.width), double(pixels.height)};
  all.insert(this);
}

GpuTexture::GpuTexture(Vec2 size, const std::string& path)
    : reading_(std::async(reading, [path] { return multiplied(readPixels(path)); })) {
  size_ = size;
  all.insert(this);
}

GpuTexture::~GpuTexture() {
  discard();
  all.erase(this);
}

void GpuTexture::discard() {
  if (reading_.valid() && reading_.wait_for(std::chrono::seconds(0)) != std::future_status::deferred)
    waiting_ = reading_.get();
  for (SDL_Texture** texture : {&texture_, &stencil_}) {
    if (*texture) discarded.push_back(*texture);
    *texture = nullptr;
  }
}

void releaseDiscardedTextures() {
  for (SDL_Texture* texture : discarded) SDL_DestroyTexture(texture);
  discarded.clear();
}

bool GpuTexture::isReady() const {
  return reading_.valid() && reading_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void uploadOneReadyTexture() {
  if (const auto ready = std::ranges::find_if(all, &GpuTexture::isReady); ready != all.end()) (*ready)->use();
}

static SDL_Texture* create(int access, int width, int height) {
  SDL_Texture* texture = SDL_CreateTexture(theRenderer, SDL_PIXELFORMAT_RGBA32, access, width, height);
  if (texture) SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  return texture;
}

SDL_Texture* GpuTexture::use() {
  if (texture_ || !theRenderer) return texture_;
  if (reading_.valid()) waiting_ = reading_.get();
  if (waiting_.rgba.empty()) return nullptr;
  texture_ = create(SDL_TEXTUREACCESS_STATIC, waiting_.width, waiting_.height);
  if (!texture_) return nullptr;
  SDL_UpdateTexture(texture_, nullptr, waiting_.rgba.data(), waiting_.width * 4);
  std::vector<uint8_t>().swap(waiting_.rgba);
  return texture_;
}

SDL_Texture* GpuTexture::useAsStencil() {
  if (!use()) return nullptr;
  if (!stencil_) {
    stencil_ = create(SDL_TEXTUREACCESS_TARGET, int(size_.x), int(size_.y));
    stale_ = {0, 0, int(size_.x), int(size_.y)};
  }
  if (stencil_ && !SDL_RectEmpty(&stale_)) refreshStencil();
  return stencil_;
}

void GpuTexture::refreshStencil() {
  SDL_Texture* const target = SDL_GetRenderTarget(theRenderer);
  SDL_SetRenderTarget(theRenderer, stencil_);
  SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_NONE);
  SDL_RenderCopy(theRenderer, texture_, &stale_, &stale_);
  // White times what stands there, added to what stands there: each pass doubles the opacity, and eight
  // make the faintest pixel opaque.
  const SDL_BlendMode doubling =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD);
  SDL_SetRenderDrawBlendMode(theRenderer, doubling);
  SDL_SetRenderDrawColor(theRenderer, 255, 255, 255, 255);
  for (int pass = 0; pass < 8; ++pass) SDL_RenderFillRect(theRenderer, &stale_);
  SDL_SetRenderTarget(theRenderer, target);
  stale_ = {};
}

void GpuTexture::update(int x, int y, const Pixels& pixels) {
  const Pixels part = multiplied(pixels);
  if (texture_) {
    const SDL_Rect place{x, y, part.width, part.height};
    SDL_UpdateTexture(texture_, &place, part.rgba.data(), part.width * 4);
    if (SDL_RectEmpty(&stale_))
      stale_ = place;
    else
      SDL_UnionRect(&stale_, &place, &stale_);
    return;
  }
  if (waiting_.rgba.empty()) return;
  for (int row = 0; row < part.height; ++row)
    std::copy_n(&part.rgba[size_t(row) * part.width * 4], part.width * 4,
                &waiting_.rgba[(size_t(y + row) * waiting_.width + x) * 4]);
}

void releaseTextures() {
  for (GpuTexture* texture : all) texture->discard();
  releaseDiscardedTextures();
}

}  // namespace platform
