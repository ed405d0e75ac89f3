#pragma once
#include <memory>
#include <vector>

#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Bloodline.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/RunEvents.h"
#include "app/Network/messages/Spouse.h"

namespace app {

enum class Quantity;

/// What the family has built up: spouses, its road, hall and guardians, bloodlines, formations. A part of
/// `playerdata`.
class PlayerFamily {
 public:
  std::vector<std::shared_ptr<SpouseInfo>> spouseInfos;
  int isMatinged = 0;  ///< 1: the hero has to choose a spouse

  OrderedMap<int, int> getLevelAwardFlags;  ///< rewards claimed of the family road by level, 0 to 2
  std::vector<int> unlockFunctionFlags;
  std::vector<int> familyCountInfos;  ///< the fourteen counters of the family's page
  std::vector<std::shared_ptr<HeroInfo>> familyHeros;

  OrderedMap<int, FeiwuInfo> feiwuInfos;      ///< attributes of the hall, 1 to 6
  OrderedMap<int, FamilyGuard> familyGuards;  ///< by place, 1 to 9
  std::vector<XuemaiInfo> allXuemais;
  std::vector<ZhenxingInfo> allZhenxings;

  // Sent for the campfire; no screen reads them.
  std::vector<std::shared_ptr<HeroInfo>> deadedHeroInfos;
  std::vector<int> usePresentHeroInfos;
  std::vector<int> usePresentCardInfos;

  int getSpouseNum() const { return int(spouseInfos.size()); }
  /// Nothing for an unknown one. Valid until the next push.
  const XuemaiInfo* getXuemaiInfoByID(int id) const;
  const ZhenxingInfo* getZhenXingInfoByID(int id) const;
  /// What the guardian of a quantity adds to it. 0 while nobody guards it.
  double getAddShouhuAttrByID(Quantity quantity) const;

  // No screen calls these.
  std::shared_ptr<SpouseInfo> getSpouseInfoByOnlyID(uint32_t onlyID) const;
  /// Takes the place of the spouse with its unique id, if there is one.
  void updateSpouseInfo(const std::shared_ptr<SpouseInfo>& spouse);
  /// No choice is due until the server's next record.
  void skipSpouseChoice();
  std::vector<XuemaiInfo> getSelectXuemais() const;  ///< the bloodlines that the family owns

  void apply(const SpouseRecord& reply);
  void apply(const FamilyRoad& reply);
  void apply(const OwnFamily& reply);
  void apply(const GuardiansAndHallAttrs& push);
  void apply(const BloodlineList& push);
  void apply(const BloodlineChanged& push);
  void apply(const FormationList& push);
  void apply(const FormationChanged& push);
  void apply(const FallenHeroes& push);
  void apply(const UsedHeroRewards& push);
  void apply(const UsedCardRewards& push);
};

}  // namespace app
