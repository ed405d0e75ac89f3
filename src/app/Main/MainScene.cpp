#include "app/Main/MainScene.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "app/Loading/Loading.h"
#include "app/Main/MainLayer.h"
#include "platform/base/Concat.h"
#include "platform/base/Log.h"

namespace app {

/// Swaps the last scene's pictures for the hub's while the loading bar moves, one layout at a time.
Task MainScene::preloadPictures() {
  co_await nextFrame();  // by then the last scene has let go of its pictures
  textures.purge();
  for (const char* name : {"mainUI1", "mainUI2", "main_1UI", "main_2UI", "main_3UI"}) {
    co_await seconds(0.1);
    keepPicturesOf(concat("ui/", name, ".json"));
  }
  // At the first entry the sheets and the player's records come with the loading.
  while (loading_) co_await nextFrame();
  const auto gate = config.find<MapRow>(playerdata.pveMapInfo.toMapID);
  if (const auto chapter = gate ? config.find<CapterRow>(gate->zhangjieID) : nullptr)
    keepPicturesOf(chapter->lujing);
}

void MainScene::keepPicturesOf(std::string_view layout) {
  std::ranges::move(preloadLayout(layout), std::back_inserter(pictures_));
}

void MainScene::loadUI() {
  preloadPictures();
  loading_ = add<Loading>(
      SceneKind::Main,
      [this](int fraction) {
        if (fraction != 1) return;
        loading_.remove();
        MainLayer::playMusic();
        add<MainLayer>();
        printDetail("hub: ready");
      },
      firstEntry_);
}

}  // namespace app
