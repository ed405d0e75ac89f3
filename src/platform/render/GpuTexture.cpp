/*
 * Brings pictures into graphics memory in small steps, so that no frame waits long for them. A
 * file's pixels go from its `PictureReader` to `waiting_` and from there in bands to `texture_`;
 * `beginUploads` sets the time that `use` and `uploadAhead` then spend through `advance`. Dropped
 * SDL textures are parked in `discarded` until `releaseDiscardedTextures`. The lists and the
 * budget are shared by all textures without a lock, so the calls belong on one thread.
 */
#include "platform/render/GpuTexture.h"

#include <algorithm>
#include <unordered_set>
#include <utility>

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/render/Submission.h"

namespace platform {

static SDL_Renderer* theRenderer = nullptr;
// Never destroyed: textures in other globals may outlive them.
static std::unordered_set<GpuTexture*>& all = *new std::unordered_set<GpuTexture*>;
static std::vector<GpuTexture*>& incomplete = *new std::vector<GpuTexture*>;
static std::vector<SDL_Texture*>& discarded = *new std::vector<SDL_Texture*>;
static std::chrono::nanoseconds budgetLeft;
static bool behind = false;

SDL_Renderer* renderer() {
  return theRenderer;
}

void setRenderer(SDL_Renderer* renderer) {
  theRenderer = renderer;
}

// Null when SDL can't create the texture; callers must check.
static SDL_Texture* create(int access, Vec2 size) {
  SDL_Texture* texture =
      SDL_CreateTexture(theRenderer, SDL_PIXELFORMAT_RGBA32, access, int(size.x), int(size.y));
  if (texture) SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  return texture;
}

GpuTexture::GpuTexture(Vec2 size) {
  size_ = size;
  all.insert(this);
}

GpuTexture::GpuTexture(Pixels pixels) : GpuTexture(Vec2{double(pixels.width), double(pixels.height)}) {
  waiting_ = premultiplied(std::move(pixels));
  incomplete.push_back(this);
}

GpuTexture::GpuTexture(Vec2 size, std::string path) : GpuTexture(size) {
  path_ = std::move(path);
  reader_.emplace(path_);
  incomplete.push_back(this);
}

GpuTexture::~GpuTexture() {
  discard();
  all.erase(this);
  std::erase(incomplete, this);
}

void GpuTexture::setWanted(bool wanted) {
  // A picture made by the program has no file to be read from again, so it always keeps its
  // pixels. For a file only a change does anything, which also keeps it from entering `incomplete`
  // twice.
  if (path_.empty() || std::exchange(wanted_, wanted) == wanted) return;
  if (wanted) {
    reader_.emplace(path_);
    incomplete.push_back(this);
    return;
  }
  discard();
  reader_.reset();
  waiting_ = {};
  std::erase(incomplete, this);
}

// The SDL textures are not destroyed here, since the collected frame may still draw them. A half
// uploaded picture still has its pixels in `waiting_`, so going back to row 0 lets `uploadBand`
// start over.
void GpuTexture::discard() {
  uploadedRows_ = 0;
  for (SDL_Texture** texture : {&texture_, &stencil_}) {
    if (*texture) discarded.push_back(*texture);
    *texture = nullptr;
  }
}

void releaseDiscardedTextures() {
  for (SDL_Texture* texture : discarded) SDL_DestroyTexture(texture);
  discarded.clear();
}

void beginUploads(std::chrono::microseconds budget) {
  budgetLeft = budget;
  behind = false;
}

bool uploadsAreBehind() {
  return behind;
}

void uploadAhead() {
  // Pictures still being decoded are skipped: waiting for one would use up time that the finished
  // ones need.
  for (GpuTexture* texture : incomplete)
    if (!texture->reader_ || texture->reader_->isDone()) texture->advance();
  std::erase_if(incomplete, [](const GpuTexture* texture) { return texture->isComplete(); });
}

SDL_Texture* GpuTexture::use() {
  if (!theRenderer) return nullptr;
  setWanted(true);
  if (reader_) reader_->hurry();  // even without time to wait: it goes before all that nobody sees
  advance();
  // A broken picture counts as complete, so it doesn't ask for another frame again and again.
  behind |= !isComplete();
  return isComplete() ? texture_ : nullptr;
}

void GpuTexture::advance() {
  // One step per round: take the decoded pixels, or upload a band. The budget is checked between
  // steps, so the last one may overrun it; waiting for the reader is itself limited to what is
  // left.
  while (!isComplete() && budgetLeft.count() > 0) {
    const auto start = std::chrono::steady_clock::now();
    if (!reader_)
      uploadBand();
    else if (reader_->waitFor(budgetLeft))
      takePixels();
    budgetLeft -= std::chrono::steady_clock::now() - start;
  }
}

void GpuTexture::takePixels() {
  waiting_ = reader_->take();
  // With neither reader nor pixels the texture is now complete, and `use` returns null for it.
  if (waiting_.rgba.empty()) reportFault(concat("The picture \"", path_, "\" is broken"));
  reader_.reset();
}

void GpuTexture::uploadBand() {
  constexpr int kBandPixels = 256 * 256;
  const int width = waiting_.width;
  if (!texture_) texture_ = create(SDL_TEXTUREACCESS_STATIC, {double(width), double(waiting_.height)});
  // About 65536 pixels at a time. A picture 1000 wide and 100 high goes up as 66 rows and then 34;
  // the added 1 keeps very wide pictures from getting bands of no rows.
  const SDL_Rect band{0, uploadedRows_, width,
                      std::min(kBandPixels / width + 1, waiting_.height - uploadedRows_)};
  if (texture_) SDL_UpdateTexture(texture_, &band, &waiting_.rgba[size_t(band.y) * width * 4], width * 4);
  uploadedRows_ += band.h;
  // If the texture could not be created the pixels are given up as well, or `advance` would try
  // again until the budget is gone.
  if (!texture_ || uploadedRows_ == waiting_.height) waiting_ = {};
}

SDL_Texture* GpuTexture::useAsStencil() {
  if (!use()) return nullptr;
  if (!stencil_) {
    stencil_ = create(SDL_TEXTUREACCESS_TARGET, size_);
    // A new stencil has undefined content, so all of it counts as stale.
    stale_ = {0, 0, int(size_.x), int(size_.y)};
  }
  if (stencil_ && !SDL_RectEmpty(&stale_)) refreshStencil();
  return stencil_;
}

void GpuTexture::refreshStencil() {
  SDL_Texture* const target = SDL_GetRenderTarget(theRenderer);
  setRenderTarget(stencil_);
  // Without blending the copy replaces the old stencil pixels, transparent ones included, instead
  // of adding to them.
  SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_NONE);
  SDL_RenderCopy(theRenderer, texture_, &stale_, &stale_);
  // White times what stands there, added to what stands there: each pass doubles the opacity, and eight
  // make the faintest pixel opaque.
  const SDL_BlendMode doubling =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD);
  SDL_SetRenderDrawBlendMode(theRenderer, doubling);
  SDL_SetRenderDrawColor(theRenderer, 255, 255, 255, 255);
  // An opacity of 1 becomes 2, 4, 8 and so on to 128, and the eighth pass stops at 255. An opacity
  // of 0 stays 0.
  for (int pass = 0; pass < 8; ++pass) SDL_RenderFillRect(theRenderer, &stale_);
  setRenderTarget(target);
  stale_ = {};
}

void GpuTexture::update(int x, int y, Pixels part) {
  // A texture made from a size alone gets its memory with its first update. Without a renderer the
  // new pixels are dropped.
  if (!texture_ && theRenderer) texture_ = create(SDL_TEXTUREACCESS_STATIC, size_);
  if (!texture_) return;
  const SDL_Rect place{x, y, part.width, part.height};
  // The row length comes from `place` because `part` has been moved from.
  SDL_UpdateTexture(texture_, &place, premultiplied(std::move(part)).rgba.data(), place.w * 4);
  // Grows to one rectangle around all changes since the last refresh, so `refreshStencil` may redo
  // some unchanged pixels too.
  SDL_UnionRect(&stale_, &place, &stale_);
}

void releaseTextures() {
  // `discard` only parks the textures, so they must be destroyed right after, while the renderer
  // still exists.
  for (GpuTexture* texture : all) texture->discard();
  releaseDiscardedTextures();
}

}  // namespace platform
