#pragma once
#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tools/session/Session.h"

namespace look {

/// Orders to the practice server, commands of `look`, or names of widgets.
using Lines = std::vector<std::string>;

/// `first`, then `second`.
Lines joined(Lines first, const Lines& second);
/// The commands that tap each widget in turn and wait `pause` seconds after each.
Lines tapping(const Lines& widgets, double pause);

/// Something that `./look --scene NAME` opens. The practice server answers its requests.
struct Screen {
  std::string_view name;
  std::function<void()> open;  ///< called on a plain background, once the session has started
  std::string account = "linhai";
  Lines orders = {};                            ///< to the practice server, before `open`
  app::SceneKind scene = app::SceneKind::Main;  ///< whose effects are loaded
  Lines steps = {};                             ///< commands of `look`, after `open`
};

/// Registers screens. Each file in screens/ defines one such object:
///
///   const Screens kScreens{{"gold", [] { openDlg<BuyGoldDlg>(Shade::Dark); }}};
struct Screens {
  Screens(std::initializer_list<Screen> screens);
};

const std::map<std::string_view, Screen>& allScreens();

/// A screen that builds the hub or a run without the loading screen calls this before it opens anything
/// there. A benchmark starts its clock here.
inline std::function<void()> afterLoading = [] {};

}  // namespace look
