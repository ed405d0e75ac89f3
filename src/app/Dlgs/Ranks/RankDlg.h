#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The leaderboards.
class RankDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Board { Level = 1, Tower = 4, Hall = 5 };
  void show(Board board);
};

}  // namespace app
