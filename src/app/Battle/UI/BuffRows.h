#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"

namespace app {

class HeroBuffUnit;
struct tagBuff;

/// The hero's buffs in three rows: the main row, the stacking buffs and the handicaps of a training. Only
/// the main row follows changes within a room.
class BuffRows : public RunPart {
 public:
  using Cells = std::vector<Handle<HeroBuffUnit>>;

  explicit BuffRows(RunParts& run);

  /// Builds the main and the stacked row from the hero's records.
  void initBuffOnShow();
  /// Builds all three rows anew.
  void enterRoom();

  // Each of these changes the hero's record, redraws the status panel and shows the change.
  void AddABuff(const tagBuff& buffInfo);
  void updateABuff(const tagBuff& buffInfo);
  void removeBuffs(const std::vector<int>& buffIDs);

  /// The cell of a stacking buff, or nothing.
  HeroBuffUnit* checkIfHasId(int buffID) const;

  const Cells& mainRow() const { return main_; }
  const Cells& stackedRow() const { return stacked_; }

 private:
  void initBuffOnRoom();
  void removeAllBUffs();
  void removeBuffOnShowOne(int buffID);
  void fitMainRow();
  HeroBuffUnit& append(Cells& row, Node& holder, Vec2 place, const tagBuff& buff);
  void removeCell(Handle<HeroBuffUnit>& cell);
  void announce(int buffID);

  Cells main_;
  Cells stacked_;
  Cells challenge_;
};

}  // namespace app
