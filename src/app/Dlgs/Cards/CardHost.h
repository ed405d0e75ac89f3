#pragma once
#include "app/Dlgs/Cards/Card.h"

namespace app {

/// Whether a card of the pack may go into the deck.
enum class DeckRoom { Free = 0, SkillInDeck = 1, Full = 2 };

/// What the detail of a card asks of the screen that opened it. A screen answers what its cards can lead to,
/// and one that only shows cards needs none of this.
class CardHost {
 public:
  virtual ~CardHost() = default;

  virtual DeckRoom CanZhuangBeiSkillBar(int /*skillID*/) const { return DeckRoom::Full; }
  /// The tier, 1 to 3, that the deck has reached of a set bonus; 0 for none.
  virtual int getKazuBuffById(int /*buffId*/) const { return 0; }
  /// The page of the run's card pack: 1 the offers, 2 the deck.
  virtual int curTabIndex() const { return 0; }

  // The buttons. After any of them the detail is gone, without calling its `onClosed`.
  virtual void SendZhuangBeiSkill(const Card&) {}  ///< equip
  virtual void SendXieXiaSkill(const Card&) {}     ///< unequip
  virtual void SendSellSkill(const Card&) {}
  virtual void SendDuiHuanSkill(int /*nindex*/, int /*skillID*/) {}  ///< take the offer in a place
  virtual void sendGiveToSkill(const Card&) {}
};

}  // namespace app
