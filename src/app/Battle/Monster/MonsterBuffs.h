#pragma once
#include <functional>
#include <vector>

#include "app/Battle/Shared/Held.h"
#include "app/Network/messages/Buffs.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace app {

class Monster;
class MonsterBuffUnit;

/// A monster's buffs: the pushes that wait for their moment, the list in its record, and the row of icons.
class MonsterBuffs : public Node {
 public:
  /// Stands for the hero where a caster's grid is asked for.
  static constexpr int kCastByHero = -1;

  explicit MonsterBuffs(Monster& monster);

  void AddBuffToQueue(const BuffsAdded& push) { buffQueue_.add(push); }
  void AddBuffToDelQueue(const BuffsRemoved& push) { buffDelQueue_.add(push); }
  /// Takes over the pushes that came for its grid before it stood there.
  void updateBuffQueue();

  /// Applies all buffs held for the moment. For the moments of a skill only those of that caster.
  /// `shown` follows once they have had time to be seen, and at once without any. No step waits for it yet.
  void CheckBuffByType(eBuff_How_Add when, int spellGrid = kCastByHero, std::function<void()> shown = {});
  /// Applies all removals held for the moment.
  void checkRemoveBuff(eBuff_How_End when);

  bool isHasTheBuff(int buffId) const;
  /// At its death the gold that it stole flies back.
  void checkBack_stealMoney() const;

  /// Draws the row of icons anew.
  void initBuffShow();
  /// Shows a new amount on the icon of a buff. False when it has none.
  bool updateBuffShow(const tagBuff& buff);

 private:
  Task AddOrUpdateBuff(std::vector<tagBuff> batch);
  /// If the batch holds a theft, lets the stolen gold fly to the monster and returns true.
  bool CheckPassiveSkill_tou(const std::vector<tagBuff>& batch) const;
  void AddABuff(const tagBuff& buff);
  void updateABuff(tagBuff& held, const tagBuff& buff);
  void announce(int buffId) const;

  Monster& monster_;
  Held<BuffsAdded> buffQueue_;
  Held<BuffsRemoved> buffDelQueue_;
  std::vector<MonsterBuffUnit*> buffUnitTable_;
};

}  // namespace app
