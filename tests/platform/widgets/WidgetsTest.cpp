/*
 * Builds widgets from small JSON layouts or directly in code, then drives them with touches, the
 * wheel and keys and looks at their state, their text or the pixels. show() writes its JSON to a
 * file and loads it the way a shipped layout is loaded, so the reader of layouts is tested along
 * with the widgets. Problems in a layout are collected as faults, which takeFaults() hands over
 * and empties. Lists have a fixture of their own with twenty cells, and their offsets count
 * upwards from the bottom of the view.
 */
#include <filesystem>
#include <fstream>

#include "install/StandInArt.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"
#include "platform/text/Glyphs.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/CheckBox.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"
#include "tests/support/ScreenTest.h"
#include "tools/OwnFolder.h"

using namespace platform;

/// Puts layouts on the screen that a test writes out itself.
class WidgetsTest : public ScreenTest {
 protected:
  WidgetsTest() {
    // The test's own folder comes before res/, so a file written by a test wins over a shipped one
    // of the same name.
    files.searchFirst(folder_.path());
    files.searchLast("res/");
    app::searchStandInArt();
    forgetLayouts();
  }

  void write(const std::string& name, std::string_view json) {
    // The temporary stream closes at the end of the statement, so the file is complete before it
    // is looked for. Without forgetLayouts() a second show() could get the old screen.json, as the
    // name is always the same.
    std::ofstream(folder_ / name) << json;
    files.refresh();
    forgetLayouts();
  }
  Layout& show(std::string_view json) {
    write("screen.json", json);
    return stage.scene().add<Layout>("screen.json");
  }
  std::string takeFaults() {
    std::string all;
    // The qualified name is needed, since this method hides the function it calls.
    for (const std::string& fault : platform::takeFaults()) all += (all.empty() ? "" : "\n") + fault;
    return all;
  }

 private:
  OwnFolder folder_;
};

TEST_F(WidgetsTest, NamesAreExactAndEndAtAnotherLayout) {
  write("cell.json", R"({"size": [90, 90], "inside": [{"text": "mingzi", "box": [0, 0]}]})");
  Layout& screen = show(R"({"size": [600, 600], "inside": [
    {"panel": "list", "box": [0, 0, 90, 90]},
    {"text": "mingzi1", "box": [0, 0]}, {"text": "mingzi", "box": [0, 0], "label": "mine"}
  ]})");
  // The cell is a layout of its own and has a "mingzi" too. Searching from the screen must stop at
  // its border and find the screen's own text.
  screen.panel("list").add<Layout>("cell.json").text("mingzi").set("the cell's");
  EXPECT_EQ(screen.text("mingzi").get(), "mine");
  EXPECT_EQ(screen.find("ming"), nullptr);
}

TEST_F(WidgetsTest, ACopyIsFreshFromTheLayout) {
  Layout& screen = show(
      R"({"size": [600, 600], "inside": [{"list": "list", "box": [0, 0, 90, 300], "grid": {"cell": [90, 90]}, "inside": [
    {"panel": "row", "box": [0, 0, 90, 90], "inside": [{"text": "mingzi", "box": "fill", "label": "?"}]}
  ]}]})");
  Panel& row = screen.panel("row");
  row.text("mingzi").set("first");
  // The copy is made after the row's text was changed, yet it shows the "?" of the layout.
  Widget& second = screen.list("list").addCell(row.copy());
  EXPECT_EQ(second.text("mingzi").get(), "?");
  // The list is 300 high and fills from the top: the first cell stands at 210, the second at 300 -
  // 2 * 90 = 120.
  EXPECT_EQ(second.screenBox(), (Rect{{0, 120}, {90, 90}}));
}

TEST_F(WidgetsTest, AMissingWidgetIsReportedOnceAndDoesNoHarm) {
  Layout& screen = show(R"({"size": [600, 600], "inside": [{"panel": "diban", "box": "fill"}]})");
  for (int i = 0; i < 2; ++i) {
    // A missing button still gives an object that the calls can be chained on. It stays out of
    // sight even after setVisible(true), and the second round adds no second fault.
    screen.button("queding").setEnabled(false).setVisible(true);
    screen.button("diban").setLabel("words");
  }
  EXPECT_FALSE(screen.button("queding").enabled());
  EXPECT_FALSE(sees("queding"));
  EXPECT_EQ(takeFaults(), "screen.json: queding is missing: button\nscreen.json: diban is no button");
}

