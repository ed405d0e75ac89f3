#pragma once
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/Moments.h"
#include "platform/scene/Task.h"

namespace app {

class Monster;
struct AimedBuff;
struct MonsterInfo;
struct SkillRow;

/// The monsters of the room by grid, shown and hidden. It puts them on the board, takes them off it, and
/// hands the server's pushes to them.
class AdvMonsterTeam : public RunPart {
 public:
  explicit AdvMonsterTeam(RunParts& run);

  /// Puts the monster of a record on its cell, with its locks and warnings. It displaces another monster of
  /// that grid; a record that has its monster already gets no second one. Nothing, and a line in the log, for
  /// a record without a cell or a row.
  Monster* addMonster(const std::shared_ptr<MonsterInfo>& info);
  /// Takes it out of the team and its record out of the run, frees the walls that it guarded, and lets the
  /// room react. The node is left to the caller. With the boss of a boss room all other monsters die.
  void removeMonster(Monster& monster);
  /// Moves it, with its record and its locks, to another cell.
  void updateMonsterGrid(Monster& monster, int grid);

  Monster* getMonsterByIndex(int grid) const;
  /// All of them by ascending grid. The list is the caller's own, and they stay valid until the frame ends.
  std::vector<Monster*> monsters() const;
  /// The same for those that are not hidden.
  std::vector<Monster*> getMonsters() const;

  /// Ends when no death is playing any more.
  Task finishDeaths();

  bool IsEmpty() const;                  ///< none has hit points
  bool IsEmptyBattleMonster() const;     ///< none is shown
  bool IsEmptyByGridNo(int grid) const;  ///< the run has no record of one on that cell
  bool IsMomstersIdleState() const;      ///< all of the run's records are hidden
  /// Whether a dig of that cell is followed by a monster phase, as far as the client can tell.
  bool IsWaitMonsterStep(int grid) const;

  /// Each takes its buffs of the moment; without a speller, as if it had cast them itself.
  void checkAllMonsterBuff(eBuff_How_Add when, std::optional<int> spellGrid = {});
  /// Each drops its buffs that end at the moment.
  void CheckRemoveBuffByType(eBuff_How_End when);
  /// Each takes the hit points held for the end of a monster's skill.
  void checkAllMonsterHpBySkill();
  /// Each fires its passives of that trigger.
  void checkAllMonsterPassiveSkill(Passive_Skill_Type trigger);
  /// Each shown one marks whether it is weak to the skill; without one, to the normal attack.
  void checkAllMonsterKeZhiBySkill(const SkillRow* skill);
  /// Each takes what is held for the fall of a wall.
  void checkAllMonsterBuffGridTp();
  /// Shows each buff's new amount on its monster; the records stay as they are.
  void addContinueBuffToMonster(const std::vector<AimedBuff>& buffs);

 private:
  void occupy(int grid);
  void vacate(int grid);
  void killAllBut(const Monster& boss);
  void markBait(const MonsterInfo& info);

  std::map<int, Handle<Monster>> monsters_;
};

}  // namespace app
