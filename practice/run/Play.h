#pragma once
#include "practice/Hero.h"
#include "practice/Player.h"
#include "practice/run/Run.h"
#include "practice/run/wire/Report.h"

namespace practice::run {

/// The settling of one request: what the rules work on, and what they must remember until the reply. The
/// rules change the model in the order in which the client will play it, and name each change to `report`.
class Play {
 public:
  /// The account must have a hero.
  explicit Play(Player& player);
  Play(const Play&) = delete;

  Player& player;
  Account& account;
  const Config& sheets;
  Run& run;
  Dice& dice;
  Report report;

  HeroInfo& hero() const { return *account.hero(); }
  bool heroIsDead() const { return hero().curHP <= 0; }
  HeroStats stats() const { return statsOf(hero(), account, sheets); }
  Room& room() const { return run.room.value(); }

  /// Up to `count` bare cells on which something new may appear.
  Grids freeCells(int count);
  /// Keeps new things off a cell on which the client may still be showing something.
  void reserve(int grid) { busy_.push_back(grid); }
  bool isReserved(int grid) const { return holds(busy_, grid); }
  /// Takes a monster out of the room. It stays valid until the reply.
  void remove(Monster& monster);
  bool isPresent(const Monster& monster) const;

  /// Sends what has to wait for the end of the burst, then the reply.
  template <class Reply>
  void reply(const Reply& reply) {
    close();
    player.tell(reply);
    report.board.sendDeferredLoot();
  }

  // What has happened so far that limits what the client can still replay.
  int deaths = 0;
  bool heroHpIsHeld = false;  ///< a value waits for its moment, so no later one may overtake it
  bool heroWasStruck = false;
  bool healingTaken = false;  ///< a monster's skill has used up the moment at which monsters are healed
  bool chargePlayed = false;  ///< new marks would arrive before that charge reads the old ones
  bool sweepAnnounced = false;
  int64_t stolenGold = 0;  ///< the client takes it off by itself, so no push of this burst may show it

 private:
  void close();

  Grids busy_;
  std::vector<std::shared_ptr<Monster>> gone_;
};

bool isOnRun(Account& account);
/// In a room, and alive.
bool heroCanAct(Account& account);

}  // namespace practice::run
