#pragma once
#include <memory>
#include <vector>

#include "app/Common/Config/Cells.h"
#include "app/Network/messages/Hero.h"

namespace app {

class ArmData;
struct ArmRow;
struct EquipmentRow;
struct SkillRow;

/// Column `position2` of the equipment.
enum class EquipKind {
  None = 0,
  HeavyWeapon = 1,
  Sword = 2,
  Dagger = 3,
  Staff = 4,
  Crossbow = 5,
  Bow = 6,
  HeavyArmour = 11,
  MediumArmour = 12,
  LightArmour = 13,
};

inline constexpr int kWeaponSlot = 1;  ///< column `position` of the equipment

/// A copy of a worn piece in the shape that the warehouse uses.
std::shared_ptr<ItemInfo> asItem(const WornEquip& piece);

/// The first piece in a slot.
std::shared_ptr<WornEquip> wornIn(int slot, const std::vector<std::shared_ptr<WornEquip>>& equips);

/// A hero as the server sent him, and what can be read off him directly: what he wears, his cards, how he
/// strikes.
class HeroRecord {
 public:
  HeroRecord(uint32_t id, std::shared_ptr<HeroInfo> base) : base(std::move(base)), id_(id) {}

  /// Never null. Pushes change it in place.
  std::shared_ptr<HeroInfo> base;

  uint32_t getId() const { return id_; }
  void InitHero(std::shared_ptr<HeroInfo> info) { base = std::move(info); }
  /// Lent for a run of the training camp; the camp sets his weapon and several of his numbers.
  bool isTrainHero() const { return base->isTrainHero == 1; }

  // His profession; neither exists while he has none.
  Row<ArmRow> conf() const;
  std::shared_ptr<ArmData> curArm() const;

  // What he wears. An item is a copy in the shape that the warehouse uses.
  std::shared_ptr<ItemInfo> getItemByOnlyID(uint32_t onlyID) const;
  /// The first piece in the same slot as this equipment.
  std::shared_ptr<WornEquip> getEquipByPos(int equipID) const;
  /// Puts what can be merged in front of the list: up to a tier, or like a given piece.
  void getAllEquipsCanHecheng(std::vector<std::shared_ptr<ItemInfo>>& list, int tier) const;
  void getTiaojianEquipsCanHecheng(std::vector<std::shared_ptr<ItemInfo>>& list,
                                   const EquipmentRow& like) const;

  /// The weapon to show in his hand while he wears none; 0 when he wears one.
  int getDefaultWeapon() const;
  EquipKind getCurWuQiLeiXing() const;    ///< of the weapon he wears
  EquipKind getMorenWuQiLeiXing() const;  ///< without one
  int GetHeavyEquipNum() const { return countWorn({EquipKind::HeavyArmour}); }
  int GetMidEquipNum() const { return countWorn({EquipKind::MediumArmour}); }
  int GetLightEquipNum() const { return countWorn({EquipKind::LightArmour}); }
  bool IsHasZhangBishouWeapon() const { return countWorn({EquipKind::Dagger, EquipKind::Staff}) > 0; }
  bool IsHasJianZhangWeapon() const { return countWorn({EquipKind::Sword, EquipKind::Staff}) > 0; }

  // His skills.
  /// The level of a skill that has a place in the deck, or is the profession's own; else 0.
  int getZjSkillLv(int skillID) const;
  std::shared_ptr<SkillCardInfo> getZbSkill(int skillID, int skillPos) const;
  std::shared_ptr<SkillCardInfo> getZjInfoById(int skillID) const;          ///< wherever it is
  std::shared_ptr<SkillCardInfo> getZjInfoByOnlyId(uint32_t onlyID) const;  ///< no screen calls it
  std::vector<std::shared_ptr<SkillCardInfo>> getXuexiSkills() const { return getZjOpenSkills(2); }
  /// Those of one `type1`: 2 cards, 7 talents.
  std::vector<std::shared_ptr<SkillCardInfo>> getZjOpenSkills(int type) const;
  /// Takes the place of the card with its unique id, if there is one.
  void updateTagSill(const std::shared_ptr<SkillCardInfo>& card);
  int getCommonSkill() const;  ///< the normal attack
  int getZhiyeSkill() const;   ///< that of his profession, 0 without one
  /// The type of damage, 1 to 9, of a skill or of the normal attack.
  int GetAttackType(const SkillRow* skill = nullptr) const;

 private:
  int countWorn(std::initializer_list<EquipKind> kinds) const;

  uint32_t id_;
};

}  // namespace app
