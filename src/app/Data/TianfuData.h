#pragma once
#include "app/app.h"

namespace app {

/// A talent: a skill at a level.
class TianfuData {
 public:
  explicit TianfuData(int skillID, int level = 1) : id_(skillID), tianfuLev_(level) {}

  int getId() const { return id_; }
  int getLev() const { return tianfuLev_; }

 private:
  int id_;
  int tianfuLev_;
};

}  // namespace app
