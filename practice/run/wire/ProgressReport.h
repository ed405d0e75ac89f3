#pragma once
#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// The course of the run, and the records that outlast it.
class ProgressReport : Reporter {
 public:
  using Reporter::Reporter;

  void layer();
  void statistics();
  void counter(int key);
  void gates();
  void grave();
  void trainingRecord();
  void templeRecord();
  void towerRecord();
};

}  // namespace practice::run
