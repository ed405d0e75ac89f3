#pragma once
#include <memory>
#include <optional>
#include <string>

#include "app/Common/Config/Cells.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Hall.h"

namespace app {

struct ShouhuRow;

/// One of the family's guardian slots as the records have it now: what it takes from its guardian and what it
/// gives. Slots 1 to 6 strengthen the current hero, 7 to 9 the rewards of idle play. A slot without a record
/// or without a row for its level gives nothing.
class GuardianSlot {
 public:
  static constexpr int kCount = 9;
  static constexpr int kCombatSlots = 6;

  explicit GuardianSlot(int number);

  int number() const { return number_; }
  bool isCombat() const { return number_ <= kCombatSlots; }
  /// "生命守护"
  std::string name() const;
  /// What it raises: "生命", "挂机金币".
  std::string_view gift() const;
  /// The number in the names of its widgets. The layouts count in an order of their own.
  int place() const;

  const FamilyGuard& record() const { return record_; }
  /// Nobody for an empty slot, and for one whose hero has left the hall.
  const std::shared_ptr<HallHero>& guardian() const { return guardian_; }
  /// What a picture of the guardian shows; nothing without one.
  std::optional<std::pair<uint32_t, HeroLooks>> looks() const;
  /// The row that holds the cost of the next level; nothing at the highest.
  Row<ShouhuRow> stepCost() const;
  /// The same slot one level higher.
  GuardianSlot next() const;

  // What the level offers, guarded or not.
  double percent() const;
  double flatBonus() const;
  /// Both in a sentence, as markup.
  std::string description() const;

  // What the guardian makes of it; 0 without one.
  int sourceValue() const;
  int aptitude() const;        ///< of a combat slot
  double activeBonus() const;  ///< of a combat slot
  int idleBonus() const;       ///< of an idle slot, in percent

 private:
  int number_;
  FamilyGuard record_;
  std::shared_ptr<HallHero> guardian_;
};

}  // namespace app
