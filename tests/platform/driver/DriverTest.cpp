/*
 * Checks that the driver finds widgets by name or path, touches them only where a finger could,
 * and explains why it can't. The fixture builds a list of nine prizes, whose buttons store their
 * number in taken, and a text field. A tap is judged by taken or by the failure it leaves in the
 * driver.
 */
#include <gmock/gmock.h>

#include "install/StandInArt.h"
#include "platform/files/Files.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"
#include "tests/support/ScreenTest.h"

using namespace platform;
using testing::HasSubstr;

/// A list of prizes with a button each, and a name to fill in.
class DriverTest : public ScreenTest {
 protected:
  DriverTest() {
    app::searchStandInArt();
    list.setPosition({0, 200}).setName("list");
    for (int i = 1; i <= 9; ++i) {
      auto& cell = list.addCell<Panel>(Vec2{300, 100});
      cell.add<Text>("奖品" + std::to_string(i)).setPosition({60, 50}).setName("mingzi");
      auto& button = cell.add<Button>();
      button.setSize({80, 60}).setPosition({240, 50}).setName("lingqu");
      button.onClick([this, i] { taken = i; });
    }
    // The list is 400 high and its rows 100, so only about the first four are in view when a test
    // begins.
    list.scrollToTop();
    scene.add<TextField>().setSize({300, 60}).setPosition({400, 1000}).setName("zhanghao");
  }

  Node& scene = stage.scene();
  ListView& list = scene.add<ListView>(Vec2{300, 400}, Grid{1, {300, 100}});
  int taken = 0;
};

TEST_F(DriverTest, FindsWidgetsByNamePlaceAndLayout) {
  EXPECT_EQ(textOf("list/3/mingzi"), "奖品3");
  tap("list/2/lingqu");
  EXPECT_EQ(taken, 2);
  // Dragging by 200 moves the list by at least two rows; the wait lets it come to rest.
  driver.drag({100, 250}, {100, 450}, 0.5);
  wait(2);
  EXPECT_FALSE(sees("list/1/mingzi")) << "scrolled out of view";
  type("zhanghao", "林海");
  EXPECT_EQ(textOf("zhanghao"), "林海");
  EXPECT_THAT(driver.list(), HasSubstr("zhanghao  TextField"));
}

TEST_F(DriverTest, FindsTheNamesOfAScreenBeforeThoseOfItsRows) {
  files.searchLast("res/");
  // The same layout lies inside itself, so the name neirouTxt occurs twice. Alone it means the
  // outer one, and only the path reaches the row's.
  auto& screen = scene.add<Layout>("ui/tishi2UI.json");
  screen.text("neirouTxt").set("screen");
  auto& row = screen.add<Layout>("ui/tishi2UI.json");
  row.setName("row");
  row.text("neirouTxt").set("row");
  EXPECT_EQ(textOf("neirouTxt"), "screen");
  EXPECT_EQ(textOf("row/neirouTxt"), "row");
}

TEST_F(DriverTest, ReachesWhatARealFingerReaches) {
  const Node& button = *driver.controls().front();
  const auto point = driver.pointOn(button);
  ASSERT_TRUE(point) << "the text field above hears every touch, but keeps only its own";
  driver.tap(*point);
  EXPECT_NE(taken, 0);
  // This field covers the whole screen and takes touches anywhere, so no free point of the button
  // is left.
  scene.add<TextField>().setSize({720, 1600}).center();
  EXPECT_FALSE(driver.pointOn(button));
}

TEST_F(DriverTest, SaysWhatIsInTheWay) {
  const auto failure = [this](std::string_view widget) {
    driver.tap(widget);
    // A failed tap leaves its reason in the driver, and taking it clears the way for the next.
    return driver.takeFailure();
  };
  EXPECT_EQ(failure("queding"), "no visible widget 'queding'; there are: list, mingzi, lingqu, zhanghao");
  // The ninth row exists, but it is scrolled out of view and so counts as not visible.
  EXPECT_THAT(failure("list/9/lingqu"), HasSubstr("no visible widget"));
  // The panel takes touches because it has a click handler, so it keeps them from the list
  // beneath.
  scene.add<Panel>(Vec2{720, 1600}).setName("zhezhao").onClick([] {});
  EXPECT_EQ(failure("list/1/lingqu"), "'list/1/lingqu' can't be touched: the Panel 'zhezhao' lies over it");
  list.setVisible(false);
  EXPECT_EQ(failure("mingzi"), "no visible widget 'mingzi': it is hidden with the ListView 'list' around it");
  // None of the refused taps reached a button.
  EXPECT_EQ(taken, 0);
}
