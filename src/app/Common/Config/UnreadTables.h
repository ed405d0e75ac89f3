#pragma once
#include "app/Common/Config/Cells.h"

// Tables that are loaded although no screen reads them.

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
