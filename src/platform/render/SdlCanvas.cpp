/*
 * Turns the shapes of a frame into vertices in pixels, sorts them into batches and draws them at
 * the end. begin empties the drawings and sets the state that leads from units to pixels; push and
 * pop stack placements and looks on it, and triangles appends to the drawing that on_ points at. A
 * mask points on_ at the pictures of its depth, then at the stencils of that depth, and at last
 * adds one quad to the drawing around it. No triangles are submitted before end, which fills the
 * sheets from the deepest depth outwards and then draws the frame.
 */
#include "platform/render/SdlCanvas.h"

#include <algorithm>
#include <cmath>

#include "platform/render/GpuTexture.h"
#include "platform/render/Submission.h"

namespace platform {

// Colours are multiplied by their opacity everywhere, so a plain and an additive shape blend alike: what
// adds light has no opacity.
static SDL_BlendMode blendOver() {
  // The result is source + target * (1 - source alpha). Half opaque red, stored as (128, 0, 0,
  // 128), turns white into (255, 127, 127); with an alpha of 0 it would be added to the whole
  // target.
  return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                    SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                    SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

// Multiplies what is already on the target by a factor and adds nothing of the source, so only the
// alpha of a stencil matters here, not its colour.
static SDL_BlendMode keep(SDL_BlendFactor part) {
  return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, part, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ZERO,
                                    part, SDL_BLENDOPERATION_ADD);
}

// Adding 127 rounds to the nearest, and 255 leaves the other factor as it is: times(255, 77) is
// 77.
static uint8_t times(int a, int b) {
  return uint8_t((a * b + 127) / 255);
}

// A default colour as the first one counts as no change, so the second comes back untouched.
static Color times(Color a, Color b) {
  if (a == Color{}) return b;
  return {times(a.r, b.r), times(a.g, b.g), times(a.b, b.b), times(a.a, b.a)};
}

// Colour (200, 100, 0, 128) becomes (100, 50, 0, 128). An additive one gets the same three parts
// but alpha 0, so its opacity still dims the light it adds.
static SDL_Color multiplied(Color color, bool additive = false) {
  if (color.a == 255) return {color.r, color.g, color.b, uint8_t(additive ? 0 : 255)};
  return {times(color.r, color.a), times(color.g, color.a), times(color.b, color.a),
          additive ? uint8_t(0) : color.a};
}

// Without an overlap the answer is all zeros instead of what SDL leaves in the result, so callers
// can go on intersecting it and test it with SDL_RectEmpty.
static SDL_Rect common(const SDL_Rect& a, const SDL_Rect& b) {
  SDL_Rect both{};
  if (!SDL_IntersectRect(&a, &b, &both)) return {0, 0, 0, 0};
  return both;
}

// ---- Collecting

SdlCanvas::Drawing::Mark SdlCanvas::Drawing::mark() const {
  return {int(vertices.size()), int(indices.size()), int(runs.size()), int(batches.size()),
          int(patches.size())};
}

// Shrinking the vectors keeps their memory for the next shapes. The final close also lowers
// closed, which could otherwise point beyond the batches that are left and hide new ones from
// findBatch.
void SdlCanvas::Drawing::cutBack(Mark to) {
  vertices.resize(to.vertices);
  indices.resize(to.indices);
  runs.resize(to.runs);
  batches.resize(to.batches);
  patches.resize(to.patches);
  close();
}

// Needs at least one vertex, as the first is read before the loop.
static SDL_FRect around(const SDL_Vertex* from, const SDL_Vertex* to) {
  float left = from->position.x, right = left, top = from->position.y, bottom = top;
  for (; from != to; ++from) {
    left = std::min(left, from->position.x), right = std::max(right, from->position.x);
    top = std::min(top, from->position.y), bottom = std::max(bottom, from->position.y);
  }
  return {left, top, right - left, bottom - top};
}

// Boxes that only touch at an edge don't overlap, so adjoining cells don't force each other into
// separate batches.
static bool overlap(const SDL_FRect& a, const SDL_FRect& b) {
  return a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;
}

/// Puts the shape at the end of the arrays, whose indices count from its first vertex, into a batch.
void SdlCanvas::Drawing::add(SDL_Texture* texture, const SDL_Rect& clip, Blend blend, int firstVertex,
                             int firstIndex) {
  const int vertexEnd = int(vertices.size()), indexEnd = int(indices.size());
  const SDL_FRect box = around(&vertices[firstVertex], vertices.data() + vertexEnd);
  int found = findBatch(texture, clip, blend, box);
  if (found < 0) {
    found = int(batches.size());
    batches.push_back({texture, clip, 0, blend, -1, -1});
  }
  Batch& batch = batches[found];
  cover(batch, box);
  // The batch's last run ends where this shape begins, so the run just grows. Its indices count
  // from the first vertex of the run: if that is 10 and the shape starts at 14, index 0 becomes 4.
  if (batch.lastRun >= 0 && runs[batch.lastRun].vertexEnd == firstVertex) {
    Run& run = runs[batch.lastRun];
    for (int i = firstIndex; i < indexEnd; ++i) indices[i] += firstVertex - run.vertices;
    run.vertexEnd = vertexEnd;
    run.indexEnd = indexEnd;
    return;
  }
  // Other batches have added vertices in between, so the shape gets a run of its own at the end of
  // the batch's chain. The arrays stay in the order of the calls; only the chains follow the
  // batches.
  const int run = int(runs.size());
  runs.push_back({firstVertex, vertexEnd, firstIndex, indexEnd});
  (batch.lastRun < 0 ? batch.firstRun : runs[batch.lastRun].next) = run;
  batch.lastRun = run;
}

/// The last batch of the same kind, unless a later one has drawn where the shape will stand.
int SdlCanvas::Drawing::findBatch(SDL_Texture* texture, const SDL_Rect& clip, Blend blend,
                                  const SDL_FRect& box) const {
  // Limits the search for each shape, which would otherwise grow with the number of batches.
  // Giving up early costs a draw call but doesn't change the picture.
  constexpr int kFarthest = 12;
  const int last = std::max(closed, int(batches.size()) - kFarthest);
  for (int i = int(batches.size()) - 1; i >= last; --i) {
    const Batch& batch = batches[i];
    // Tested before covers, since a shape may well lie on top of its own batch: the runs of a
    // batch are drawn in the order they came.
    if (batch.texture == texture && batch.blend == blend && SDL_RectEquals(&batch.clip, &clip)) return i;
    // The shape has to appear above this batch, so it can't join one that is drawn earlier.
    if (covers(batch, box)) return -1;
  }
  return -1;
}

bool SdlCanvas::Drawing::covers(const Batch& batch, const SDL_FRect& box) const {
  for (int i = batch.patch; i >= 0; i = patches[i].next)
    if (overlap(patches[i].box, box)) return true;
  return false;
}

/// Neighbours share a patch as long as it is well filled: the cells of a row do, two corners don't.
void SdlCanvas::Drawing::cover(Batch& batch, const SDL_FRect& box) {
  // With this many patches the newest one takes in every further shape, however badly filled it
  // gets. Too large a patch makes covers say yes too often, which splits batches but keeps the
  // order right.
  constexpr int kMost = 24;
  constexpr float kWellFilled = 0.3f;
  const float area = box.w * box.h;
  if (batch.patch >= 0) {
    Patch& patch = patches[batch.patch];
    const float left = std::min(patch.box.x, box.x), top = std::min(patch.box.y, box.y);
    const SDL_FRect both{left, top, std::max(patch.box.x + patch.box.w, box.x + box.w) - left,
                         std::max(patch.box.y + patch.box.h, box.y + box.h) - top};
    // Two cells of 10 by 10 side by side fill 200 of 200 and merge. In opposite corners of a 100
    // by 100 box they fill 200 of 10000, less than 0.3, and stay apart.
    if (batch.patches == kMost || patch.filled + area >= kWellFilled * both.w * both.h) {
      // Shapes that overlap would be counted twice, so the filled area is capped at that of the
      // box.
      patch = {both, std::min(patch.filled + area, both.w * both.h), patch.next};
      return;
    }
  }
  patches.push_back({box, area, batch.patch});
  batch.patch = int(patches.size()) - 1;
  ++batch.patches;
}

void SdlCanvas::begin(int width, int height, double pixelScale) {
  releaseDiscardedTextures();
  width_ = width;
  height_ = height;
  clip_ = {0, 0, width, height};
  frame_.cutBack({});
  for (const auto& depth : depths_) {
    // Looks at the batches of the previous frame, so it has to come before cutBack. A depth that
    // had no use in that frame keeps one sheet; the others are destroyed.
    if (depth->pictures.batches.empty()) releaseSheets(*depth, 1);
    depth->pictures.cutBack({});
    depth->stencils.cutBack({});
    for (Sheet& sheet : depth->sheets) sheet.used = 0;
    depth->sheet = depth->rowHeight = 0;
    depth->free = {0, 0};
  }
  on_ = &frame_;
  isStencil_ = false;
  areaLeftOut_ = 0;
  states_.clear();
  clips_.clear();
  masks_.clear();
  // Units count upwards from the lower left corner, pixels downwards from the upper left one. With
  // a scale of 2 and a height of 100, the place (10, 20) lands on pixel (20, 60).
  states_.push_back({{pixelScale, 0, 0, -pixelScale, 0, double(height)}, {}});
}

// The new placement applies first and the outer one after it. Looks multiply, so opacity is passed
// down through all levels.
void SdlCanvas::push(const Transform& placement, Color look) {
  const State& outer = states_.back();
  states_.push_back({outer.toPixels * placement, times(outer.look, look)});
}

void SdlCanvas::pop() {
  states_.pop_back();
}

// A null result has two meanings that triangles tells apart: no texture was asked for, or the
// picture has none to draw with yet. The cast requires that each Texture passed in is a
// GpuTexture.
SDL_Texture* SdlCanvas::textureOf(const Texture* texture) {
  if (!texture) return nullptr;
  auto& gpu = const_cast<GpuTexture&>(static_cast<const GpuTexture&>(*texture));
  return isStencil_ ? gpu.useAsStencil() : gpu.use();
}

void SdlCanvas::triangles(const Texture* texture, std::span<const Vertex> corners,
                          std::span<const int> indices, bool additive) {
  const State& state = states_.back();
  if (corners.empty() || indices.empty() || state.look.a == 0) return;
  SDL_Texture* const source = textureOf(texture);
  if (texture && !source) {
    if (static_cast<const GpuTexture*>(texture)->isComplete()) return;
    // Sums the area in pixels of the triangles that are skipped, half the cross product of two
    // sides each. A picture of 100 by 50 pixels made of two triangles adds 5000, which
    // shareLeftOut divides by the area of the frame.
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
      const auto at = [&](size_t corner) { return state.toPixels(corners[indices[i + corner]].place); };
      const Vec2 a = at(1) - at(0), b = at(2) - at(0);
      areaLeftOut_ += std::abs(a.x * b.y - a.y * b.x) / 2;
    }
    return;
  }

