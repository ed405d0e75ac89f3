#include "app/Main/FamilyLevelUp.h"

#include <utility>

#include "app/Common/Config/Config.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Jni/JniUtil.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kOrder = 310;  ///< above the pop-up of the rewards that brought the level, which may come later
constexpr int kLevelUpEffect = dbEID::ID_289;
constexpr int kLevelUpSound = 32;

/// The levels that bring something new, and the text that says what.
struct Change {
  int level;
  int textID;
};
constexpr Change kChanges[] = {{2, 770}, {3, 771}, {4, 772}, {5, 773}, {8, 774}};

}  // namespace

void DisplayLiveupUI(Node& parent) {
  Layout& backdrop = addOverlay(parent, kOrder);
  Layout& view = backdrop.add<Layout>("ui/shengjiUI.json");
  view.center();
  const int level = playerdata.roleInfo.basicInfo.level;
  view.text("jishu").set(level);
  for (const Change& change : kChanges)
    if (change.level == level) view.show("biangeng1").text("biangeng1").set(config.localize(change.textID));

  addEffect(view.panel("texiao"), kLevelUpEffect, {.clip = "kaishi"})
      .playThen("kaishi", "chixu", [&backdrop, &view] {
        view.show("diban");
        tapToContinue(backdrop);
      });
}

void showPendingLiveup(Node& parent) {
  if (!std::exchange(playerdata.isLiveup, false)) return;
  soundhelper.simplePlayEffect(kLevelUpSound);
  DisplayLiveupUI(parent);
  // Each of the two reports reaches only the channels that know it.
  const RoleRecord& role = playerdata.roleInfo;
  jniutil.callJavaCallbackSetLevel(role.basicInfo.level);
  jniutil.callJavaCallbackSetUserInfo(int(role.roleID), role.basicInfo.level, role.timeStamp, role.nickName,
                                      false);
}

}  // namespace app
