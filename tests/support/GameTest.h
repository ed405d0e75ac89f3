#pragma once
#include <gmock/gmock.h>

#include <string>
#include <utility>
#include <vector>

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/net/Codec.h"
#include "tests/support/GameData.h"
#include "tests/support/ScreenTest.h"
#include "tools/session/Session.h"

/// A test of any screen behind the login. It starts on an empty scene with the sheets, the effects and an
/// account loaded; `SessionSetup` has the choices.
///
/// Requests are recorded and go nowhere, so the test scripts each reply:
/// `server(BuyGoldResult{BuyGoldOutcome::LacksGems})`. Without a tap that asks,
/// `answer(BuyGold{}, {BuyGoldOutcome::LacksGems})` does both. After `usePracticeServer` they are answered by
/// the practice server, a frame later.
class GameTest : public ScreenTest {
 protected:
  explicit GameTest(const SessionSetup& setup = {});
  ~GameTest() override;

  void usePracticeServer() { scripted_ = false; }
  /// An order to the practice server, whose pushes are shown on return. Works with scripted replies, too.
  std::string order(const std::string& line) {
    const std::string answer = session.order(line);
    wait(0);
    return answer;
  }
  /// A message of the server, and the frame that shows it.
  template <class Message>
  static void server(const Message& message) {
    ::server(message);
    sharedDriver().wait(0);
  }

  /// The reply to what some screen has asked. If nothing of the kind is pending, it is asked first.
  template <class Request>
  static void answer(const Request& request, const typename Request::Reply& reply) {
    app::ask(request);
    server(reply);
  }

  /// The requests of one type that were sent, oldest first.
  template <class Request>
  std::vector<Request> sent() const {
    std::vector<Request> requests;
    for (const auto& [id, payload] : requests_)
      if (id == Request::id) requests.push_back(platform::Codec<Request>::read(payload));
    return requests;
  }
  /// Ends the test if there is none.
  template <class Request>
  Request lastSent() const {
    expectSent(Request::id);
    return sent<Request>().back();
  }
  /// The message ids of all requests, oldest first.
  std::vector<int> sentIds() const;
  /// How often the sound or music with that id was started.
  int timesPlayed(int soundID) const;
  /// The same for a sound that is played by its path.
  int timesPlayed(std::string_view file) const;
  /// Clears the records of requests and sounds.
  void forgetHistory();

  /// A tap on its own: it comes too late to be the second half of a double tap.
  void tap(std::string_view widget) {
    endDoubleTap();
    ScreenTest::tap(widget);
  }
  /// Taps, and waits for the reply or for the dialog that pops in.
  void tapAndWait(std::string_view widget) {
    tap(widget);
    wait(0.3);
  }

  /// A tap that the widget may ignore, because it is covered or disabled.
  void tapAnyway(std::string_view widget) {
    endDoubleTap();
    driver.tap(widget);
    driver.takeFailure();
  }
  /// Taps a corner of the screen, beside whatever is open.
  void tapBeside() { driver.tap(platform::Vec2{10, 10}); }
  /// Opens a dialog, and waits until it has popped in.
  template <class Dlg, class... Args>
  Dlg& openAndWait(Args&&... args) {
    Dlg& dlg = app::openDlg<Dlg>(app::Shade::None, std::forward<Args>(args)...);
    wait(0.3);
    return dlg;
  }
  static constexpr std::string_view kRewardGrid = "gongxihuode3UI";
  static constexpr std::string_view kSingleReward = "gongxihuodeUI";
  /// Waits for a pop-up of rewards, and taps it away.
  void dismiss(std::string_view popUp = kRewardGrid);

  static int64_t gold();
  static int64_t gems();
  static int openDialogs();
  /// Builds a node as the only thing on the scene, in its middle and named "cell".
  template <class Cell, class... Args>
  static Cell& showCell(Args&&... args) {
    platform::stage.scene().removeChildren();
    Cell& cell = platform::stage.scene().add<Cell>(std::forward<Args>(args)...);
    cell.setName("cell").center();
    return cell;
  }

  Session session;

 private:
  void endDoubleTap() {
    driver.waitFor([this] { return !sees("doubleTap"); });
  }
  void expectSent(int id) const;

  bool scripted_ = true;
  std::vector<std::pair<int, std::string>> requests_;
  std::vector<std::string> sounds_;
};
