#include "app/Dlgs/CommonDoorDlg.h"

#include <span>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

struct Picture {
  int code;
  std::string_view widget;
};
constexpr Picture kDoors[] = {{44, "shijian"}, {43, "boss"}, {42, "kunnan"}};
constexpr Picture kRewards[] = {
    {6, "zhuangbei"}, {5, "baoshi"}, {4, "jinbi"}, {3, "hudunshangxian"}, {2, "hp"}};
constexpr Picture kCards[] = {
    {6, "qianchengkapai"}, {5, "monengkapai"}, {4, "yinmikapai"}, {3, "shengcunkapai"}, {2, "fangyukapai"}};

std::string_view pictureOf(std::span<const Picture> pictures, int code, std::string_view otherwise) {
  for (const Picture& picture : pictures) {
    if (picture.code == code) return picture.widget;
  }
  return otherwise;
}

/// A door without a special reward leads to a card.
std::string_view rewardPicture(const MazeElementRow& reward) {
  const auto picture = pictureOf(kRewards, reward.types.nth(2), {});
  return picture.empty() ? pictureOf(kCards, reward.linkIds.nth(1), "zhandoukapai") : picture;
}

}  // namespace

void CommonDoorDlg::show(int id, int rewardId, Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/mentishiUI.json");
  view.show(pictureOf(kDoors, id, "putong"));
  if (const auto reward = config.find<MazeElementRow>(rewardId)) view.show(rewardPicture(*reward));
  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });
  popIn(view);
}

}  // namespace app
