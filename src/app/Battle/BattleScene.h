#pragma once
#include "app/Base/BaseScene.h"
#include "app/Common/Constants/Battle.h"
#include "platform/render/Texture.h"

namespace app {

class Loading;

/// The scene of an adventure run or an arena fight: gets ready behind the loading screen, then shows it.
class BattleScene : public BaseScene {
 public:
  BattleScene(Battle::Type type, int level, bool firstEntry)
      : type_(type), level_(level), firstEntry_(firstEntry) {}

 private:
  void loadUI() override;
  void swapPictures();
  void build();

  Battle::Type type_;
  int level_;
  bool firstEntry_;
  Handle<Loading> loading_;
  std::shared_ptr<Texture> ground_;  ///< decoded while the loading bar moves
};

}  // namespace app
