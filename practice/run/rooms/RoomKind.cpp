/*
 * Maps room kinds to their builders and hooks. RoomRegistration objects fill the map, and
 * buildRoom and isDoorLocked read it through kindOf. An unregistered kind falls back to
 * Room_Plain, which must therefore be registered itself.
 */
#include "practice/run/rooms/RoomKind.h"

#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/Lessons.h"

namespace practice::run {

namespace {

std::map<RoomDetailType, RoomKind>& registered() {
  // Made on first use, because registrations are globals in several files, whose order of
  // construction is not fixed.
  static std::map<RoomDetailType, RoomKind> kinds;
  return kinds;
}

void placeTombstone(Play& play) {
  const Grave& grave = play.account.own<Grave>();
  if (play.run.mode != RunMode::Gate || grave.mapID != play.run.mapID || grave.layer != play.run.layer)
    return;
  for (const int grid : play.dice.some(vacantCells(play, rowAt(kHeroGrid)), 1))
    play.room().at(grid).element = ElementId::Tombstone;
}

}  // namespace

RoomRegistration::RoomRegistration(RoomKind kind) {
  for (const RoomDetailType id : kind.kinds) registered().emplace(id, kind);
}

const RoomKind& kindOf(const Room& room) {
  const auto kind = registered().find(room.kind());
  return kind == registered().end() ? registered().at(RoomDetailType::Room_Plain) : kind->second;
}

bool isDoorLocked(const Room& room) {
  const auto isLocked = kindOf(room).isLocked;
  return isLocked && isLocked(room);
}

bool whileMonstersLive(const Room& room) {
  return !room.monsters.empty();
}

void buildRoom(Play& play) {
  play.run.room = Room{.row = play.sheets.find<MazeMapRow>(play.run.stop().roomID)};
  // Needs the new room in place, as buildLesson reads its row. The tombstone follows because it
  // takes a cell that the builder left vacant.
  if (!buildLesson(play)) kindOf(play.room()).build(play);
  placeTombstone(play);
}

}  // namespace practice::run
