#pragma once
#include <set>

#include "app/app.h"

namespace app {

/// Numbers the dialogs of the process. A number once shown is never given out again.
class DlgMgr {
 public:
  void add(int tag) { datas.insert(tag); }
  int count() const { return kBase + int(datas.size()); }

  std::set<int> datas;

 private:
  static constexpr int kBase = 150;
};

extern DlgMgr dlgmgr;

}  // namespace app
