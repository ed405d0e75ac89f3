/*
 * Listens for pushes about a changed hero attribute and floats the gain over one fixed grid. In a
 * lake room the same push also opens the puzzle elements and plays the opening effect of the big
 * object.
 */
#include "app/Battle/map/AttributeGains.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/map/Rooms/BigObjectRoom.h"
#include "app/Network/messages/Hero.h"
#include "platform/base/Concat.h"

namespace app {

AttributeGains::AttributeGains(RunParts& run) : RunPart(run, "attributeGains") {
  listen<InheritedAttrsChanged>([this](const InheritedAttrsChanged& push) { onUpdateJichengAttr(push); },
                                ListenOrder::LaterScreens);
}

void AttributeGains::onUpdateJichengAttr(const InheritedAttrsChanged& push) {
  // What a mushroom gives is floated with the reply to eating it.
  if (push.addVal == 0 || run_.roomKind() == RoomDetailType::Room_MoGu) return;
  run_.floaters->ShowLableByPos(Floaters::kGainGrid, eEffect_Attribute_Name(push.attrID), push.addVal);
  // A zero change has returned above, so it neither floats nor touches the lake.
  if (run_.roomKind() != RoomDetailType::Room_HuShui) return;
  OpenElementsByGridNO(kPuzzleKey, 0);
  // If no element is on top there, just the effect is skipped.
  if (auto* lake = run_.terrain->top<TerrainElement>(kBigObjectGrid)) lake->addOpenEffect();
}

}  // namespace app
