#pragma once
#include "app/Base/BaseScene.h"
#include "app/Common/Constants/Battle.h"

namespace app {

class Loading;

/// The scene of an adventure run: gets ready behind the loading screen, then shows the run.
class BattleScene : public BaseScene {
 public:
  BattleScene(Battle::Type type, int level, bool firstEntry)
      : type_(type), level_(level), firstEntry_(firstEntry) {}

 private:
  void loadUI() override;
  void showRun();

  Battle::Type type_;
  int level_;
  bool firstEntry_;
  Handle<Loading> loading_;
};

}  // namespace app