TEST_F(WidgetsTest, AFaultyFileSaysWhereAndWhat) {
  // In turn: a missing comma, which is on the fourth line, an unknown property, an unknown style,
  // and a row of names far too long to be built.
  const struct {
    std::string_view json, fault;
  } cases[] = {
      {"{\n\"size\": [1, 1],\n\"inside\": [\n{\"text\": \"a\" \"box\": [0, 0]}\n]}",
       "screen.json, line 4: this is no JSON"},
      {R"({"size": [9, 9], "inside": [{"text": "a", "box": [0, 0], "boks": 1}]})",
       "screen.json: text \"a\" has no \"boks\""},
      {R"({"size": [9, 9], "inside": [{"panel": "a", "box": [0, 0, 9, 9], "style": "windou"}]})",
       "screen.json: panel \"a\" asks for the style \"windou\", which ui/styles.json lacks"},
      {R"({"size": [9, 9], "inside": [{"panel": "a{1..2000000000}", "box": [0, 0, 9, 9]}]})",
       "screen.json: the layout holds \"a{1..2000000000}\"; a row is named \"name{1..9}\""},
  };
  for (const auto& [json, fault] : cases) {
    show(json);
    EXPECT_EQ(takeFaults(), fault);
  }
}

TEST_F(WidgetsTest, EveryLayoutThatIsShippedIsSound) {
  for (const auto& entry : std::filesystem::directory_iterator("res/ui")) {
    const std::string name = entry.path().filename();
    // styles.json is left out because it holds styles and is no layout. Loading alone is enough to
    // raise the faults, so the layouts need not be shown.
    if (name.ends_with(".json") && name != "styles.json") make<Layout>("ui/" + name);
  }
  EXPECT_EQ(takeFaults(), "");
}

TEST_F(WidgetsTest, PinnedWidgetsKeepToTheirEdges) {
  Layout& screen = show(R"({"size": [100, 100], "inside": [{"panel": "a", "box": "fill", "inside": [
    {"panel": "top", "box": [0, 90, 100, 10], "pin": "top wide"}, {"panel": "cell{1..4}", "box": [0, 0, 10, 10], "step": [20, 30], "columns": 2}
  ]}]})");
  EXPECT_EQ(screen.panel("top").box(), (Rect{{0, 90}, {100, 10}}));
  // The fourth cell has index 3. With two columns that is column 3 % 2 = 1 and row 3 / 2 = 1, so
  // one step of 20 across and one of 30 up.
  EXPECT_EQ(screen.panel("cell4").box(), (Rect{{20, 30}, {10, 10}}));
}

TEST_F(WidgetsTest, ADisabledButtonMayShineAndStillShieldsWhatLiesBelow) {
  int below = 0, clicks = 0;
  Layout& screen = show(R"({"size": [600, 600], "inside": [
    {"panel": "diban", "box": "fill"}, {"button": "fenye", "box": [100, 100, 200, 80], "label": "分页"}
  ]})");
  screen.panel("diban").onClick([&] { below++; });
  Button& tab = screen.button("fenye");
  // The look is set while the button is disabled and must outlast both that and the enabling
  // further down.
  tab.setEnabled(false).setLook(Button::Look::Highlighted).onClick([&] { clicks++; });
  tap("fenye");
  EXPECT_EQ(clicks, 0);
  tab.setEnabled(true);
  tap("fenye");
  EXPECT_EQ(clicks, 1);
  // Neither tap got through to the panel, not even the one the disabled button ignored.
  EXPECT_EQ(below, 0);
  EXPECT_EQ(tab.look(), Button::Look::Highlighted);
}

TEST_F(WidgetsTest, ASmallWidgetMayTakeTouchesAroundItself) {
  int clicks = 0;
  Layout& screen = show(R"({"size": [600, 600], "inside": [
    {"button": "guanbi", "box": [100, 100, 20, 20], "touchSize": [80, 60]}
  ]})");
  screen.button("guanbi").onClick([&] { clicks++; });
  // The button's middle is (110, 110), so a touch size of 80 by 60 reaches from 70 to 150 across
  // and from 80 to 140 up. 75 and 135 lie inside, 65 and 145 outside.
  for (const Vec2 beside : {Vec2{75, 110}, Vec2{110, 135}}) driver.tap(screen.toScreen(beside));
  EXPECT_EQ(clicks, 2);
  for (const Vec2 outside : {Vec2{65, 110}, Vec2{110, 145}}) driver.tap(screen.toScreen(outside));
  EXPECT_EQ(clicks, 2);
}

