#pragma once
#include <optional>
#include <vector>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Buffs.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"

namespace app {

/// A buff for the monster on a cell.
struct AimedBuff {
  int toGrid = kNoGrid;
  tagBuff buff;
};

/// The buffs that a monster's skill gives to monsters.
struct MonsterBuffInfo {
  int spellGrid = kNoGrid;
  int skillId = 0;
  std::vector<AimedBuff> buffs;
};

struct HeldDrop {
  LootDrop drop;
  Subscription question;  ///< that the player will be asked, if the pack has no room for it
};

/// What the server tells ahead about the monsters' turns, held until a turn asks for it or the phase ends.
/// Every getter hands out the first match, once.
class PhasePushes : public RunPart {
 public:
  explicit PhasePushes(RunParts& run);

  /// The ordinary attack of the monster on a cell.
  std::optional<MonsterAttack> getTheInfoAcBattle(int grid);
  /// The monsters that the one on a cell brings forth; `kNoGrid` for those that an event releases.
  std::optional<MonstersAdded> getTheInfoAddM(int grid);
  std::optional<MonsterSelfDestruct> getTheMonsterBombInfo(int grid, int skillID);
  std::optional<MonsterMoved> getMonsterXunInfo(int grid, int skillID);
  std::optional<PoisonWallsLaid> getMonsterAddDuqiangInfo(int grid, int skillID);
  std::optional<MonsterNextIntent> getMonsterEt(int grid);
  /// Always nothing: no push fills its queue.
  std::optional<MonsterBuffInfo> getTheMonsterBuffInfo(int grid, int skillID);

  /// Whether a monster that the server has on the cell already will come there by a turn that is still to
  /// play.
  bool bringsMonsterTo(int grid) const;
  /// Keeps loot that came during an exchange for the death of the monster that drops it.
  void holdDrop(HeldDrop held);
  std::optional<HeldDrop> takeDrop(int grid);
  std::vector<HeldDrop> takeDrops() { return held_.drops.takeAll(); }

  /// Keeps hit points that came for a cell without a monster.
  void holdStrayHp(const MonsterHpChanged& push) { held_.monsterTmpHpMsg.add(push); }

  // Kept, but shown by nothing. The lists end with the phase, the two latest bursts with the room.
  const std::vector<MonsterHpChanged>& monsterTmpHpMsg() const { return held_.monsterTmpHpMsg.waiting(); }
  /// The poison bursts on monsters that no skill caused.
  const std::vector<MonsterPoisonBurst>& mDuBaoInfo() const { return held_.mDuBaoInfo.waiting(); }
  /// The latest that a skill caused.
  const std::optional<MonsterPoisonBurst>& mDu_nowInfo() const { return mDu_nowInfo_; }
  const std::optional<HeroPoisonBurst>& mHero_duBaoInfo() const { return mHero_duBaoInfo_; }

  /// Drops all that no turn has asked for.
  void resetMonsterInfos() { held_ = {}; }

 private:
  struct Queues {
    Held<MonsterAttack> attacks;
    Held<MonstersAdded> spawns;
    Held<MonsterSelfDestruct> selfDestructs;
    Held<MonsterMoved> moves;
    Held<PoisonWallsLaid> poisonWalls;
    Held<MonsterNextIntent> intents;
    Held<HeldDrop> drops;
    Held<MonsterBuffInfo> mBuffInfo;
    Held<MonsterHpChanged> monsterTmpHpMsg;
    Held<MonsterPoisonBurst> mDuBaoInfo;
  };

  Queues held_;
  std::optional<MonsterPoisonBurst> mDu_nowInfo_;
  std::optional<HeroPoisonBurst> mHero_duBaoInfo_;
};

}  // namespace app
