#pragma once
#include <memory>

#include "app/Data/PlayerFamily.h"
#include "app/Data/PlayerHub.h"
#include "app/Data/PlayerModes.h"
#include "app/Data/PlayerRole.h"
#include "app/Data/PlayerRun.h"
#include "app/Data/PlayerTasks.h"

namespace platform {
class SkeletonData;
}

namespace app {

/// The signed-in player's data, except heroes, professions and the warehouse. It sends no requests: replies
/// and pushes update it before any screen gets them.
///
/// Its members are declared in the headers of its parts.
class PlayerData : public PlayerRole,
                   public PlayerRun,
                   public PlayerModes,
                   public PlayerTasks,
                   public PlayerFamily,
                   public PlayerHub {
 public:
  /// Updates the record from a message.
  using PlayerFamily::apply;
  using PlayerHub::apply;
  using PlayerModes::apply;
  using PlayerRole::apply;
  using PlayerRun::apply;
  using PlayerTasks::apply;
  void apply(const CurrentMap& reply);
  void apply(const EnterMapReply& reply);
  void apply(const LeaveRoomResult& reply);

  /// Reads the two figures that all heroes are dressed from, so that the first of them shows at once.
  static void preCreateSpouses();
  /// The undressed figure of a sex, 1 male or 2 female: `add<Figure>(playerdata.getModelByGende(1))`.
  static std::shared_ptr<const SkeletonData> getModelByGende(int gende);

 private:
  void climbTower(int curLayerIndex);
};

extern PlayerData playerdata;

}  // namespace app
