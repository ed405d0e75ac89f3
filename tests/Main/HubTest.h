#pragma once
#include "app/Data/PlayerData.h"
#include "app/Main/HubView.h"
#include "app/Main/MainLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"
#include "tools/session/TutorialFlags.h"

/// A family that is past the tutorial. A test changes its record, then arrives at the hub.
class HubTest : public GameTest {
 protected:
  HubTest() { passTutorial(); }

  void arrive() {
    platform::stage.scene().removeChildren();
    hub = platform::stage.scene().add<app::MainLayer>();
  }
  /// Arrives, and waits until the place has opened.
  void open(app::HubPlace place) {
    arrive();
    hub->open(place);
    wait(0.3);
  }
  /// Another place of the same hub.
  void goOnTo(app::HubPlace place) {
    hub->open(place);
    wait(0.4);
  }
  void play(const std::vector<std::string_view>& taps) {
    for (const auto widget : taps) tapAndWait(widget);
  }
  using GameTest::answer;
  void answer(LateReplies& late) {
    late.arrive();
    wait(0.5);
  }
  bool shows(app::HubArea page) { return hub->view().shows(page); }
  bool isLit(app::HubWidget holder) { return !hub->view().find(holder)->children().empty(); }
  bool isLit(std::string_view holderInTopBar) { return isLit({app::HubArea::TopBar, holderInTopBar}); }
  template <class Dlg>
  bool holds() {
    return dynamic_cast<Dlg*>(hub->curDlg().get()) != nullptr;
  }

  platform::Handle<app::MainLayer> hub;
};
