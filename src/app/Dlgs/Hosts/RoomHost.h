#pragma once
#include <string>

#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/app.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace app {

struct ElementState;

/// What the card dialog of a room may ask of the adventure screen. All points are on the screen.
class RoomHost {
 public:
  virtual ~RoomHost() = default;

  /// How far the room's puzzle has got.
  virtual ElementState& puzzle() const = 0;
  /// Tells the player that the pack is full, and lets him clear it.
  virtual void showPackFull() = 0;
  /// Shows the new cards of the skill bar and their levels.
  virtual void update_skshow() = 0;

  /// Flies the picture of an item to the hero and shows its name there. Ends on arrival.
  virtual Task dropFlyAni(std::string picture, Vec2 from, std::string name, int rarity) = 0;
  /// Flies a card into the skill bar, or to the pack, and shows its name there. Ends on arrival.
  virtual Task dropFlyAni(NodePtr<> card, Vec2 from, std::string name) = 0;
  virtual void showDropName(std::string name, Vec2 at, Color color) = 0;

  /// Where the cards of the pair game fly.
  virtual Vec2 getCardBagPos() const = 0;
  /// The centre of a cell of the board.
  virtual Vec2 placeOfCell(int grid) const = 0;

  virtual void AddTipEffect(RoomHint hint) = 0;
  /// Shows how many tries are left, or removes that panel.
  virtual void AddTishiTxtNum(int tries) = 0;
  virtual void RemovenTishiTxtNum() = 0;
};

}  // namespace app
