#pragma once
#include <cstdint>
#include <string_view>

#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The profile of another player's family: its counters and up to three of its heroes.
class OtherFamilyInfo : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(uint32_t roleID, int huizhangID, std::string_view nickName);
};

}  // namespace app
