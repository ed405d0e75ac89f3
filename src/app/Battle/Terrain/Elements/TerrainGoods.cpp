/*
 * Finds its goods by position: each call of goods looks into the shop list anew, so no copy is
 * kept here that could grow stale.
 */
#include "app/Battle/Terrain/Elements/TerrainGoods.h"

#include "app/Base/Ask.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Events/ShopBuyDlg.h"

namespace app {

namespace {

constexpr int kFirstStallGrid = 10;

bool isSoldOut(const HeiShopItem& goods) {
  return !goods.equipInfo || goods.equipInfo->itemNum <= 0;
}

}  // namespace

void TerrainGoods::addCurEffect() {
  addLook();
  if (goods() && isSoldOut(*goods())) setBuyKong();
}

void TerrainGoods::custom() {
  TerrainElement::custom();
  if (!goods() || isSoldOut(*goods())) return;
  curDlg_.open<ShopBuyDlg>(Shade::None, *goods(), [this] { ask(BuyMazeGoods{curSelect(), grid()}); });
}

int TerrainGoods::curSelect() const {
  // The stall on grid 10 has place 1; grid 12 gives 12 - 10 + 1 = 3, which goods reads at index 2.
  return grid() - kFirstStallGrid + 1;
}

const HeiShopItem* TerrainGoods::goods() const {
  const auto& list = playerdata.pveMapInfo.heiShopItems;
  return curSelect() >= 1 && curSelect() <= std::ssize(list) ? &list[curSelect() - 1] : nullptr;
}

}  // namespace app