/// Until the atlas has been renewed twice.
static void fillGlyphAtlas(Driver& driver) {
  const int generation = glyphs.generation();
  // Each round asks for letters in a size not used in this loop before, so they cannot be shared
  // and need new room. The text is removed again, which leaves the scene as the caller had it.
  for (int size = 300; glyphs.generation() < generation + 2; ++size) {
    Text& large = stage.scene().add<Text>("宇宙洪荒", TextStyle{.size = size});
    large.center();
    driver.capture();
    large.remove();
  }
}

TEST_F(WidgetsTest, MuchNewTextIsSpreadOverFramesUntilAllIsDrawn) {
  driver.window().draw();
  // Twenty sizes of sixteen letters make 320 different glyphs, each with an outline.
  for (int size = 11; size < 31; ++size)
    stage.scene()
        .add<Text>("天地玄黄宇宙洪荒日月盈昃辰宿列张", TextStyle{.size = size, .outlineWidth = 2})
        .center();
  int frames = 0;
  // The window stays outdated as long as glyphs are missing. The bound turns an endless wait into
  // a failure.
  for (; driver.window().outdated() && frames < 10000; ++frames) driver.window().draw();
  EXPECT_LT(frames, 10000);

  // Most of these glyphs came from the other thread. A capture rasterises all by itself.
  const Pixels spread = driver.capture();
  fillGlyphAtlas(driver);
  // The atlas has been renewed, so this picture is made from freshly drawn glyphs and must equal
  // the one before to the last byte.
  EXPECT_TRUE(driver.capture().rgba == spread.rgba);
}

TEST_F(WidgetsTest, ATextLooksTheSameAfterOthersHaveFilledTheGlyphAtlas) {
  stage.scene().add<Text>("天地玄黄", TextStyle{.size = 40, .outlineWidth = 2}).center();
  const Pixels before = driver.capture();
  fillGlyphAtlas(driver);
  EXPECT_TRUE(driver.capture().rgba == before.rgba);
}

TEST_F(WidgetsTest, AbsurdLettersCostNoMoreThanLargeOnes) {
  // An outline of 1000 taken literally would cover the whole screen, so a black corner shows that
  // it is limited.
  stage.scene().add<Text>("字", TextStyle{.size = 110, .outlineWidth = 1000}).center();
  const Pixels screen = driver.capture();
  EXPECT_EQ(screen.rgba[0], 0) << "the outline ends before the edge of the screen";
  show(R"({"size": [600, 600], "inside": [{"text": "", "box": "fill", "size": 1e9, "label": "字"}]})");
  // Nothing is compared for the letter of size 1e9; it is enough that the capture comes to an end.
  driver.capture();
}

TEST_F(WidgetsTest, AFramedTextLaysOutNoMoreThanItCanShow) {
  Text& name = stage.scene().add<Text>(std::string_view(), TextStyle{.size = 30});
  name.setFrame({200, 40}).set(std::string(1 << 20, 'x'));
  // A million letters would run to thousands of lines at this width. A height under 400 shows that
  // the layout stops soon after the frame of 40 is full.
  EXPECT_LT(name.extent().y, 400);
}

TEST_F(WidgetsTest, AListKeepsTheCellsOfWhatIsStillListed) {
  ListView& list = stage.scene().add<ListView>(Vec2{200, 400}, Grid{1, {200, 100}});
  const auto add = [&](int) -> Node& { return list.addCell<Node>(); };
  list.showCells({1, 2, 3}, add);
  const auto before = list.content().children();
  list.showCells({3, 4, 1}, add);
  const auto now = list.content().children();
  ASSERT_EQ(now.size(), 3u);
  // The cell of 3 moves from third to first and that of 1 from first to third, both as the same
  // nodes. Only 4 needs a new cell, and 2 loses its own.
  EXPECT_EQ(now[0], before[2]);
  EXPECT_EQ(now[2], before[0]);
  // Up is positive, so the first in the list has the greater y.
  EXPECT_GT(now[0]->position().y, now[2]->position().y);
}

