/*
 * Drives the chat bar from the input field to the messages that cross the screen. The fixture puts
 * a bar and a separate node for the lanes into the scene and opens the bar, so the tests can count
 * the messages under way as children of that node. One test calls chatRuns directly, and one lets
 * the practice server broadcast.
 */
#include <gmock/gmock.h>

#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Mail/ChatBar.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class ChatTest : public GameTest {
 protected:
  ChatTest() {
    // The settings are global, so a mode chosen in an earlier test would otherwise carry over.
    userdefault.datas.clear();
    lanes = stage.scene().add<Node>().setSize({720, 260}).center();
    // The callbacks reach the bar through this, because it is assigned only after the owner has
    // been made.
    const ChatBar::Owner owner{[this] { bar->slide(true); }, [this] { bar->slide(false); }};
    bar = stage.scene().add<ChatBar>(owner, *lanes, true);
    tap("liaotian");
    wait(0.2);
  }

  void queue(int messages) {
    for (int i = 0; i < messages; ++i) server(ChatMessage{"你好"});
    wait(0.1);
  }

  size_t crossing() { return lanes->children().size(); }
  double height() { return bar->children().front()->position().y; }

  Handle<Node> lanes;
  Handle<ChatBar> bar;
};

TEST_F(ChatTest, OnlyAKnownEmoticonIsMoreThanText) {
  // Puts pictures in braces, so that an emoticon can be told from text that merely looks like one.
  const auto shown = [](std::string_view message) {
    std::string runs;
    for (const TextRun& run : chatRuns(message, {}))
      runs += run.picture.empty() ? run.text : "{" + run.picture + "}";
    return runs;
  };
  EXPECT_EQ(shown("ab[3.png]cd"), "ab{biaoqing/3.png}cd");
  EXPECT_EQ(shown("[[12.png][1.png]"), "[{biaoqing/12.png}{biaoqing/1.png}");
  // 4294967299 is 2^32 + 3 and would pass for emoticon 3 if the number wrapped at 32 bits.
  for (const auto* plain : {"[99.png]", "[../3.png]", "[-3.png]", "[.png]", "[3xpng]", "[3",
                            "[4294967299.png]", "<img src=\"biaoqing/3.png\"/>"})
    EXPECT_EQ(shown(plain), plain);
}

TEST_F(ChatTest, ADeletionTakesAWholeLetterOrEmoticon) {
  type("TextField_11", "你好");
  EXPECT_EQ(height(), 405);
  tap("biaoqing");
  tap("bq/3");
  tap("bq/12");
  tap("TextField_11");
  EXPECT_FALSE(sees("bq"));
  // Removes all of "[12.png]" in one go. Later the same key removes a letter that takes three
  // bytes in UTF-8.
  key("Backspace");
  tap("fasong");
  EXPECT_EQ(lastSent<SendChat>().text, "你好[3.png]");

  type("TextField_11", "你好");
  key("Backspace");
  tap("fasong");
  EXPECT_EQ(lastSent<SendChat>().text, "你");
  tap("fanhui");
  EXPECT_EQ(height(), 0);
}

TEST_F(ChatTest, EachLaneTakesOneMessageAtATime) {
  tap("kuiandu2");
  EXPECT_EQ(userdefault.getWidthScreenTalkFlag(), 1);
  queue(7);
  EXPECT_EQ(crossing(), 1u);
  tap("kuiandu1");
  wait(0.1);
  EXPECT_EQ(crossing(), 6u);

  tap("jinzhi");
  EXPECT_FALSE(lanes->visible());
  // Hidden messages still run to their end, so nothing is left crossing afterwards.
  wait(8.2);
  EXPECT_EQ(crossing(), 0u);
  bar->CloseCharbar();
  queue(1);
  EXPECT_EQ(playerdata.chatMsgCache.size(), 1u);
}

TEST_F(ChatTest, TheNarrowModeWaitsForTheMessageOnItsLane) {
  queue(6);
  tap("kuiandu2");
  wait(0.1);
  EXPECT_EQ(crossing(), 5u);
  // Of six messages five were under way. By now they have left, and the sixth, which had to wait,
  // is crossing.
  wait(4.1);
  EXPECT_EQ(crossing(), 1u);
}

TEST_F(ChatTest, TheServerBroadcastsAMessageButNotTwice) {
  usePracticeServer();
  for (int times = 0; times < 2; ++times) {
    type("TextField_11", "有人吗");
    tap("fasong");
    wait(0.1);
  }
  EXPECT_EQ(crossing(), 1u);
  EXPECT_EQ(shownTip(), "聊天太频繁，歇一歇");
}

}  // namespace
