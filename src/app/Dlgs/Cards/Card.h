#pragma once
#include <cstdint>
#include <optional>

#include "app/Network/messages/Cards.h"

namespace app {

/// Where a card is shown. It decides the marks of the cell and the buttons of the detail.
enum class CardUse {
  Empty = 0,
  Pack = 1,
  Deck = 2,
  Offer = 3,
  Merged = 4,
  Pick = 5,
  View = 6,
  Library = 7,
  DrawPile = 8,
  DiscardPile = 9,
  Loose = 10,  ///< of the temple, or left by another family
  GiveAway = 15,
};

/// Column `type` of a skill.
enum class CardType { Active = 1, Passive = 2, Trigger = 3 };

/// Column `type2` of a card.
enum class SpecialUse { Breaks = 1, Unlimited = 2 };

/// A card as a screen shows it: learned, offered or in a pile.
struct Card {
  int skillID = 0;  ///< 0: no card
  int skillLev = 1;
  int skillPos = 0;  ///< 1 to 9: in the deck; below 0 the pack hides its name
  uint32_t onlyID = 0;
  int skillNum = 0;                   ///< copies in a pile
  std::optional<int> skillStar = {};  ///< locked in the library until the profession has so many stars

  static Card of(const SkillCardInfo& card) {
    return {card.skillID, card.skillLev, card.skillPos, card.onlyID};
  }
  static Card of(const SkillPoolEntry& entry) {
    return {.skillID = entry.skillID, .skillNum = entry.skillNum};
  }

  bool inDeck() const { return skillPos > 0 && skillPos != kProfessionSlot; }
  bool operator==(const Card&) const = default;
};

}  // namespace app