  const int firstVertex = int(on_->vertices.size()), firstIndex = int(on_->indices.size());
  // Copied as they are, counting from the shape's own first vertex; add shifts them if the shape
  // joins a run.
  on_->indices.insert(on_->indices.end(), indices.begin(), indices.end());
  const Vec2 size = texture ? texture->size() : Vec2{1, 1};
  const float across = float(1 / size.x), down = float(1 / size.y);
  on_->vertices.resize(firstVertex + corners.size());
  for (SDL_Vertex* vertex = &on_->vertices[firstVertex]; const Vertex& corner : corners) {
    const Vec2 at = state.toPixels(corner.place);
    const Color look = times(state.look, corner.color);
    // In a stencil a corner counts fully or not at all: any opacity above 0 gives opaque white, so
    // a faint shape masks as strongly as a solid one.
    const SDL_Color shade = !isStencil_   ? multiplied(look, additive)
                            : look.a == 0 ? SDL_Color{0, 0, 0, 0}
                                          : SDL_Color{255, 255, 255, 255};
    *vertex++ = {{float(at.x), float(at.y)},
                 shade,
                 {std::clamp(float(corner.pixel.x) * across, 0.f, 1.f),
                  std::clamp(float(corner.pixel.y) * down, 0.f, 1.f)}};
  }
  // Additive shapes use Over as well, since the difference is already in the alpha of their
  // vertices. They can therefore share a batch with plain ones.
  on_->add(source, clip_, Blend::Over, firstVertex, firstIndex);
}

