#pragma once
#include <memory>

namespace app {

class HeroData;
struct HallHero;
struct SpouseInfo;

/// Leads from one dialog of a succession to the next: spouse, hall, heir. A hero who adopts has no spouse.
class SuccessionHost {
 public:
  virtual ~SuccessionHost() = default;

  /// The spouse is chosen: asks the server whether the hero may enter the hall.
  virtual void OpenNewYinglingDlg(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) = 0;
  /// The hero has left instead: his dismissal takes the place of the offer, and leads on to the heir.
  virtual void openDismissal(const HallHero& hero) = 0;
  /// The hero has entered the hall or was dismissed: the choice of the heir follows shortly.
  virtual void DelayOpenChildDisplay(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) = 0;
};

}  // namespace app
