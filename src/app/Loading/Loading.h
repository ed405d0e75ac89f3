#pragma once
#include <functional>
#include <optional>

#include "app/Base/BaseLayer.h"
#include "app/Data/EffectCache.h"
#include "app/Loading/FirstReplies.h"
#include "app/Loading/LoadingBar.h"
#include "app/Login/ReturnToLogin.h"
#include "platform/widgets/Layout.h"

namespace app {

/// What a scene shows while it gets ready. After a login it fetches the player's data and reads the data
/// sheets; on every entry it reads the scene's animations. Then it hands over to the scene.
class Loading : public BaseLayer {
 public:
  /// `report` hears 1 when everything is there, and 0 at the start of a first entry.
  Loading(SceneKind scene, std::function<void(int fraction)> report, bool firstEntry);

 private:
  void onCleanup() override;

  // The first entry, in this order.
  void enterGame();
  void onFirstSheets();
  void onAllSheets();
  void checkFinish();
  void parseFinished();

  void preloadEffects(bool countsSteps);
  void complete();

  /// Nothing came in, or something went wrong: the player goes back to the login.
  void fail(EntryFailure why);
  void onProgress();

  void showHints();
  void showHint();

  SceneKind scene_;
  std::function<void(int)> report_;
  Layout& view_;
  LoadingBar bar_;
  std::optional<FirstReplies> replies_;
  Subscription unheard_;  ///< what only the coming screen hears, such as the question that a login has closed
  Subscription sheets_;
  Running timeout_;
  bool canLoadUserdata_ = false;
  bool failed_ = false;
};

}  // namespace app