// Rounds the edges instead of the size, so boxes that meet still meet afterwards. From 10.4 to
// 15.6 gives left 10 and width 6, and a neighbour that starts at 15.6 begins at 16.
static SDL_Rect toWholePixels(Rect box) {
  const auto whole = [](double x) { return int(std::lround(float(x))); };  // 2.4999999999 counts as a half
  const Vec2 end = box.origin + box.size;
  const int left = whole(box.origin.x), top = whole(box.origin.y);
  return {left, top, whole(end.x) - left, whole(end.y) - top};
}

// Gives the shift, in units of the current state, that puts its origin on a whole pixel: with a
// scale of 2 and an origin at 10.6 it is 0.2 across. A rotated state or one with another scale
// than the frame gets no shift.
Vec2 SdlCanvas::toPixelCorner() const {
  const Transform& to = states_.back().toPixels;
  const bool isPlain = to.b == 0 && to.c == 0 && std::abs(to.a - states_.front().toPixels.a) < 1e-6;
  if (!isPlain) return {};
  return {(std::round(to.tx) - to.tx) / to.a, (std::round(to.ty) - to.ty) / to.d};
}

// Compares only the box around the place with clip_, which a mask or a slanted clip leaves
// unchanged. So it may say yes for something that ends up hidden.
bool SdlCanvas::sees(Rect place) const {
  const Rect box = states_.back().toPixels.boxAround(place);
  const Vec2 end = box.origin + box.size;
  return box.origin.x < clip_.x + clip_.w && box.origin.y < clip_.y + clip_.h && end.x > clip_.x &&
         end.y > clip_.y;
}

