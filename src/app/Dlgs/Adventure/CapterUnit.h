#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "app/Base/BaseLayer.h"
#include "platform/animation/Effect.h"
#include "platform/scene/Task.h"
#include "platform/widgets/Layout.h"

namespace app {

struct MapRow;

/// The map of one chapter: its gates, the path between them, and the gate that is selected. A gate's place
/// in the chapter counts from 1.
class CapterUnit : public BaseLayer {
 public:
  /// How far the player has come.
  struct Progress {
    int curGateID = 0;
    int curLayerIndex = 0;  ///< the deepest layer reached in that gate
  };
  /// What the map asks of its page.
  struct Actions {
    std::function<void()> selected;
    std::function<bool(int mapID, int place)> claim;  ///< false: nothing was sent
    std::function<void(int mapID)> sweep;
  };

  CapterUnit(int chapter, Progress progress, Actions actions);

  /// The selected gate.
  std::optional<int> cMapId() const;
  /// Opens the chest of a gate and flies its gems to the counter. Ends on their arrival, or at once for a
  /// place without a gate.
  Task openChest(int place, int gems, Handle<Node> counter);

 private:
  enum class State { Locked, Chest, Claiming, Open };
  struct Gate {
    int mapID = 0;
    State state = State::Locked;
  };

  void addGate(const MapRow& row);
  State stateOf(int mapID) const;
  void showGate(int place, State state);
  void showPath(int place, int points);
  void showMarker(int place);
  void onMarker(int place);
  void select(int place);

  Gate& gate(int place) { return gates_[place - 1]; }
  Widget& marker(int place);

  Progress progress_;
  Actions actions_;
  Handle<Layout> view_;
  std::vector<Gate> gates_;
  int curSelect_ = 0;  ///< a place; 0 for none
};

}  // namespace app