TEST_F(WidgetsTest, ATextTellsNumbersAndMarkupInOneWay) {
  Text& text = show(R"({"size": [9, 9], "inside": [{"text": "a", "box": [0, 0, 200, 60]}]})").text("a");
  // Numbers are written without padding zeros, and 9000000000 is too large for 32 bits.
  text.set(12.5, "/", 9000000000, "级");
  EXPECT_EQ(textOf("a"), "12.5/9000000000级");
  text.setMarkup("提高<div fontcolor=#9b4242>15%</div>");
  EXPECT_EQ(textOf("a"), "提高15%");
  text.set("<div>我</div>");
  EXPECT_EQ(textOf("a"), "<div>我</div>") << "what a player typed is no markup";
}

class ListTest : public WidgetsTest {
 protected:
  // The list is a member with an initialiser, so it exists before this body runs. Each handler
  // keeps its own copy of i.
  ListTest() {
    for (int i = 0; i < 20; ++i) {
      auto& cell = list.addCell<Panel>(Vec2{200, 100});
      cell.setName("cell" + std::to_string(i)).onTap([this, i] { tapped = i; });
    }
  }
  ListView& list = stage.scene().add<ListView>(Vec2{200, 400}, Grid{1, {200, 100}});
  int tapped = -1;
};

TEST_F(ListTest, ATapChoosesACellAndADragOnlyScrolls) {
  tap("cell1");
  EXPECT_EQ(tapped, 1);
  tapped = -1;
  // The finger moves up by 150, more than a cell's height of 100, so cell0 leaves the view at the
  // top and no cell counts as tapped.
  driver.drag({100, 100}, {100, 250}, 0.2);
  EXPECT_EQ(tapped, -1);
  wait(2);
  EXPECT_FALSE(sees("cell0"));
}

TEST_F(ListTest, ItSpringsBackFromItsEnds) {
  const double top = list.offset();
  // Twenty cells of 100 in a view of 400: at the top the content starts 1600 below the view's
  // lower edge. The other end is offset 0.
  EXPECT_EQ(top, 400 - 2000);
  // Pulls the content down although it already stands at its top, so it must return there.
  driver.drag({100, 300}, {100, 50}, 0.2);
  wait(2);
  EXPECT_EQ(list.offset(), top);

  list.clear();  // shorter than the view it stands at the top
  list.addCell<Panel>(Vec2{200, 100});
  // One cell of 100 in a view of 400 is raised by 400 - 100 = 300.
  EXPECT_EQ(list.offset(), 300);
}

TEST_F(ListTest, TheWheelScrollsItToItsEndUnlessItIsCovered) {
  list.content().children().front()->onClick([] {});  // a button keeps the finger, but not the wheel
  // Far more than the list has left, so it has to stop exactly at 0, without a wait for any
  // spring.
  driver.window().turnWheel({100, 350}, -100);
  EXPECT_EQ(list.offset(), 0);

  // The panel covers the list and takes touches, so the wheel turned above it must not move the
  // list back.
  stage.scene().add<Panel>(Vec2{200, 400}).onClick([] {});
  driver.window().turnWheel({100, 350}, 1);
  EXPECT_EQ(list.offset(), 0);
}

TEST_F(ListTest, NewCellsMayComeUnderTheFinger) {
  list.setOffset(-1000);
  driver.window().touchDown({100, 100});
  driver.window().touchMove({100, 200});
  // The upper edge of the content is measured because cells are laid out from there. Three new
  // cells add 300 to the height, so the offset has to drop by 300 for the held cell to stay.
  const double above = list.offset() + list.content().size().y;
  for (int i = 0; i < 3; ++i) list.addCell<Panel>(Vec2{200, 100});
  driver.window().touchMove({100, 201});
  EXPECT_NEAR(list.offset() + list.content().size().y, above, 2) << "what the finger holds stays under it";
  driver.window().touchMove({100, 1500});
  driver.window().touchUp({100, 1500});
  wait(2);
  // The finger went far past the end, from where the list springs back to 0.
  EXPECT_EQ(list.offset(), 0);
}