// ---- Clips and masks

void SdlCanvas::beginClip(Rect inside) {
  const Transform& to = states_.back().toPixels;
  // Straight also includes quarter turns, where a and d vanish instead of b and c: the box is
  // still parallel to the pixels and a plain clip rectangle will do.
  const bool isStraight = std::abs(to.b) + std::abs(to.c) < 1e-6 || std::abs(to.a) + std::abs(to.d) < 1e-6;
  clips_.push_back({clip_, inside, !isStraight});
  if (isStraight)
    clip_ = common(clip_, toWholePixels(to.boxAround(inside)));
  else
    beginMask();
}

void SdlCanvas::endClip() {
  const OpenClip clip = clips_.back();
  clips_.pop_back();
  // The rectangle is drawn as a stencil with the state of this moment, so the placement has to be
  // the same as at beginClip.
  if (clip.isMask) endMask(false, [&] { rectangle(clip.slanted, {}); });
  clip_ = clip.before;
}

void SdlCanvas::beginMask() {
  // The number of open masks is the depth of the new one. Depths are held by pointer, so on_ and
  // the drawings stored in masks_ stay valid when the vector grows.
  if (masks_.size() == depths_.size()) depths_.push_back(std::make_unique<Depth>());
  Drawing& own = depths_[masks_.size()]->pictures;
  masks_.push_back({on_, own.mark(), isStencil_});
  // What was drawn before the mark belongs to finished masks. If a new shape joined such a batch,
  // endMask would neither move it to its sheet nor cut it back properly.
  own.close();
  on_ = &own;
  isStencil_ = false;
}

