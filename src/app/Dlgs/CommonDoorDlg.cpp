/*
 * Builds the question at a maze exit: a picture for the kind of door, a mark for the reward and
 * two answers. The layout is filled before popIn starts, so it comes in complete.
 */
#include "app/Dlgs/CommonDoorDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/RewardMark.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

/// The pictures of the special doors, by their elements.
constexpr struct {
  int id;
  std::string_view widget;
} kDoors[] = {{44, "shijian"}, {43, "boss"}, {42, "kunnan"}};

// Maps 43 to "boss", for example; an id outside the table gets the ordinary "putong".
std::string_view pictureOfDoor(int id) {
  for (const auto& door : kDoors)
    if (door.id == id) return door.widget;
  return "putong";
}

}  // namespace

void CommonDoorDlg::show(int id, int rewardId, Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/mentishiUI.json");
  view.show(pictureOfDoor(id));
  if (const auto reward = config.find<MazeElementRow>(rewardId)) view.show(rewardMarkOf(*reward));
  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });
  popIn(view);
}

}  // namespace app
