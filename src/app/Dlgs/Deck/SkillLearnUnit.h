#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

class HeroData;
struct SkillRow;

/// A skill that the hero may learn or raise: what it does at his level, and at the next.
class SkillLearnUnit : public BaseSprite {
 public:
  SkillLearnUnit(const HeroData& hero, const SkillRow& skill);

  int skillID() const { return skillID_; }
  /// 0: not learned yet.
  int level() const { return level_; }
  /// Its marks fade in, and go at once.
  void setSelected(bool selected);

 private:
  int skillID_;
  int level_;
  Layout& view_;
  Layout& icon_;
};

}  // namespace app
