#pragma once
#include <memory>

#include "app/Base/BaseLayer.h"

namespace platform {
class Layout;
}

namespace app {

class HeroData;
struct RunParts;

/// The adventure screen: the three panels over the board. Its parts are its children and fill them; the
/// dialogs of a run reach those parts through it.
class PveAdventureUI : public BaseLayer {
 public:
  /// Puts the hero of this run in front of the others, and loads the panels.
  explicit PveAdventureUI(RunParts& run);

  /// Draws everything for the first time, once all parts and the first room stand.
  void initExploreUI();
  /// Resets counters, cards, buffs, music and speed for a room that was just entered.
  void enterRoom();

  HeroData& CurHero() const { return *hero_; }

  Layout& top() const { return top_; }
  Layout& bottom() const { return bottom_; }
  Layout& centre() const { return centre_; }

 private:
  RunParts& run_;
  std::shared_ptr<HeroData> hero_;
  Layout& top_;
  Layout& bottom_;
  Layout& centre_;
};

}  // namespace app
