#pragma once
#include <cstdint>
#include <functional>

namespace app {

class HeroData;

/// What the card library lists.
enum class LibraryKind {
  Library = 7,
  DrawPile = 8,
  DiscardPile = 9,
  GiveAway = 15,  ///< the library, to choose a card from
};

/// What a dialog over a run may ask of the adventure screen.
class RunHost {
 public:
  virtual ~RunHost() = default;

  virtual HeroData& CurHero() const = 0;
  /// Opens the card library. When a card is to be given away, `chosen` gets its unique id.
  virtual void openSkillKu(LibraryKind kind, std::function<void(uint32_t onlyID)> chosen) = 0;
};

}  // namespace app
