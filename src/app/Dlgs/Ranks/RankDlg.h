#pragma once
#include <string>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Controls/Tabs.h"

namespace app {

struct FamilyRanks;
struct HallRanks;

/// The leaderboards: level, wealth and maze layer under three tabs, or the tower or the hall alone.
class RankDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Board { Level = 1, Tower = 4, Hall = 5 };
  void show(Board board);

 private:
  /// A family on any board, with its value in words.
  struct Entry {
    uint32_t roleID = 0;  ///< in the own entry the place
    int huizhangID = 0;
    std::string nickName;
    int roleLevel = 0;
    std::string value;
  };
  struct Ranking {
    template <class Record>
    Ranking(const std::vector<Record>& records, const Record& own, std::string (*valueOf)(const Record&));

    std::vector<Entry> entries;
    Entry own;
  };

  void onFamilyRanks(const FamilyRanks& reply);
  void onHallRanks(const HallRanks& reply);
  void showPage();
  void showRow(int slot, int place, const Entry* entry);
  void showOwnRow(const Entry& own);

  Board board_ = Board::Level;
  Handle<Layout> view_;
  std::vector<Ranking> rankings_;  ///< by tab; none before the reply
  Tabs tabs_;
  Pager pager_;
};

}  // namespace app