TEST_F(ListTest, ACellWithoutASizeLiesInItsPlaceWithItsOrigin) {
  list.clear();
  auto& cell = list.addCell<Image>();  // anchored in its middle, had it a size
  // The first place in a view of 400 with cells of 100 has its lower-left corner at (0, 300).
  EXPECT_EQ(cell.toScreen({}), (Vec2{0, 300}));
}

TEST_F(ListTest, AnActionMayMoveTheContentBeyondItsEnds) {
  // The top end is at -1600, so both the start and the goal of the action lie beyond it.
  list.content().setPosition({0, -2500});
  list.content().run(moveTo(1, {0, -1900}));
  driver.drag({100, 300}, {100, 100}, 0.5);
  // Halfway through its second the action is still on its way, and neither the drag nor the spring
  // has taken the content from it.
  EXPECT_LT(list.offset(), -1900);
  wait(1);
  // It rests at the goal of the action, 300 beyond the end, and is not pulled back to -1600.
  EXPECT_EQ(list.offset(), -1900);
}

TEST_F(WidgetsTest, AFieldTakesWhatIsTyped) {
  std::string events;
  TextField& field = show(R"({"size": [600, 600], "inside": [
    {"field": "mima", "box": [100, 100, 200, 60], "hint": "密码", "secret": true, "maxLetters": 4}
  ]})")
                         .field("mima");
  field.on({.closed = [&] { events += "closed"; },
            .inserted = [&](std::string_view text) { events += "+" + std::string(text) + " "; },
            .deleted = [&](std::string_view text) { events += "-" + std::string(text) + " "; }});
  EXPECT_EQ(textOf("mima"), "密码");
  // The line break is dropped, which leaves two letters. Of the next three only two fit into the
  // four allowed, so "c" is lost, and inserted reports just what was accepted.
  type("mima", "林\na");
  type("mima", "海bc");
  key("Backspace");
  EXPECT_EQ(field.get(), "林a海");
  // A secret field shows one dot for each letter, while get() still gives the real text.
  EXPECT_EQ(textOf("mima"), "●●●");
  driver.tap(Vec2{500, 500});
  EXPECT_FALSE(field.isOpen());
  EXPECT_EQ(events, "+林a +海b -b closed");
}

TEST_F(WidgetsTest, AFieldThatIsGoneTypesNothing) {
  int heard = 0;
  auto field = make<TextField>();  // never on the scene, so it never leaves it either
  field->on({.inserted = [&](std::string_view) { ++heard; }}).open();
  // The field is freed while open, so it must give up the keyboard on its own destruction and not
  // only on leaving a scene.
  field.reset();
  wait(0);
  driver.window().type("a");
  EXPECT_EQ(heard, 0);
}

TEST_F(WidgetsTest, TabGoesToTheNextFieldInSightAndReturnLeavesTheLast) {
  Layout& screen = show(R"({"size": [600, 600], "inside": [
    {"field": "zhanghao", "box": [100, 400, 200, 60]},
    {"panel": "", "box": [0, 0, 600, 300], "hidden": true, "inside": [{"field": "yaoqing", "box": [100, 200, 200, 60]}]},
    {"field": "mima", "box": [100, 100, 200, 60]}
  ]})");
  type("zhanghao", "林海");
  // The field between the two lies in a hidden panel and is passed over, so "secret" ends up in
  // mima.
  key("Tab");
  driver.window().type("secret");
  EXPECT_EQ(textOf("zhanghao"), "林海");
  EXPECT_EQ(textOf("mima"), "secret");
  // From the last field in sight Tab goes round to the first.
  key("Tab");
  EXPECT_TRUE(screen.field("zhanghao").isOpen());
  key("Return");
  EXPECT_FALSE(screen.field("zhanghao").isOpen());
}

TEST_F(WidgetsTest, ACheckBoxShowsItsMarkAndTellsOfChanges) {
  bool told = false;
  CheckBox& box = show(R"({"size": [600, 600], "inside": [{"check": "tongyi", "box": [100, 100, 60, 60]}]})")
                      .checkBox("tongyi");
  EXPECT_FALSE(sees("mark"));
  box.onChange([&](bool checked) { told = checked; });
  tap("tongyi");
  // The handler was told the new state, the box keeps it, and the mark that was hidden before is
  // now in sight.
  EXPECT_TRUE(told && box.checked() && sees("mark"));
}
