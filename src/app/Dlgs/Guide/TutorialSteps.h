#pragma once
#include <string_view>
#include <vector>

namespace app::tutorial {

enum class Box { None, Text, Picture };

/// When a step counts as done. Some are marked twice.
enum Mark : unsigned {
  Elsewhere = 0,  ///< by its screen or by another step
  AtBoxOpen = 1,
  AtBoxOk = 2,
  AtLastShown = 4,  ///< when its last spotlight comes up
  AtLastTap = 8,    ///< before the tap's action
  AfterLastTap = 16,
};

/// When a spotlight goes after its tap.
enum class Clears {
  Shortly,       ///< the action runs, and the spotlight stays for a moment
  AtOnce,        ///< with the action
  BeforeAction,  ///< and the action follows a moment later
};

/// One spotlight of a step.
struct Stage {
  std::string_view hole;  ///< a picture in "GUI/", stretched over the target
  int caption = 0;        ///< which of the step's captions, from 1; 0 for none
  double finger = 0;      ///< above the target's lower edge; below it the finger is upside down
  Clears clears = Clears::Shortly;
  double captionShift = 0;
  bool fingerFromCenter = false;
};

struct Step {
  int id = 0;
  Box box = Box::None;
  unsigned marks = Elsewhere;
  std::vector<Stage> stages = {};
  int finishesToo = 0;  ///< a step that is marked just before this one
};

/// Nothing for a step that the tutorial does not have.
const Step* findStep(int id);
const std::vector<Step>& allSteps();

}  // namespace app::tutorial
