/*
 * Holds the table that gives each step its box, its spotlights and the moments at which it is
 * marked done. Screens supply the targets and their actions, which StepPlayer matches to the
 * spotlights by position, so the order inside a step matters. The order of the steps does not,
 * since findStep() looks them up by id.
 */
#include "app/Dlgs/Guide/TutorialSteps.h"

#include <algorithm>

namespace app::tutorial {

namespace {

constexpr Box T = Box::Text;
constexpr Box P = Box::Picture;

// AtOnce takes the darkening off before the action runs and adds no pause on either side.
constexpr Stage cell(int caption = 1) {
  return {"dige", caption, 180, Clears::AtOnce};
}

// Caption 0 hides the plate; in unlock() the text comes with the second spotlight.
constexpr Stage kHubTab{"gongnenglan", 0, 180};

/// A feature has opened: its tab, then its button.
Step unlock(int id, Box box, std::string_view hole) {
  // Confirming the box already finishes the step, so a player who leaves then does not get it
  // again. The spotlights still follow in the same run, as play() asks isDone() only at its start.
  return {id, box, AtBoxOk | AtLastShown, {kHubTab, {hole, 1, 280}}};
}

}  // namespace

// Each mark needs its moment: AtLastTap on a step without spotlights would not be reached, and
// Elsewhere leaves the marking to others. The trailing 1 of step 2 is finishesToo, so the tap on
// its second spotlight finishes step 1, which is itself marked Elsewhere. In step 14 the finger of
// -45 lies below the target's lower edge and is drawn upside down.
const std::vector<Step>& allSteps() {
  // clang-format off
  static const std::vector<Step> steps = {
      // step, box, done, spotlights {hole, caption, finger}
      // On the board
      {1,  T, Elsewhere},
      {2,  P, AtLastTap, {{"putonggongji", 1, 180}, cell(2)}, 1},
      {3,  P, AtLastTap, {cell()}},
      {4,  P, AtBoxOpen},
      {5,  P, AtLastTap, {cell()}},
      {7,  T, AtLastTap, {cell()}},
      {8,  T, AtLastTap, {cell()}},
      {9,  P, AtBoxOk},
      {10, T, AtLastTap, {cell()}},
      {11, P, AtBoxOk},
      {16, P, AtBoxOk},
      {18, P, AtBoxOk},
      {20, T, AtLastTap, {{"jinengka", 1, 180}, cell()}},
      {21, P, AtBoxOk},
      {22, T, AtBoxOpen | AtBoxOk},
      {29, P, AtBoxOk},
      {30, T, AtLastTap, {cell()}},
      {32, P, AtBoxOk},
      {33, T, AtBoxOk},
      {56, P, AtBoxOpen},
      {58, P, AtBoxOk},
      {59, P, AtBoxOk},
      {60, P, AtBoxOk},
      {61, P, AtLastTap, {cell()}},
      {62, P, AtBoxOk},
      // In the dialogs of a run
      {17, P, AtLastTap, {{"jinengka", 1, 200}}},
      {19, P, AtBoxOk},
      {31, T, AtLastTap, {{"chuanzhang", 1, 100}}},
      // In the hub
      {6,  T, AtLastTap, {{.hole = "quanghua", .caption = 1, .finger = 100, .captionShift = 100, .fingerFromCenter = true}}},
      {12, T, AtLastTap, {{"renwu", 1, 180}}},
      {13, T, AtLastTap, {{"lingqu", 1, 120}}},
      {14, T, AtLastTap, {{"jiazu", 1, -45}, {"lingqu", 0, 120}}},
      {15, Box::None, Elsewhere},
      {28, T, AtBoxOk},
      {37, P, AtLastTap, {{"a", 1, 550}, {"zhuangbei", 2, 160, Clears::BeforeAction}, {"quanghua", 3, 120}}},
      {43, P, AtBoxOk},
      {63, T, AfterLastTap, {kHubTab}},
      unlock(26, T, "yuanlaohui"),
      unlock(34, P, "xuemai"),
      unlock(41, P, "zhiye"),
      unlock(44, T, "shilian"),
      unlock(45, T, "rongyaoshengdian"),
      unlock(46, T, "wujingaota"),
      unlock(47, T, "moku"),
      unlock(49, T, "shangdian"),
      {57, T, AtBoxOk},
      // In the dialogs of the hub
      {23, P, AtBoxOk},
      {24, P, AtBoxOk},
      {25, P, AtBoxOk},
      {27, T, AtBoxOk},
      {35, T, AtLastTap, {{.hole = "jiazushouhu", .caption = 1, .finger = 120, .captionShift = -50}}},
      {36, P, AtLastTap, {{"a", 1, 120}}},
      {38, T, AtLastTap, {{"zhiyexuanze", 1, 120}, {"zhiyexuanze", 2, 120}}},
      {42, P, AtLastTap, {{"a", 1, 180}, {"zhiyexuanze", 2, 120}}},
      {48, T, AtBoxOk},
      {50, T, AtBoxOk},
  };
  // clang-format on
  return steps;
}

// The vector is static and const, so the pointer stays valid and StepPlayer may keep it. Ids must
// be unique, as the first match wins.
const Step* findStep(int id) {
  const auto step = std::ranges::find(allSteps(), id, &Step::id);
  return step == allSteps().end() ? nullptr : &*step;
}

}  // namespace app::tutorial
