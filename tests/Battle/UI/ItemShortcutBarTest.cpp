/*
 * Checks the bar of item slots. A first tap chooses a slot; a second uses its item on the hero or,
 * if the item needs a cell, drops the choice. The tests compare input(), "skSeTag" while a slot is
 * chosen and "idle" otherwise, with the messages sent.
 */
#include "app/Battle/UI/ItemShortcutBar.h"

#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/RunTest.h"

using namespace app;

namespace {

/// The slots hold a potion of life, a bomb, a scroll that needs a free cell, and a crystal.
class ItemShortcutBarTest : public RunTest {
 protected:
  // Health starts at 10 so that the potion has something to heal, up to 30.
  ItemShortcutBarTest() {
    playRun({"floor", "hp 10"});
    ItemShortcutBar::addTo(run());
    order("supplies");
    wait(1.1);
  }
};

TEST_F(ItemShortcutBarTest, ASecondTapUsesAnItemOnTheHero) {
  tap("lanwei/1");
  EXPECT_EQ(input(), "skSeTag");
  tap("lanwei/1");
  EXPECT_EQ(lastSent<UseRunItem>().target, 1);
  EXPECT_EQ(input(), "idle");
  wait(1.2);
  EXPECT_EQ(hero().base->curHP, 30);
  EXPECT_EQ(textOf("lanwei/1/shuliangTxt"), "2");
}

// The second tap cancels without sending; only a cell tapped after a new choice does.
TEST_F(ItemShortcutBarTest, AnAimedItemNeedsItsCell) {
  tap("lanwei/3");
  tap("lanwei/3");
  EXPECT_TRUE(sent<UseRunItem>().empty());
  EXPECT_EQ(input(), "idle");
  tap("lanwei/3");
  tapCell(22);
  EXPECT_EQ(lastSent<UseRunItem>().gridNO, 3);
  EXPECT_EQ(lastSent<UseRunItem>().target, 22);
}

TEST_F(ItemShortcutBarTest, OnlyAnItemThatIsNotOnTheBarTakesASlot) {
  tap("dakai");
  wait(0.4);
  // This item already has a slot, so placing it again sends nothing, unlike item 5.
  tap("daoju/1");
  tap("lanwei/2");
  EXPECT_TRUE(sent<SetItemShortcut>().empty());
  tap("daoju/5");
  tap("lanwei/2");
  EXPECT_TRUE(sees("daoju/5/lanweizhong"));
  EXPECT_FALSE(sees("daoju/2/lanweizhong"));
  wait(1.2);
  EXPECT_EQ(playerdata.pveMapInfo.itemShortBars.get(2).itemID, 1211);
}

TEST_F(ItemShortcutBarTest, ASlotThatGoesEndsItsOperation) {
  tap("lanwei/4");
  server(ItemShortcutsChanged{{{1, {1201, 3}}}});
  wait(1.1);
  EXPECT_FALSE(sees("lanwei/2"));
  EXPECT_EQ(input(), "idle");
}

TEST_F(ItemShortcutBarTest, AnItemThatMovesIntoTheChosenSlotIsNotUsedInItsPlace) {
  tap("lanwei/2");
  server(ItemShortcutsChanged{{{1, {1251, 3}}, {2, {1241, 3}}}});
  wait(1.1);
  // The choice ended when the items moved, so this tap chooses afresh instead of using the
  // newcomer.
  tap("lanwei/2");
  EXPECT_TRUE(sent<UseRunItem>().empty());
  EXPECT_EQ(input(), "skSeTag");
}

}  // namespace
