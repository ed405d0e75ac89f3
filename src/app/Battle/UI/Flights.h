#pragma once
#include <cstdint>
#include <string>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

enum class EnergyMoment;
struct FlightPath;
struct SkillExpGained;

/// Where a picture flies, and what its arrival shows. Objects of the board pass the kind of their row; one
/// that has no name here flies to the hero and shows nothing.
enum class FlightKind {
  Item = 0,  ///< to the hero: its name in the colour of its quality, and the badge on the pack
  Gold = 1,  ///< to the gold: "+" and the amount
  BoardItem = 6,
  GoldPile = 13,
  GoldBag = 14,
  Healing = 19,
  Energy = 20,  ///< to the energy, which is redrawn
  GoldBox = 25,
  Experience = 26,  ///< to the experience bar: "+" and the amount
  EnergyGain = 27,
  Shield = 29,
  Buff = 30,  ///< to the row of buffs
};

struct Flight {
  FlightKind kind = FlightKind::Item;
  std::string picture;    ///< a file
  Vec2 from;              ///< on the screen
  std::string name = {};  ///< or the amount; empty: no label
  int rarity = 0;
};

/// Carries what the hero gains or loses to the place where it is counted. Each task ends on arrival.
class Flights : public RunPart {
 public:
  explicit Flights(RunParts& run);

  /// Tosses a picture up and flies it to the place of its kind, in 0.8 s.
  Task dropFlyAni(Flight flight);
  /// Flies energy picked from a cell. It counts when it has arrived and the server has granted it.
  Task flyEnergy(std::string picture, int grid);
  /// Shows energy that has come without a flight, unless one is under way that will.
  Task energyGranted();
  /// Flies a card, from where it stands, into the box that the skill bar filled last.
  Task flyCard(NodePtr<> card, Vec2 from, std::string name);
  /// Flies two or three coins from a cell to the gold counter. A negative amount is a loss.
  void jinBi_fly(int grid, int64_t amount);
  /// A monster takes gold: the record is lowered at once, the counter when the coin has reached the cell.
  Task stealMoney(int64_t amount, int grid);
  /// Stolen gold, which the record holds already, comes back from a cell.
  Task returnMoney(int grid);
  /// Flies the orb of the balancing skill from a cell to another, or with `kNoGrid` to the hero.
  Task snowFlyAim(int fromGrid, int toGrid);
  /// Flies gained experience, 0.3 s from now, from its cell or its card.
  void flyExperience(const SkillExpGained& gain);
  /// Flies gained energy, 0.3 s from now, from a cell or from the stacking buff with the id `gridNO`.
  void AddSkillDouXiaoguo(EnergyMoment whenUpdate, int gridNO);

 private:
  Task fly(NodePtr<> flying, Vec2 from, Vec2 to, const FlightPath& path);
  Task itemMoveTo(int imageID, Vec2 from, Vec2 to);
  Vec2 targetOf(FlightKind kind) const;
  void arrive(const Flight& flight, Vec2 at);
  void showEnergy();
  Task showGain(std::string amount, Vec2 at);
  Vec2 goldPlace() const;
  Vec2 heroPlace() const;

  int orbs_ = 0;  ///< of picked energy, on their way
};

}  // namespace app
