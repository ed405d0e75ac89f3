/*
 * Turns a monster's intent numbers into icons drawn over a bubble. updateCur_yituEffect empties
 * the node, stores the numbers and draws the bubble; playEt then reads the stored list and adds
 * the icons, either at once or when the anger animation has ended. At most two icons appear, and a
 * number outside the table draws none.
 */
#include "app/Battle/Monster/IntentBubble.h"

#include <string_view>

#include "app/Data/Lists.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

/// The animations of the intents 1 to 27.
constexpr std::string_view yiTuArmatureNameT[] = {
    "gongji",        "jiaxue",  "zenyi",         "jianyi",        "mimang",       "shuimian",
    "gongji2",       "gongji3", "hudun",         "taobao",        "zhaohuan",     "xunluo",
    "baoziyun",      "xuli",    "daojishi1",     "daojishi2",     "daojishi3",    "zhuwang",
    "gongjitigao",   "gongji3", "qianglijianyi", "qianglijiaxue", "qianglizenyi", "qianglizhaohuan",
    "qiangligongji", "sheji",   "qianglisheji",
};

constexpr int kBubbleEffect = dbEID::ID_188;
constexpr int kIconEffect = dbEID::ID_189;
constexpr int kIconOrder = 70;
constexpr double kPairOffset = 16;
constexpr double kPairScale = 0.7;

std::string_view animationOf(int intent) {
  return intent >= 1 && intent <= std::ssize(yiTuArmatureNameT) ? yiTuArmatureNameT[intent - 1] : "";
}

bool isCountdown(int intent) {
  return animationOf(intent).starts_with("daojishi");
}

}  // namespace

// The list comes by value, so a caller may pass curYitu() itself: clear empties only the member.
void IntentBubble::updateCur_yituEffect(std::vector<int> intents, bool wakesUp) {
  clear();
  curYitu_ = std::move(intents);
  addEffect(*this, kBubbleEffect, {.clip = "qipao"});
  if (!wakesUp) return playEt();
  playEffect(*this, kIconEffect, {.clip = "fennu", .order = kIconOrder}, [this] {
    playEt();
  }).setName("fennu");
}

void IntentBubble::clear() {
  removeChildren();
  curYitu_.clear();
}

void IntentBubble::playEt() {
  const auto addIcon = [this](std::string_view clip, double x, double scale) {
    addEffect(*this, kIconEffect, {.clip = clip, .at = Vec2{x, 0}, .order = kIconOrder, .scale = scale})
        .setName(std::string(clip));
  };
  const std::string_view first = animationOf(entry(curYitu_, 1));
  const std::string_view second = animationOf(entry(curYitu_, 2));
  // Only a countdown in first place gets a partner. The intents 15 and 1 give "daojishi1" at x -16
  // and "gongji" at 16, both at scale 0.7, while 1 and 15 give "gongji" alone in the middle.
  if (isCountdown(entry(curYitu_, 1)) && !second.empty()) {
    addIcon(first, -kPairOffset, kPairScale);
    addIcon(second, kPairOffset, kPairScale);
  } else if (!first.empty()) {
    addIcon(first, 0, 1);
  }
}

}  // namespace app
