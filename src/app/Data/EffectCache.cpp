/*
 * Loads skeletal animations by image id and deals covers to the walls of a map. A preload marks
 * the pictures that the scene wants, lists what is not loaded yet and reads it from a timer, one
 * image a tick. When the list is through, the covers of the map are collected and dealt, and walls
 * then draw from that deal in turn. `stems_` links these steps: loading fills it, and lookups and
 * covers accept only ids found in it.
 */
#include "app/Data/EffectCache.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "platform/animation/Skeletons.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Random.h"
#include "platform/base/Timers.h"
#include "platform/render/Texture.h"

namespace app {

EffectCache dbEDate;

namespace {

constexpr double kTick = 0.01;
constexpr size_t kShortestPreload = 100;  ///< ticks, so that the bar is seen to fill
constexpr int kCoverEstimate = 14;
constexpr int kBothScenes = 2;
constexpr int kFirstHeroEffects[] = {89, 458};  ///< shown once in an account's life

constexpr int kColumns = 5;
constexpr int kRows = 7;

// A jiazai of 2 fits both scenes; 0 fits Main alone and 1 Battle alone.
bool isPreloaded(const ImageRow& image, SceneKind scene) {
  const bool animated = image.leixing >= 4 && image.leixing <= 7;
  return animated && (image.jiazai == kBothScenes || image.jiazai == int(scene));
}

/// The look of the current map's walls. A training map has no row of its own: there the floor tells.
int currentStyle() {
  const auto& run = playerdata.pveMapInfo;
  if (const auto map = currentGate()) return map->styleID;
  // Without any grids the floor is 0. A floor that has no style row falls back to style 1.
  const int floor = run.mapGrids.empty() ? 0 : run.mapGrids.front().gridPic;
  return config.find<MapStyleRow>(floor) ? floor : 1;
}

Wholes currentCovers() {
  const auto style = config.find<MapStyleRow>(currentStyle());
  return style ? style->coverE : Wholes();
}

}  // namespace

// The timer's callback shares ownership of this, so it outlives the call to `init`.
struct EffectCache::Preload {
  SceneKind scene;
  std::vector<int> images;
  PreloadReport report;
  size_t tick = 0;
};

// An estimate, since it also counts images that are loaded already and takes a fixed number for
// the covers.
int EffectCache::initMin(SceneKind scene) {
  const auto images = config.rows<ImageRow>();
  const auto needed =
      std::count_if(images.begin(), images.end(), [&](const auto& row) { return isPreloaded(row, scene); });
  for (int id = kFirstDecoration; id <= kLastDecoration; ++id) load(id);
  return int(needed) + (scene == SceneKind::Battle ? kCoverEstimate : 0);
}

// The effects of the first hero are passed over once bootInfo(1) is set. An id can be listed
// twice, as an image and as a cover; `load` ignores the second.
std::vector<int> EffectCache::lacking(SceneKind scene) const {
  std::vector<int> images;
  const bool hasHero = playerdata.bootInfo(1) != 0;
  const auto need = [&](int imageID) {
    const bool over = hasHero && std::ranges::count(kFirstHeroEffects, imageID);
    if (!over && !stems_.contains(imageID)) images.push_back(imageID);
  };
  for (const ImageRow& image : config.rows<ImageRow>())
    if (isPreloaded(image, scene)) need(image.id);
  if (scene == SceneKind::Battle)
    for (const int cover : currentCovers()) need(cover);
  return images;
}

/// The data stay for good, but the hub does without the pictures that only a run shows.
void EffectCache::choosePictures(SceneKind scene) const {
  // Several ids can lead to the same picture, so their wishes are joined before any is applied.
  // Set directly in the loop, the last id would decide alone.
  std::map<Texture*, bool> wanted;
  for (const auto& [imageID, stem] : stems_) {
    const auto image = config.find<ImageRow>(imageID);
    const bool isDecoration = imageID >= kFirstDecoration && imageID <= kLastDecoration;
    if (Texture* picture = skeletons.picture(stem))
      wanted[picture] |= scene == SceneKind::Battle || isDecoration || (image && isPreloaded(*image, scene));
  }
  for (const auto& [picture, isWanted] : wanted) picture->setWanted(isWanted);
}

void EffectCache::init(SceneKind scene, PreloadReport report) {
  choosePictures(scene);
  const auto preload = std::make_shared<Preload>(Preload{scene, lacking(scene), std::move(report)});
  // This is the number of images, not of ticks: with 30 lacking, `count` gets 30 but `step` is
  // called 100 times.
  if (preload->report.count) preload->report.count(int(preload->images.size()));

  preloading_ = timers.every(kTick, [this, preload] {
    const size_t at = preload->tick++;
    if (at < preload->images.size()) load(preload->images[at]);
    if (preload->report.step) preload->report.step();
    if (preload->tick < std::max(preload->images.size(), kShortestPreload)) return;
    // Must follow the last load, because covers that are not loaded are left out.
    prepareCovers(preload->scene);
    // Ended before `done` is called, so that a preload started from there isn't ended in its
    // place.
    preloading_.end();
    if (preload->report.done) preload->report.done();
  });
}

void EffectCache::loadAll(SceneKind scene) {
  initMin(scene);
  for (const int image : lacking(scene)) load(image);
  prepareCovers(scene);
}

// Variants number the loaded covers from 1, without gaps for those that failed to load. Outside a
// battle or without a map the former deal stays.
void EffectCache::prepareCovers(SceneKind scene) {
  if (scene != SceneKind::Battle || playerdata.pveMapInfo.mapID <= 0) return;
  covers_.clear();
  for (const int cover : currentCovers())
    if (stems_.contains(cover)) covers_.push_back(cover);
  deal_ = dealCovers(int(covers_.size()));
  dealt_ = 0;
}

// An image that fails to load is not entered, so the next preload tries it again.
void EffectCache::load(int imageID) {
  const auto image = config.find<ImageRow>(imageID);
  if (image && !stems_.contains(imageID) && skeletons.load(image->path)) stems_[imageID] = image->path;
}

std::vector<std::string> EffectCache::getEffectArmatureNames(int id) const {
  const auto stem = stems_.find(id);
  if (stem != stems_.end()) return skeletons.armatures(stem->second);
  if (id > 0)
    reportFault(concat("The effect ", id, " is not loaded for this scene: see its row in the sheet image"));
  return {};
}

// Neighbours differ only if the walls ask in the order of the cells, row by row. After the last
// cell the deal starts over: with 35 cells, call 36 repeats the first variant.
EffectCache::Cover EffectCache::getSoilArmatureNames() {
  if (deal_.empty()) return {};
  const int variant = deal_[dealt_];
  dealt_ = (dealt_ + 1) % deal_.size();
  return {getArmatureNamesLight(variant), variant};
}

std::vector<std::string> EffectCache::getArmatureNamesLight(int variant) const {
  return getEffectArmatureNames(entry(covers_, variant));
}

// Goes row by row and compares each cell with the neighbours already dealt: left, and the three
// above. Cell 7, at column 2 of row 1, looks at cells 6, 1, 2 and 3. The other neighbours make the
// comparison when their own turn comes. Four neighbours block at most four variants, so five
// always leave one free.
std::vector<int> dealCovers(int variants) {
  std::vector<int> deal;
  if (variants < 1) return deal;
  for (int cell = 0; cell < kColumns * kRows; ++cell) {
    const int x = cell % kColumns;
    const int y = cell / kColumns;
    std::vector<int> free;
    for (int variant = 1; variant <= variants; ++variant) {
      bool touches = false;
      for (auto [dx, dy] : {std::pair{-1, 0}, {-1, -1}, {0, -1}, {1, -1}}) {
        const bool onBoard = x + dx >= 0 && x + dx < kColumns && y + dy >= 0;
        touches |= onBoard && deal[x + dx + (y + dy) * kColumns] == variant;
      }
      if (!touches) free.push_back(variant);
    }
    // With every variant blocked, any of them is taken and a neighbour repeats.
    deal.push_back(free.empty() ? random(1, variants) : pick(free));
  }
  return deal;
}

}  // namespace app
