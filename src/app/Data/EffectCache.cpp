#include "app/Data/EffectCache.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants.h"
#include "app/Data/PlayerData.h"
#include "platform/animation/Skeleton.h"
#include "platform/base/Random.h"
#include "platform/time/Timers.h"

namespace app {

EffectCache dbEDate;

namespace {

constexpr double kTick = 0.01;
constexpr size_t kShortestPreload = 100;  ///< ticks, so that the bar is seen to fill
constexpr int kCoverEstimate = 14;
constexpr int kBothScenes = 2;
constexpr int kFirstDecoration = 46;
constexpr int kLastDecoration = 49;
constexpr int kMonsterKind = 7;
constexpr int kFirstHeroEffects[] = {89, 458};  ///< shown once in an account's life

constexpr int kColumns = 5;
constexpr int kRows = 7;

bool isPreloaded(const ImageRow& image, SceneKind scene) {
  const bool animated = image.leixing >= 4 && image.leixing <= kMonsterKind;
  return animated && (image.jiazai == kBothScenes || image.jiazai == static_cast<int>(scene));
}

/// The look of the current map's walls. A training map has no row of its own: there the floor tells.
int currentStyle() {
  const auto& run = playerdata.pveMapInfo;
  if (auto map = config.getMapInfo(run.mapID)) return map->styleID;
  const int floor = run.mapGrids.empty() ? 0 : run.mapGrids.front().gridPic;
  return config.getMapStyle(floor) ? floor : 1;
}

}  // namespace

struct EffectCache::Preload {
  SceneKind scene;
  std::vector<int> effects;
  std::vector<int> monsters;
  std::vector<int> covers;
  int style = 0;
  std::vector<std::string> coverStems;
  size_t tick = 0;
  PreloadReport report;

  size_t size() const { return effects.size() + monsters.size() + covers.size(); }
};

int EffectCache::initMin(SceneKind scene) {
  const auto images = config.getImageAll();
  const auto needed =
      std::count_if(images.begin(), images.end(), [&](const auto& row) { return isPreloaded(row, scene); });
  for (int id = kFirstDecoration; id <= kLastDecoration; ++id) loadInto(dbEffects_, id);
  return static_cast<int>(needed) + (scene == SceneKind::Battle ? kCoverEstimate : 0);
}

void EffectCache::init(SceneKind scene, PreloadReport report) {
  auto preload = std::make_shared<Preload>();
  preload->scene = scene;
  preload->report = std::move(report);
  const bool hasHero = playerdata.bootInfo(1) != 0;
  for (const ImageRow& image : config.getImageAll()) {
    if (!isPreloaded(image, scene)) continue;
    if (hasHero && std::ranges::count(kFirstHeroEffects, int(image.id))) continue;
    const bool monster = image.leixing == kMonsterKind;
    if ((monster ? mDBs_ : dbEffects_).contains(image.id)) continue;
    (monster ? preload->monsters : preload->effects).push_back(image.id);
  }
  if (scene == SceneKind::Battle) {
    preload->style = currentStyle();
    auto style = config.getMapStyle(preload->style);
    if (style && !dbDateStyle_.contains(preload->style))
      preload->covers.assign(style->coverE.begin(), style->coverE.end());
  }
  if (preload->report.count) preload->report.count(static_cast<int>(preload->size()));

  hand_ = timers.every(kTick, [this, preload] {
    const size_t monstersAt = preload->effects.size();
    const size_t coversAt = monstersAt + preload->monsters.size();
    const size_t at = preload->tick++;
    if (at < monstersAt) {
      loadInto(dbEffects_, preload->effects[at]);
    } else if (at < coversAt) {
      loadInto(mDBs_, preload->monsters[at - monstersAt]);
    } else if (at < preload->size()) {
      auto image = config.getImage(preload->covers[at - coversAt]);
      if (image && skeletons.load(image->path)) preload->coverStems.push_back(image->path);
    }
    if (preload->report.step) preload->report.step();
    if (preload->tick >= std::max(preload->size(), kShortestPreload)) finish(*preload);
  });
}

void EffectCache::finish(const Preload& preload) {
  const auto done = preload.report.done;
  if (!preload.covers.empty()) dbDateStyle_[preload.style] = preload.coverStems;
  if (preload.scene == SceneKind::Battle && playerdata.pveMapInfo.mapID > 0) {
    dbDate_ = dbDateStyle_[preload.style];
    dbBase_ = dealCovers(static_cast<int>(dbDate_.size()));
    dbIndex_ = 0;
  }
  hand_.end();
  if (done) done();
}

void EffectCache::loadInto(std::map<int, std::string>& loaded, int imageID) {
  auto image = config.getImage(imageID);
  if (image && !loaded.contains(imageID) && skeletons.load(image->path)) loaded[imageID] = image->path;
}

std::vector<std::string> EffectCache::getEffectArmatureNames(int id) const {
  auto found = dbEffects_.find(id);
  return found == dbEffects_.end() ? std::vector<std::string>() : skeletons.armatures(found->second);
}

std::vector<std::string> EffectCache::getMonsterArmatureNames(int id) const {
  auto found = mDBs_.find(id);
  return found == mDBs_.end() ? std::vector<std::string>() : skeletons.armatures(found->second);
}

EffectCache::Cover EffectCache::getSoilArmatureNames() {
  if (dbBase_.empty()) return {};
  const int variant = dbBase_[dbIndex_];
  dbIndex_ = (dbIndex_ + 1) % dbBase_.size();
  return {getArmatureNamesLight(variant), variant};
}

std::vector<std::string> EffectCache::getArmatureNamesLight(int variant) const {
  if (variant < 1 || variant > static_cast<int>(dbDate_.size())) return {};
  return skeletons.armatures(dbDate_[variant - 1]);
}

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
    deal.push_back(free.empty() ? random(1, variants) : pick(free));
  }
  return deal;
}

}  // namespace app
