#pragma once
#include <memory>

#include "app/Common/Config/Cells.h"
#include "app/Network/messages/Profession.h"

namespace app {

enum class eEffect_Attribute;
enum class Quantity;
struct ArmRow;

/// A profession of the account: its stars, and what they are worth.
class ArmData {
 public:
  explicit ArmData(std::shared_ptr<ArmInfo> base) : base(std::move(base)) {}

  std::shared_ptr<ArmInfo> base;  ///< never null
  Row<ArmRow> conf() const;

  /// What the specialisation adds to an attribute. It has one entry for each star.
  int GetZJItemAddVal(eEffect_Attribute attribute) const;

  /// Growth by star; nothing while the profession is locked.
  double growth(Quantity quantity) const;
  double getBaseHpUp() const;
  double getBaseAttackUp() const;
  double getBaseMaxhujiaUp() const;
  double getBaseHuidunUp() const;
  double getBaseYuansuUp() const;
  double getBaseFanjiUp() const;

  /// The kinds of cards that unlock the profession on a run, one entry a card.
  Wholes getActiveList() const;
};

}  // namespace app
