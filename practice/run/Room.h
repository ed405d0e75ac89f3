#pragma once
#include <array>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "app/Network/messages/RunEvents.h"
#include "practice/Account.h"
#include "practice/run/Grids.h"
#include "practice/run/Ids.h"

namespace practice {
struct Player;
}

namespace practice::run {

struct RoomCell {
  int wall = WallId::None;
  int element = 0;   ///< lies under the wall, if there is one
  bool lit = false;  ///< its fog is open
};

struct Monster {
  Row<MonsterRow> row;
  int grid = kNoGrid;
  int level = 1;
  int hp = 0;
  int armour = 0;
  MonsterState::Value state = MonsterState::Shown;
  int intent = SkillId::Sleep;  ///< the skill of its next turn
  int turns = 0;                ///< how far it is in the row's list of skills
  bool stirred = false;         ///< a sleeper that wakes in the next round
  bool hasCalled = false;       ///< a passive has brought it company already
  int eaten = 0;                ///< an element
  std::vector<tagBuff> buffs;

  /// What has happened to it in the exchange that is being settled.
  struct Lately {
    int address = kNoGrid;  ///< where the client has it when the burst arrives; nowhere if it is new
    bool uncovered = false;
    bool struck = false;
    bool wounded = false;  ///< by the latest blow
    bool attacked = false;
  } lately;

  int id() const { return row->ID; }
  bool isVisible() const { return state != MonsterState::Hidden; }
  bool isAwake() const {
    return (state == MonsterState::Shown || state == MonsterState::Ghost) && intent != SkillId::Sleep;
  }
  /// A monster that came in this exchange can be neither struck nor buffed before the next one.
  bool isNew() const { return lately.address == kNoGrid; }
  bool isBoss() const { return row->isboss == MonsterRank::Boss; }
};
using Monsters = std::vector<Monster*>;

/// The room in which the hero stands.
struct Room {
  Row<MazeMapRow> row;
  std::array<RoomCell, kGridCount> cells;
  std::vector<std::shared_ptr<Monster>> monsters;
  /// What the client's record marks, by cell: 1 for a monster or a charge, or the reward behind a door.
  OrderedMap<int, int> marks;
  bool cleared = false;  ///< the sweep has been announced
  bool atDoor = false;   ///< the hero has tapped the door

  std::optional<ElementState> puzzle;
  Grids sequence;  ///< lamps: what is still to press. Chests: those that were found empty
  int stage = 0;   ///< of the lamp riddle
  std::vector<HeiShopItem> goods;
  bool offersCards = false;               ///< the run's offers are this room's gift
  int offeringPaid = 0;                   ///< in gold, while the blessing is still to be chosen
  std::shared_ptr<ItemInfo> waitingGift;  ///< of an answer: it found no room in the warehouse
  /// Sends once more what has opened a dialog that the player may close without a word. The hero's next
  /// action ends it.
  void (*reopen)(Player&) = nullptr;

  RoomDetailType kind() const { return RoomDetailType(int(row->leixing1)); }
  bool isBossRoom() const { return row->leixing == 3; }
  /// Its door leads into the next room at once, without the room card.
  bool isPassage() const { return row->leixing == 5; }

  RoomCell& at(int grid) { return cells.at(size_t(grid)); }
  const RoomCell& at(int grid) const { return cells.at(size_t(grid)); }
  /// The element that lies open on a cell; 0 for none, and for a number that is no cell.
  int objectAt(int grid) const;
  Grids gridsOf(int element) const;
  Monster* monsterAt(int grid) const;
  /// In the order of their cells.
  Monsters visibleMonsters() const;
  /// Lit floor with nothing on it.
  bool isBare(int grid) const;
  /// Whether a monster keeps the hero from digging here. The client refuses such a tap by itself.
  bool isGuarded(int grid) const;

  /// Opens the fog of a cell and its four neighbours. In a boss's lair holes stay dark: the client takes a
  /// cell between two lit ones as lit, and the door lies hidden between two holes.
  void light(int grid);
  /// Takes any wall but a hole away, and shows the monster under it. False when there was none to take.
  bool uncover(int grid);
  void removeObjects(const Grids& grids);
};

}  // namespace practice::run
