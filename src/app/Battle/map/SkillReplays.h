#pragma once
#include <vector>

#include "app/Battle/Shared/Exchange.h"
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct SkillRow;

/// The blows of a reply with their answers. A blow without its answer is left out.
std::vector<Exchange> exchangesOf(const HeroAreaSkillResult& reply);

/// Replays the hero's skills, each by the `aim` of its row. No monster phase follows them. The hold of the
/// input ends with the replay, and at once for a skill that has none.
class SkillReplays : public RunPart {
 public:
  /// From the end of the hero's action to what it does on the board.
  static constexpr double kMainStep = 0.2;

  explicit SkillReplays(RunParts& run);

  /// A skill that strikes nobody.
  void startBattleSelf(const HeroSpellResult& reply, Subscription hold);
  /// A skill that strikes cells.
  void BattleToPoint(const HeroAreaSkillResult& reply, Subscription hold);

  /// The hero's action. His buffs follow shortly after its end, alongside whatever comes next.
  Task act(int skillID);
  /// Opens the fog at a blow's target. Ends when the monster there has taken it and answered, or died.
  Task strike(Exchange blow);

 private:
  using Cast = HeroAreaSkillResult;
  using Strike = Task (SkillReplays::*)(Exchange);

  // Skills that strike nobody. Each gives the turn back in its own way.
  void spellToOwner(const SkillRow& skill, int targetPos, Subscription hold);
  void spellToSruface(const SkillRow& skill);
  void spellToGirdMonster(const SkillRow& skill, const HeroSpellResult& reply, Subscription hold);
  void spellToFlag(const SkillRow& skill, int targetPos, Subscription hold);
  Task shieldAgain(Subscription hold);
  Task castWithStaff(const SkillRow& skill);

  // Skills that strike. Each ends when the turn is due back.
  Task spellToAllMonster(Cast cast);
  Task spellToAllMonsterDelay(Cast cast);
  Task spellToRandom(Cast cast);
  Task spellToMonsterNext(Cast cast);
  Task spellToSrufaceBomb(Cast cast);
  Task spellToAnyCell(Cast cast);
  Task spellToSoilAndMonster(Cast cast);
  Task spellToBalance(Cast cast);
  Task spellToOwnerOrEnemy(Cast cast);
  Task spellToJumbAll(Cast cast);

  // What they are made of.
  Task actOverScreen(int skillID);
  Task breakWallsAndStrike(Cast cast, std::vector<int> walls, int effectID);
  Task strikeTogether(Cast cast);
  Task strikeEvery(double interval, Cast cast, Strike how);
  Task strikeInArea(int skillID, Exchange blow);
  Task strikeQuickly(Exchange blow);
  Task strikeEitherSide(Exchange blow);
  Task hitQuickly(const Exchange& blow);
  Task flyAndStrike(int grid, Exchange blow);
  void touch(const SkillRow& skill, int grid);
  void breakWalls(const std::vector<int>& grids, int effectID);

  void takeShield();
  Task giveTurnBackAfter(Task replay, Subscription hold);
  Task freeInputAfter(Task replay, Subscription hold);
  static void skipUnknown(int skillID);
};

}  // namespace app
