#pragma once
#include "app/Common/Config/Cells.h"

// What the sheets hold and no screen reads yet.

namespace app {

struct MazeTaskStepRow;

struct MazeSoilRow {
  Whole ID;
};

struct MazeTaskRow {
  Whole ID;
  List<Row<MazeTaskStepRow>> steps;  ///< nothing where a step has no row
};

struct QualificationRow {
  Whole ID;
};

struct QualityRow {
  Whole id;
};

struct RecruitRow {
  Whole ID;
};

struct ArmZJRow {
  Whole ID;
};

struct ArmZJLiveupRow {
  Whole ID;
};

struct ShopRow {
  Whole id;
};

}  // namespace app
