#pragma once
#include "app/Network/messages/Cards.h"

namespace app {

/// A talent: a skill at a level.
class TianfuData {
 public:
  explicit TianfuData(int skillID) : id_(skillID) {}
  TianfuData(int skillID, const SkillCardInfo& record) : id_(skillID), tianfuLev_(record.skillLev) {}

  int getId() const { return id_; }
  int getLev() const { return tianfuLev_; }

  // No screen calls these.
  void setInfo(const SkillCardInfo& record) { *this = TianfuData(record.skillID, record); }
  void setTianfuLev(int level) { tianfuLev_ = level; }
  /// The first of the skill's `links`, plus the second for each level above 1. 0 for an unknown skill.
  double getEffectVal() const;

 private:
  int id_;
  int tianfuLev_ = 1;
};

}  // namespace app
