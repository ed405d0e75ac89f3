#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

/// Which scene something is loaded for, as the image table writes it.
enum class SceneKind { Main = 0, Battle = 1 };

/// The progress callbacks of a preload.
struct PreloadReport {
  std::function<void(int steps)> count = {};  ///< how many steps there will be
  std::function<void()> step = {};
  std::function<void()> done = {};
};

/// The skeletal animations behind the image ids: effects, monsters and the covers of walls. They are read
/// ahead of time, one a tick, so that a screen can show them at once and the loading bar moves.
class EffectCache {
 public:
  /// The figures along the loading bar, as image ids.
  static constexpr int kFirstDecoration = 46;
  static constexpr int kLastDecoration = 49;

  /// Estimates the steps of a preload. Reads the loading bar's own decorations at once.
  int initMin(SceneKind scene);
  /// Reads what the scene needs and this process lacks. It continues even if the caller is gone.
  void init(SceneKind scene, PreloadReport report);

  /// The same within this call, for a program without a frame loop.
  void loadAll(SceneKind scene);

  /// The armatures of an effect or monster; the first is the one to build. None for 0, and for an id that
  /// isn't loaded, which is reported as a fault.
  std::vector<std::string> getEffectArmatureNames(int id) const;

  struct Cover {
    std::vector<std::string> names;
    int variant = 0;  ///< 0: the map's style has no cover
  };
  /// The cover of the next wall, chosen so that adjacent walls differ.
  Cover getSoilArmatureNames();
  /// The same cover again, for a wall that kept its variant.
  std::vector<std::string> getArmatureNamesLight(int variant) const;

 private:
  struct Preload;
  std::vector<int> lacking(SceneKind scene) const;
  void load(int imageID);
  void choosePictures(SceneKind scene) const;
  void prepareCovers(SceneKind scene);

  std::map<int, std::string> stems_;  ///< what is loaded: image id to the stem of its files
  std::vector<int> covers_;           ///< of the current map, by variant: image ids
  std::vector<int> deal_;             ///< a variant for each cell
  size_t dealt_ = 0;
  Subscription preloading_;
};

/// Deals the variants 1 to `variants` over the cells of a board so that no two cells that touch get the same.
/// With fewer than five that is not always possible, and some repeat. None for no variants.
std::vector<int> dealCovers(int variants);

extern EffectCache dbEDate;

}  // namespace app
