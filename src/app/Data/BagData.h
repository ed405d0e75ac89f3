#pragma once
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "app/Network/messages/Items.h"

namespace app {

struct EquipmentRow;

/// How the tabs of the warehouse, cells and tips tell items apart.
enum class ItemKind { Equipment, Material, Prop };
ItemKind kindOf(const ItemInfo& item);

/// The warehouse. Every list comes in the order of the places.
class BagData {
 public:
  using Items = std::vector<std::shared_ptr<ItemInfo>>;

  std::map<int, std::shared_ptr<ItemInfo>> items;  ///< by place, from 1; there may be more than `bagSize`
  int bagSize = 0;
  int bagIsFull = 0;  ///< 1: full, says the server

  /// Whether it holds more records than it has places, as it may during a run.
  bool isOverload() const { return std::ssize(items) > bagSize; }

  void addItem(int place, std::shared_ptr<ItemInfo> item);
  std::shared_ptr<ItemInfo> getItemByOnlyID(uint32_t onlyID) const;
  int getItemNum(int itemID) const;
  void SetNewByOnlyID(uint32_t onlyID);

  // Equipment. The items know their place (`index`).
  /// Records of equipment, not cells.
  Items getAllEquipGrid(bool withoutWhite = false) const;
  std::vector<uint32_t> getAllEquipOnlyID(bool withoutWhite = false) const;
  Items getAllEquipGridCanHecheng(int tier) const;  ///< up to this tier
  /// What can be merged with a piece: the same tier, quality and slot.
  Items getTiaojianEquipGridCanHecheng(const EquipmentRow& like) const;
  Items getAllEquipByPos(int slot) const;
  /// What can be fed to a piece of equipment: all but itself.
  Items getAllMatCanQianghua(const ItemInfo& target) const;

  // The tabs of the warehouse.
  std::vector<uint32_t> getAllMaterOnlyID() const;
  std::vector<uint32_t> getAllDaojuOnlyID() const;  ///< props
  std::vector<uint32_t> getAllItemOnlyIDs() const;

  void apply(const WarehouseRecord& reply);
  void apply(const WarehouseChanged& push);

 private:
  Items pick(const std::function<bool(const ItemInfo& item)>& wanted) const;
  Items pickEquips(const std::function<bool(const EquipmentRow& row)>& wanted) const;
};

extern BagData bagdata;

/// Pieces merge with others of their tier, quality and slot.
bool mergesWith(const EquipmentRow& piece, const EquipmentRow& other);

}  // namespace app
