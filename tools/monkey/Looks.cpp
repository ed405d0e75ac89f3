#include "tools/monkey/Looks.h"

#include <algorithm>
#include <regex>

#include "platform/animation/Particles.h"
#include "platform/base/Concat.h"
#include "platform/driver/Looks.h"
#include "platform/scene/Node.h"

namespace monkey {

using namespace platform;

namespace {

// Widgets are told by the end of their path.

/// They are left out with all that is in them.
// clang-format off
constexpr std::string_view kLeftOut[] = {
    // frames around what the player has chosen
    "/tubiao02/xuankuang", "/jinengtubiaoUI/xuankuang", "/peioutouxiangUI/xuankuang", "/tujian2/xuankuang",
    "/xuemaitiaoUI/xuankuang", "/zhiyejinengUI/xuankuang", "/zhiyetubiaoUI2/xuankuang",
    "/yuanlaohui7UI/xuankuang1", "/zisijieshao2UI/xuankuang1", "/zhuangbeixuankuang",
    // rewards over a screen
    "/heidi", "/singleReward",
    // a box of the tutorial: opened anew, it may be the next step's
    "/yindaoduihua", "/xinshoujiaoxueUI",
    // announcements pass by, leaderboards are as answered
    "/mainUI1/liaotian", "/paihangbang",
    // a help button shakes once its page is new
    "/tishi/effect92",
    // the chapter that he has turned to
    "/guanqiaUI/you", "/guanqiaUI/kaishimaox",
    // set when a list is built: a done lesson, "claim all"
    "/xunlianying2UI/Panel_5/wancheng", "/renwuUI/richangdiban3/yijian",
    // set when the hub is built: lock marks, first top-up
    "/lingdi/suo1", "/chuancheng/suo2", "/nijing/suo3", "/youhui/shouchong2",
    // when a group folds: the warehouse's and groups' badges
    "/anjian/cangku/tishi1_0_0_1", "/gongnenglan/tishi5", "/gongnenglan2/tishi51",
    // the toggles of the groups
    "/gongnenglan/shang", "/gongnenglan/xia", "/gongnenglan/texiao",
    "/gongnenglan2/shang2", "/gongnenglan2/xia2", "/gongnenglan2/texiao1",
};
// clang-format on
/// Groups of buttons that may be folded. They are compared all the same.
constexpr std::string_view kGroups[] = {"/gongnenglan/anjian", "/gongnenglan2/anjian1"};
/// Holds the chapter that the player has turned to, with the gate that he has chosen.
constexpr std::string_view kMap = "/guanqiaUI/map";

/// The arrow back from a page or chapter that the player has turned to. It only tells that he has.
constexpr std::string_view kBack = "/zuo";

/// The ring around what the tutorial points at.
constexpr std::string_view kPointer = "/zhiyinXiangying";

/// What tells the page and the order of a list, which fund is shown, and whether the family's name is edited.
constexpr std::string_view kChoices[] = {
    kBack,           "/yema",          "/shuzhi8_23",     "/chengjiu2UI/mingzi",
    "/paixu/paixu1", "/ziliao/quedin", "/jijinUI/yongzhe"};
/// A panel with so many widgets that is not always there is a page.
constexpr int kFewestOnPage = 3;

template <class Ends>
bool endsWithAny(const std::string& path, const Ends& ends) {
  return std::ranges::any_of(ends, [&](std::string_view end) { return path.ends_with(end); });
}

std::string lookWithoutTime(const Node& node) {
  static const std::regex clock(R"(\d+:\d\d(:\d\d)?|\d+天后)");
  return std::regex_replace(lookOf(node), clock, "(time)");
}

void add(const Node& node, const std::string& around, Looks& looks) {
  const bool isNamed = !node.name().empty();
  const std::string path = isNamed ? concat(around, "/", node.name()) : around;
  const bool isShown = (node.visible() && node.opacity() > 0) || (isNamed && endsWithAny(path, kGroups));
  if (!isShown || endsWithAny(path, kLeftOut) || dynamic_cast<const Particles*>(&node)) return;
  const std::string look = lookWithoutTime(node);
  if (!look.empty() || path != around) looks[path].push_back(look);
  if (path.ends_with(kMap) || path.ends_with(kBack)) return;
  for (const auto& child : node.drawnChildren()) add(*child, path, looks);
}

std::string join(const std::vector<std::string>& looks) {
  std::string all;
  for (const std::string& look : looks)
    all += concat(all.empty() ? "" : " | ", look.empty() ? "shown" : look);
  return all;
}

}  // namespace

Looks looksOf(const Node& screen) {
  Looks looks;
  add(screen, "", looks);
  // An open list may keep the order in which it was built.
  for (auto& [path, rows] : looks) std::ranges::sort(rows);
  return looks;
}

bool isInLesson(const Looks& looks) {
  return std::ranges::any_of(looks, [](const auto& entry) { return entry.first.ends_with(kPointer); });
}

bool showSamePage(const Looks& one, const Looks& other) {
  const auto hasOwnPage = [](const Looks& these, const Looks& those) {
    return std::ranges::any_of(these, [&](const auto& entry) {
      const auto& [path, looks] = entry;
      const auto isInside = [&](const auto& it) { return it.first.starts_with(path + "/"); };
      if (endsWithAny(path, kChoices)) return !those.contains(path) || those.at(path) != looks;
      return !those.contains(path) && std::ranges::count_if(these, isInside) >= kFewestOnPage;
    });
  };
  return !hasOwnPage(one, other) && !hasOwnPage(other, one);
}

std::string differences(const Looks& shown, const Looks& anew) {
  std::string lines;
  const auto isBack = [](std::string_view path) { return path.ends_with(kBack); };
  for (const auto& [path, looks] : shown)
    if (!anew.contains(path) && !isBack(path))
      lines += concat(path, ": ", join(looks), ", but nothing when opened anew\n");
  for (const auto& [path, looks] : anew) {
    const auto old = shown.find(path);
    if ((old == shown.end() || old->second != looks) && !isBack(path))
      lines += concat(path, ": ", old == shown.end() ? "nothing" : join(old->second), ", but ", join(looks),
                      " when opened anew\n");
  }
  return lines;
}

}  // namespace monkey
