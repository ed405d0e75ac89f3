#pragma once
#include <functional>
#include <string>

#include "app/Network/messages/Run.h"

/// A room, drawn as six rows of five words:
///
///   .     bare floor           501    an object, by its id
///   #     an ordinary wall     m2     a monster, by its id; m2:35 with its hit points, else it has 20
///   O     the hole             #501   an object under a wall; #m2 a monster under one; 752m2 under a slab
///   [996] a special wall       ~#     under fog, which only holds where not all neighbours are in sight
///
/// Rows that are left out at the end are bare floor.
struct RoomSketch {
  std::string cells;
  int room = 32;  ///< its row in the sheet of rooms; this one is a plain room
  platform::OrderedMap<int, app::ElementState> elements = {};
  /// Changes what a sketch can't draw, such as a monster's skills.
  std::function<void(app::EnterRoomResult&)> edit = {};

  /// The room as the server would send it.
  app::EnterRoomResult record() const;
  /// The cells as `RunTest::board` writes them: without fog and hit points, and with single spaces.
  static std::string tidy(const std::string& cells);
};

/// A shown monster that intends its first active skill and has all its passive ones.
std::shared_ptr<app::MonsterInfo> monsterRecord(int grid, int monsterID, int hp = 20);
