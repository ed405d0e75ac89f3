#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

struct HeiShopItem;

/// A stall of the black market. Its cell tells which entry of the shop list it sells.
class TerrainGoods : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;

  /// Shows the empty stall.
  void setBuyKong() { show("kong"); }

 private:
  /// The place in the shop list, from 1.
  int curSelect() const;
  /// Nothing if the list has no such place.
  const HeiShopItem* goods() const;
};

}  // namespace app
