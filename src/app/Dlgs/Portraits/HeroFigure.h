#pragma once
#include <optional>
#include <vector>

#include "app/app.h"
#include "platform/animation/Figure.h"

namespace app {

class HeroRecord;
struct HallHero;
struct HeroInfo;
struct SpouseInfo;

/// What a figure is dressed from.
struct HeroLooks {
  int gende = 1;                  ///< 1 a man, any other a woman
  std::vector<int> avatars = {};  ///< hair, face and so on
  std::vector<int> equips = {};   ///< ids of the worn equipment
  int defaultWeapon = 0;          ///< put on after the worn pieces; 0: none
  /// As on a memorial card: also the avatars that are backgrounds, and the equipment over the avatars.
  bool memorial = false;
  bool operator==(const HeroLooks&) const = default;
};

/// A living hero, with what he wears and his default weapon.
HeroLooks looksOf(const HeroRecord& hero);
/// A hero of the hall, with what he wears, or the default weapon of his row if that is no weapon.
HeroLooks looksOf(const HallHero& hero);
/// A hero with what he wears, and no default weapon: the fallen at the campfire.
HeroLooks wornLooksOf(const HeroInfo& hero);
/// Without any equipment: children and spouses.
HeroLooks bareLooksOf(const HeroInfo& hero);
HeroLooks bareLooksOf(const SpouseInfo& spouse);

/// The dressed figure of a hero, standing idle. Its origin is between its feet.
///
///   holder.add<HeroFigure>(looksOf(*hero), 0.35).dock({0.5, 0});
class HeroFigure : public Figure {
 public:
  /// Whether a weapon above quality 1 gives off particles.
  enum class Glow { Off, On };
  static constexpr std::string_view kIdle = "daiji";

  HeroFigure(const HeroLooks& looks, double scale, Glow glow = Glow::Off);

  /// Dresses it in other equipment, unless it wears that already. The avatars stay as they were put on.
  void ChangeEquips(const HeroLooks& looks);

 private:
  void wearAvatar(int avatarID);
  void wearAvatars(const HeroLooks& looks);
  void addWeaponTexiao(int quality);

  std::optional<HeroLooks> worn_;
  bool male_;
  Glow glow_;
  Handle<Node> particles_;
};

}  // namespace app
