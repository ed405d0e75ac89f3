/*
 * Describes sheets that are loaded but hardly used, in three depths. Maze tasks get their steps
 * resolved to rows, several sheets keep only their ids, and the last ones are given by name alone,
 * without a row type.
 */
#include "app/Common/Config/UnreadTables.h"

#include "app/Common/Config/Conversions.h"
#include "app/Common/Config/MapTables.h"

namespace app {
namespace {

using namespace conversion;

// Turns a cell with several step ids into the step rows themselves. An id without a row still adds
// an entry, an empty one, so positions in the list match those in the cell.
void fillSteps(const JsonCell& cell, void* field, int, const Config& config) {
  auto& steps = *static_cast<List<Row<MazeTaskStepRow>>*>(field);
  for (const Whole id : as<Wholes>(cell)) steps.add(config.find<MazeTaskStepRow>(id));
}

Sheet mazeTasks() {
  using R = MazeTaskRow;
  // The function gets the field as an untyped pointer, so this offset must belong to a list of the
  // type that fillSteps casts to.
  const Filling<R> steps{fillSteps, offsetOf(&R::steps)};
  return Sheet::of<R>("mazetask", &R::ID, {{"ID", number(&R::ID)}, {"stepID", steps, "mazetaskstep"}});
}

/// A sheet of which only the ids are known.
template <class R>
Sheet ids(std::string_view name, std::string_view column, Whole R::* id) {
  return Sheet::of<R>(name, id, {{column, number(id)}});
}

}  // namespace

std::vector<Sheet> unreadSheets() {
  return {mazeTasks(),
          ids("mazesoil", "ID", &MazeSoilRow::ID),
          ids("qualification", "ID", &QualificationRow::ID),
          ids("quality", "id", &QualityRow::id),
          ids("recruit", "ID", &RecruitRow::ID),
          ids("zhiyezj", "ID", &ArmZJRow::ID),
          ids("zjdengji", "ID", &ArmZJLiveupRow::ID),
          ids("shangdian2", "id", &ShopRow::id),
          Sheet::unread("department"),
          Sheet::unread("techlevel"),
          Sheet::unread("tianfusuo"),
          Sheet::unread("touxiangduiying"),
          Sheet::unread("shibandrop"),
          Sheet::unread("wuqidongzuo")};
}

}  // namespace app
