/*
 * Declares the spouse dialog, which keeps six candidate slots, each pairing a spouse record with
 * the cell that shows it. The selected slot and the flag of a running reveal are kept beside them,
 * as state shared by the methods that reveal, select and refresh.
 */
#pragma once
#include <array>
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/SuccessionHost.h"
#include "platform/scene/Task.h"

namespace app {

class SpouseInfoUnit;

/// The choice of a spouse. It ends by handing over to `OpenNewYinglingDlg`.
class SpouseMatingDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<SuccessionHost> succession);

 private:
  static constexpr int kSlots = 6;

  struct Candidate {
    std::shared_ptr<SpouseInfo> record;
    Handle<SpouseInfoUnit> cell;
  };
  struct Couple {
    std::shared_ptr<HeroData> hero;
    std::shared_ptr<SpouseInfo> spouse;
  };

  Task reveal();
  void DisplayASpouse(int slot);
  void selectASpouse(int slot);
  void showDetails(const SpouseInfo& candidate);

  void confess();
  void adoptAlone();
  void handOver(Couple couple);

  void refresh();
  void onRefreshed(int result);
  void summon();
  void onSummoned(int slot);

  // Slots count from 1: slot 1 is candidates_[0] and slot 6 is candidates_[5]. The index is not
  // checked, so a curSelect_ of 0 must not be passed here.
  Candidate& at(int slot) { return candidates_[slot - 1]; }

  Handle<SuccessionHost> succession_;
  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
  std::array<Candidate, kSlots> candidates_;
  int curSelect_ = 0;  ///< 0 during a reveal and without candidates
  bool revealing_ = false;
};

}  // namespace app
