/*
 * Prepares a battle behind the loading screen, then puts the adventure run or the arena show in
 * its place. Loading and the exchange of pictures are both started by loadUI, and build follows
 * when loading is complete.
 */
#include "app/Battle/BattleScene.h"

#include "app/Battle/Adventure.h"
#include "app/Battle/Arena/PvpAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Loading/Loading.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Network/Client.h"

namespace app {

void BattleScene::loadUI() {
  after(0, [this] { swapPictures(); });  // by then the last scene has let go of its pictures
  loading_ = add<Loading>(
      SceneKind::Battle,
      [this](int fraction) {
        // Once build has removed the loading screen, the test of loading_ keeps a repeated report
        // from building a second battle.
        if (fraction == 1 && loading_) build();
      },
      firstEntry_);
}

void BattleScene::swapPictures() {
  textures.purge();
  // Leads from the gate to its style and on to the image. If a row is missing on the way, no
  // ground is loaded here.
  const auto gate = config.find<MapRow>(level_);
  const auto style = gate ? config.find<MapStyleRow>(gate->styleID) : nullptr;
  if (const auto ground = style ? config.find<ImageRow>(style->ground) : nullptr)
    ground_ = textures.load(ground->path);
}

void BattleScene::build() {
  // A run cannot start without a current hero, whereas an arena fight does not need one here.
  if (type_ == Battle::Type::PVE && !herodatamgr.currentHero()) {
    client.close();
    return showEntryFailure(EntryFailure::BrokenData);
  }
  loading_.remove();
  if (type_ == Battle::Type::PVE)
    add<Adventure>(level_);
  else
    add<PvpAdventureUI>();
}

}  // namespace app
