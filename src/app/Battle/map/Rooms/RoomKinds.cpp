/*
 * Maps a type of room to the class that plays it and to its settings for doors, lock and walls. A
 * caller looks up the row with roomKindOf and calls its addRules, which adds the matching rules to
 * the room's node and hands them that same row. Several types share one class, so the rules read
 * what differs from their row and not from their class.
 */
#include "app/Battle/map/Rooms/RoomKinds.h"

#include "app/Battle/map/Rooms/BigChestRoom.h"
#include "app/Battle/map/Rooms/BoxRoom.h"
#include "app/Battle/map/Rooms/CampRoom.h"
#include "app/Battle/map/Rooms/CardPairRoom.h"
#include "app/Battle/map/Rooms/CardRoom.h"
#include "app/Battle/map/Rooms/GuardedLampRiddle.h"
#include "app/Battle/map/Rooms/GuardedSlabRoom.h"
#include "app/Battle/map/Rooms/GuardedWheel.h"
#include "app/Battle/map/Rooms/LakeRoom.h"
#include "app/Battle/map/Rooms/LampRiddle.h"
#include "app/Battle/map/Rooms/Minesweeper.h"
#include "app/Battle/map/Rooms/MushroomRoom.h"
#include "app/Battle/map/Rooms/OrderedKill.h"
#include "app/Battle/map/Rooms/PotionRoom.h"
#include "app/Battle/map/Rooms/PrizeWheel.h"
#include "app/Battle/map/Rooms/QuestionRoom.h"
#include "app/Battle/map/Rooms/SlabRoom.h"
#include "app/Battle/map/Rooms/TrainingRoom.h"

namespace app {
namespace {

using enum RoomDetailType;
using enum Barring;

// Gives each class a plain function of one signature, so that the table can hold its address in
// addRules. The class needs a constructor that takes the run and the kind, inherited or its own.
template <class Rules>
RoomRules& rules(Node& room, RunParts& run, const RoomKind& kind) {
  // RoomRules keeps a reference to the kind and no copy, so the row must outlive the room. The
  // rows here do, as they have static storage.
  return room.add<Rules>(run, kind);
}

// The fields left out take their defaults: doors that are never barred, a lock on grid 22 and
// walls that can be dug.
constexpr RoomKind kPlainRoom{Room_Plain, rules<RoomRules>};

// clang-format off
constexpr RoomKind kRoomKinds[] = {
    // type                class                     doors   lock  walls can be dug
    {Room_Barred,          rules<RoomRules>,         Late,   22,   true},
    {Room_OrderedKill,     rules<OrderedKill>,       Late,   22,   true},
    {Room_DengMi,          rules<LampRiddle>,        Never,  12,   true},
    {Room_ZhuanPan,        rules<PrizeWheel>,        Never,  12,   true},
    {Room_Gallery,         rules<RoomRules>,         Never,  22,   false},
    {Room_Camp,            rules<CampRoom>,          Never,  22,   false},
    {Room_BigChest,        rules<BigChestRoom>,      Never,  22,   false},
    {Room_GuardedSlabs,    rules<GuardedSlabRoom>,   Late,   12,   true},
    {Room_DuiPengSJ,       rules<SlabRoom>,          Never,  12,   true},
    {Room_SamXuanYi,       rules<BoxRoom>,           Never,  22,   true},
    {Room_TenBox,          rules<BoxRoom>,           Never,  22,   true},
    {Room_Minesweeper,     rules<Minesweeper>,       AtOnce, 22,   true},
    {Room_HuShui,          rules<LakeRoom>,          Never,  7,    true},
    {Room_GuardedLamps,    rules<GuardedLampRiddle>, AtOnce, 12,   true},
    {Room_GuardedWheel,    rules<GuardedWheel>,      AtOnce, 12,   true},
    {Room_SkillCard,       rules<CardRoom>,          Never,  22,   true},
    {Room_CardPairs,       rules<CardPairRoom>,      Never,  22,   true},
    {Room_Question,        rules<QuestionRoom>,      AtOnce, 12,   true},
    {Room_MoGu,            rules<MushroomRoom>,      Never,  22,   true},
    {Room_WuShi,           rules<PotionRoom>,        Never,  22,   true},
    {Room_Cage,            rules<RoomRules>,         AtOnce, 22,   true},
    {Room_Equip,           rules<CardRoom>,          Never,  22,   true},
    {Room_DrawItem,        rules<CardRoom>,          Never,  22,   true},
    {Room_DrawBloodline,   rules<CardRoom>,          Never,  22,   true},
    {Room_DrawShard,       rules<CardRoom>,          Never,  22,   true},
    {Room_ChooseItem,      rules<CardRoom>,          Never,  22,   true},
    {Room_ChooseCard,      rules<CardRoom>,          Never,  22,   true},
    {Room_ChooseEquip,     rules<CardRoom>,          Never,  22,   true},
    {Room_ChooseBloodline, rules<CardRoom>,          Never,  22,   true},
    {Room_ChooseShard,     rules<CardRoom>,          Never,  22,   true},
    {Room_Training,        rules<TrainingRoom>,      AtOnce, 22,   true},
};
// clang-format on

}  // namespace

// The reference stays valid for the whole run of the program, so it may be kept.
const RoomKind& roomKindOf(RoomDetailType type) {
  // The search goes from the top and the first match holds; a second row for the same type would
  // have no effect.
  const auto found = std::ranges::find(kRoomKinds, type, &RoomKind::type);
  // The fallback keeps its own type, so a room of an unlisted type reports Room_Plain as its
  // kind's type.
  return found == std::end(kRoomKinds) ? kPlainRoom : *found;
}

}  // namespace app
