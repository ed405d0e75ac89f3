#pragma once
#include "app/Data/HeroAttributes.h"

namespace app {

/// The combat numbers of a hero as the screens show them; the server computes its own. Nothing is cached:
/// each call reads the records anew.
class HeroNumbers : public HeroAttributes {
 public:
  using HeroAttributes::HeroAttributes;

  // Values that the server has sent ahead count from their moment on.
  void setCurHP(int curHP);  ///< the maximum at most
  void setHuDun(int huDun);

  int getMaxHp() const;
  int getToatl_att() const;
  int getToatl_yuansuHurt() const;  ///< magic
  double GetMixedAttack() const;    ///< half attack, half magic
  int getToatl_fanjiHurt() const;   ///< counter
  int get_dodge() const;            ///< percent
  int get_crit() const;             ///< percent
  int getMaxHudunNum() const;       ///< shield
  int getAddHudun() const;          ///< shield regained each turn
  int getMaxNengLiang() const;      ///< energy
  /// Damage of a type, 1 to 9; 0 for any other.
  int getHurtValByType(int type) const;
};

}  // namespace app