void SdlCanvas::endMask(bool outside, const std::function<void()>& drawStencil) {
  const OpenMask mask = masks_.back();
  Depth& depth = *depths_[masks_.size() - 1];

  // The stencil counts with all that is drawn of it, whatever the opacity around it.
  const Drawing::Mark stencilMark = depth.stencils.mark();
  depth.stencils.close();
  on_ = &depth.stencils;
  isStencil_ = true;
  const Color look = std::exchange(states_.back().look, Color{});
  drawStencil();
  states_.back().look = look;

  // Popped only after the stencil is drawn: a mask inside the stencil then opens one depth further
  // down instead of writing into the drawings in use here.
  masks_.pop_back();
  on_ = mask.around;
  isStencil_ = mask.aroundIsStencil;

  const SDL_Rect stencilBox = common(boundsFrom(depth.stencils, stencilMark), clip_);
  const SDL_Rect picturesBox = common(boundsFrom(depth.pictures, mask.mark), clip_);
  const SDL_Rect seen = common(picturesBox, stencilBox);
  // Has to run before moveTo and cutBack, while the pictures still stand at their place on the
  // screen.
  if (outside) drawAround(seen, picturesBox, depth.pictures, mask.mark);
  if (SDL_RectEmpty(&seen)) {
    depth.pictures.cutBack(mask.mark);
    depth.stencils.cutBack(stencilMark);
    return;
  }
  const SDL_Rect place = placeOnSheet(depth, seen.w, seen.h);
  const Sheet& sheet = depth.sheets[depth.sheet];
  moveTo(depth.stencils, stencilMark, seen, {place.x, place.y}, depth.sheet);
  moveTo(depth.pictures, mask.mark, seen, {place.x, place.y}, depth.sheet);

  const SDL_FPoint sheetSize{float(width_), float(sheet.height)};
  const SDL_FRect part{float(place.x), float(place.y), float(place.w), float(place.h)};
  // The clip keeps the stencil to its own place, so masks that share the sheet aren't cut by it.
  const SDL_Rect clip = std::exchange(clip_, place);
  on_ = &depth.pictures;
  quad(sheet.stencils, part, part, sheetSize, outside ? Blend::KeepOutside : Blend::KeepInside);
  // moveTo has closed the drawing, so the quad is sure to have started a new batch, the last one.
  // add gives new batches sheet 0, hence the correction here.
  depth.pictures.batches.back().sheet = depth.sheet;
  depth.pictures.close();
  clip_ = clip;
  on_ = mask.around;
  quad(sheet.pictures, {float(seen.x), float(seen.y), float(seen.w), float(seen.h)}, part, sheetSize,
       Blend::Over);
}

/// Beyond its stencil's box a mask that keeps the outside changes nothing, so that part needs no sheet.
void SdlCanvas::drawAround(SDL_Rect hole, SDL_Rect all, const Drawing& drawing, Drawing::Mark from) {
  // The four sides don't overlap, so nothing is blended twice. Around a hole of 50 by 50 at (100,
  // 100) in a frame of 400 by 300 they are 400 by 100, 100 by 50, 250 by 50 and 400 by 150. An
  // empty hole at (0, 0) leaves the last side as the whole frame.
  const int right = hole.x + hole.w, below = hole.y + hole.h;
  const SDL_Rect sides[] = {{0, 0, width_, hole.y},
                            {0, hole.y, hole.x, hole.h},
                            {right, hole.y, width_ - right, hole.h},
                            {0, below, width_, height_ - below}};
  for (const SDL_Rect& side : sides) {
    for (const Batch& batch : std::span(drawing.batches).subspan(from.batches)) {
      const SDL_Rect clip = common(batch.clip, common(side, all));
      for (int i = batch.firstRun; i >= 0 && !SDL_RectEmpty(&clip); i = drawing.runs[i].next) {
        const Run& run = drawing.runs[i];
        const int firstVertex = int(on_->vertices.size()), firstIndex = int(on_->indices.size());
        on_->vertices.insert(on_->vertices.end(), drawing.vertices.begin() + run.vertices,
                             drawing.vertices.begin() + run.vertexEnd);
        // The indices of a run count from its first vertex, which is just what add expects of a
        // new shape, so they need no change.
        on_->indices.insert(on_->indices.end(), drawing.indices.begin() + run.indices,
                            drawing.indices.begin() + run.indexEnd);
        on_->add(batch.texture, clip, batch.blend, firstVertex, firstIndex);
      }
    }
  }
}

