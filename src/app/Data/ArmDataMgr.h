#pragma once
#include <map>
#include <memory>
#include <vector>

#include "app/Data/ArmData.h"

namespace app {

/// The professions of the account, the locked ones too.
class ArmDataMgr {
 public:
  void addArmData(int id, std::shared_ptr<ArmInfo> base);
  std::vector<std::shared_ptr<ArmData>> getAllArms() const;  ///< by id, ascending
  /// Those that a hero of this sex may take up, 1 male or 2 female.
  std::vector<std::shared_ptr<ArmData>> getUnlockArms(int gende) const;
  std::shared_ptr<ArmData> getArmByID(int id) const;

  void apply(const ProfessionList& reply);
  void apply(const ProfessionChanged& push);
  void apply(const ProfessionEquips& push);

  // Kept, read by no screen.
  int hun = 0;
  std::vector<uint32_t> armEquips;

 private:
  std::map<int, std::shared_ptr<ArmData>> arms_;
};

extern ArmDataMgr armdatamgr;

}  // namespace app
