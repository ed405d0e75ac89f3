#pragma once
#include <memory>
#include <optional>

#include "app/Battle/Monster/MonsterStats.h"
#include "app/Common/Config/Cells.h"
#include "platform/scene/Node.h"

namespace app {

class Fighter;
class Model;
class MonsterBuffs;
class MonsterHead;
class MonsterPopups;
class MonsterTurn;
class MonsterVitals;
struct MonsterSummary;
struct RunParts;

/// A monster on the board: its record, its state and its place. All that it shows and does is done by its
/// parts, which are its children. Its origin is the centre of its cell, and its name is "monster".
class Monster : public Node {
 public:
  Monster(RunParts& run, std::shared_ptr<MonsterInfo> info, Row<MonsterRow> row);

  RunParts& runParts() const { return run_; }
  /// The very record of the run's list: a change here is a change there.
  MonsterInfo& getMonsterInfo() const { return *monsterInfo_; }
  const MonsterRow& cof() const { return *cof_; }
  int grid() const;
  MonsterStats stats() const;
  /// What its information dialog shows.
  MonsterSummary summary() const;

  Model& model() const { return *model_; }
  MonsterPopups& popups() const { return *popups_; }
  Fighter& combat() const { return *combat_; }
  MonsterVitals& vitals() const { return *vitals_; }
  MonsterBuffs& buffs() const { return *buffs_; }
  MonsterTurn& turn() const { return *turn_; }
  MonsterHead& head() const { return *head_; }

  /// Stands on the cell of its record, with the look of its state. True unless it is hidden or disguised.
  bool initAdv();
  /// True reveals it: it takes its pending state and the values held for that moment, and the objects of its
  /// cell hide. False only makes it invisible.
  void monsterShow(bool shown);
  /// Steps in front of all walls while it acts or something is written on it, else back among those of its
  /// row.
  void updateOrder();
  /// The state that the next reveal or model switch writes into the record; `kDead` only sets `curDead`.
  void setState(int state);
  /// The server has called it dead. Nothing reads it: its death follows from its hit points.
  bool curDead() const { return curDead_; }
  /// Writes the pending state, if one was pushed, into the record.
  void takePendingState();

  bool IsShow() const;      ///< not hidden
  bool IsTouch() const;     ///< neither hidden nor disguised
  bool IsBaoXiang() const;  ///< disguised as a chest
  bool IsSleep() const;     ///< its intent is to sleep, or it is disguised
  bool IsAlive() const;     ///< has hit points
  bool IsBoss() const;
  bool IsActiveMonster() const;  ///< of a kind that guards no walls
  /// Its death is playing, or it has left the team.
  bool isDying() const;
  /// Has hit points, and is not dying.
  bool canAct() const { return IsAlive() && !isDying(); }

 private:
  void updateStateMark(bool shown);

  RunParts& run_;
  std::shared_ptr<MonsterInfo> monsterInfo_;
  Row<MonsterRow> cof_;
  std::optional<int> pendingState_;
  bool curDead_ = false;

  Model* model_;
  MonsterPopups* popups_;
  Fighter* combat_;
  MonsterVitals* vitals_;
  MonsterBuffs* buffs_;
  MonsterTurn* turn_;
  MonsterHead* head_;
};

}  // namespace app