// Takes the place in pixels and the part in pixels of the texture, past the states. White corners
// leave the texture's colours as they are.
void SdlCanvas::quad(SDL_Texture* texture, SDL_FRect place, SDL_FRect part, SDL_FPoint textureSize,
                     Blend blend) {
  const auto corner = [&](float x, float y) {
    return SDL_Vertex{{place.x + x * place.w, place.y + y * place.h},
                      {255, 255, 255, 255},
                      {(part.x + x * part.w) / textureSize.x, (part.y + y * part.h) / textureSize.y}};
  };
  const int firstVertex = int(on_->vertices.size()), firstIndex = int(on_->indices.size());
  const auto indices = triangulate(1);
  on_->vertices.insert(on_->vertices.end(), {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
  on_->indices.insert(on_->indices.end(), indices.begin(), indices.end());
  on_->add(texture, clip_, blend, firstVertex, firstIndex);
}

// Rounds outwards, so pixels that are partly covered belong to the box: from 2.3 to 7.1 gives x 2
// and width 6. Without vertices since the mark, left stays at the width and right at 0, which ends
// as an empty box.
SDL_Rect SdlCanvas::boundsFrom(const Drawing& drawing, Drawing::Mark mark) const {
  float left = float(width_), top = float(height_), right = 0, bottom = 0;
  for (size_t i = mark.vertices; i < drawing.vertices.size(); ++i) {
    const SDL_FPoint at = drawing.vertices[i].position;
    left = std::min(left, at.x), right = std::max(right, at.x);
    top = std::min(top, at.y), bottom = std::max(bottom, at.y);
  }
  left = std::max(left, 0.f), top = std::max(top, 0.f);
  right = std::min(right, float(width_)), bottom = std::min(bottom, float(height_));
  if (left >= right || top >= bottom) return {0, 0, 0, 0};
  const int x = int(std::floor(left)), y = int(std::floor(top));
  return {x, y, int(std::ceil(right)) - x, int(std::ceil(bottom)) - y};
}

/// Creating a sheet takes time and memory by its size, so it has a quarter of the frame's height, or as many
/// quarters as so many rows need.
SdlCanvas::Sheet SdlCanvas::createSheet(int rows) const {
  // Rounded up, so it is at least 1 for any frame with a height. For 1080 rows a quarter is 270; a
  // mask of 300 rows gets a sheet of 540.
  const int quarter = (height_ + 3) / 4;
  const int height = (rows + quarter - 1) / quarter * quarter;
  const auto create = [&] {
    SDL_Texture* sheet =
        SDL_CreateTexture(renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width_, height);
    SDL_SetTextureScaleMode(sheet, SDL_ScaleModeNearest);
    return sheet;
  };
  return {create(), create(), height};
}

/// Rows from the left to the right; the next sheet when this one is full.
SDL_Rect SdlCanvas::placeOnSheet(Depth& depth, int width, int height) {
  constexpr int kGap = 1;
  // In a frame 1000 wide, a place of 600 leaves free.x at 601, so one of 500 starts a new row
  // below the tallest place of this one. A place is never wider than the sheet, as endMask cuts it
  // to the frame.
  if (depth.free.x + width > width_) {
    depth.free = {0, depth.free.y + depth.rowHeight + kGap};
    depth.rowHeight = 0;
  }
  while (depth.sheet < std::ssize(depth.sheets) && depth.free.y + height > depth.sheets[depth.sheet].height) {
    ++depth.sheet;
    depth.free = {0, 0};
    depth.rowHeight = 0;
  }
  if (depth.sheet == std::ssize(depth.sheets)) depth.sheets.push_back(createSheet(height));
  const SDL_Rect place{depth.free.x, depth.free.y, width, height};
  depth.free.x += width + kGap;
  depth.rowHeight = std::max(depth.rowHeight, height);
  // The rows in use so far. drawOn clears just these, and end passes over a sheet where it is
  // still 0.
  depth.sheets[depth.sheet].used = depth.free.y + depth.rowHeight;
  return place;
}

/// Moves what was drawn since a mark from its place on the screen to one on a sheet.
void SdlCanvas::moveTo(Drawing& drawing, Drawing::Mark from, SDL_Rect cut, SDL_Point place, int sheet) {
  const int x = place.x - cut.x, y = place.y - cut.y;
  for (size_t i = from.vertices; i < drawing.vertices.size(); ++i) {
    drawing.vertices[i].position.x += float(x);
    drawing.vertices[i].position.y += float(y);
  }
  for (size_t i = from.batches; i < drawing.batches.size(); ++i) {
    Batch& batch = drawing.batches[i];
    // Cut while still in screen coordinates and moved afterwards. Without the cut, parts beyond
    // the visible box would spill into neighbouring places on the sheet.
    batch.clip = common(batch.clip, cut);
    batch.clip.x += x;
    batch.clip.y += y;
    batch.sheet = sheet;
  }
  drawing.close();
}

// ---- Handing over

void SdlCanvas::end() {
  SDL_Texture* const target = SDL_GetRenderTarget(renderer());
  // The pictures and stencils of a depth may show sheets of the next deeper one, so those have to
  // be finished first. For the same reason each stencil sheet is drawn before the pictures it
  // cuts.
  for (size_t i = depths_.size(); i-- > 0;) {
    const Depth& depth = *depths_[i];
    for (size_t sheet = 0; sheet < depth.sheets.size(); ++sheet) {
      if (depth.sheets[sheet].used == 0) continue;
      drawOn(depth.sheets[sheet].stencils, depth.stencils, int(sheet), depth.sheets[sheet].used);
      drawOn(depth.sheets[sheet].pictures, depth.pictures, int(sheet), depth.sheets[sheet].used);
    }
  }
  setRenderTarget(target);
  draw(frame_, 0);
  SDL_RenderSetClipRect(renderer(), nullptr);
}

void SdlCanvas::drawOn(SDL_Texture* target, const Drawing& drawing, int sheet, int usedRows) {
  setRenderTarget(target);
  // Without blending, the fill replaces what an earlier frame left there by transparent black.
  SDL_SetRenderDrawBlendMode(renderer(), SDL_BLENDMODE_NONE);
  SDL_SetRenderDrawColor(renderer(), 0, 0, 0, 0);
  const SDL_Rect used{0, 0, width_, usedRows};
  SDL_RenderFillRect(renderer(), &used);
  draw(drawing, sheet);
  SDL_RenderSetClipRect(renderer(), nullptr);
}

void SdlCanvas::draw(const Drawing& drawing, int sheet) {
  // In the order of the values of Blend, which serve as indices.
  static const SDL_BlendMode kBlends[] = {blendOver(), keep(SDL_BLENDFACTOR_SRC_ALPHA),
                                          keep(SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA)};
  // No batch that gets past the check for empty clips equals this, so the first one sets its clip.
  SDL_Rect clip{-1, -1, -1, -1};
  for (const Batch& batch : drawing.batches) {
    if (batch.sheet != sheet || SDL_RectEmpty(&batch.clip)) continue;
    if (!SDL_RectEquals(&clip, &batch.clip)) SDL_RenderSetClipRect(renderer(), &batch.clip);
    clip = batch.clip;
    const SDL_BlendMode blend = kBlends[int(batch.blend)];
    // SDL takes the blend mode from the texture if there is one and otherwise from the renderer.
    if (batch.texture)
      SDL_SetTextureBlendMode(batch.texture, blend);
    else
      SDL_SetRenderDrawBlendMode(renderer(), blend);
    // The renderer joins calls that follow one another with the same texture.
    for (int i = batch.firstRun; i >= 0; i = drawing.runs[i].next) {
      const Run& run = drawing.runs[i];
      submitTriangles(batch.texture, std::span(drawing.vertices).first(run.vertexEnd).subspan(run.vertices),
                      std::span(drawing.indices).first(run.indexEnd).subspan(run.indices));
    }
  }
}

void SdlCanvas::releaseSheets(Depth& depth, size_t kept) {
  for (; depth.sheets.size() > kept; depth.sheets.pop_back()) {
    SDL_DestroyTexture(depth.sheets.back().pictures);
    SDL_DestroyTexture(depth.sheets.back().stencils);
  }
}

// Only for use between frames: the batches of frame_ still name the destroyed sheets until begin
// empties them, and on_ may point into a depth that is gone.
void SdlCanvas::releaseSheets() {
  for (const auto& depth : depths_) releaseSheets(*depth, 0);
  depths_.clear();
}

// Needs begin before it, for a frame that shows the box at its origin. If nothing of it could be
// seen, endMask would drop the mask and no blending would be used.
void SdlCanvas::warmUp() {
  constexpr int kSide = 3;  // like most pictures no power of two, for which a driver may have other programs
  const Rect box{{}, {kSide, kSide}};
  GpuTexture dot(Pixels{kSide, kSide, std::vector<uint8_t>(kSide * kSide * 4)});
  beginUploads(std::chrono::seconds(1));
  for (const bool outside : {false, true}) {
    beginMask();
    rectangle(box, {});
    picture(dot, box, box);
    endMask(outside, [&] { picture(dot, box, box); });
  }
  end();
  // SDL collects draw calls, so without this the work would wait for a later flush.
  SDL_RenderFlush(renderer());
}

}  // namespace platform
