/*
 * Checks how Command passes a message to its listeners: in which order, who still hears it when
 * listeners come and go meanwhile, and what an error in one does to the rest. Most listeners write
 * to the string heard, so one comparison shows who was called and when. Messages go in as objects
 * through response, or as an id with encoded bytes through receive.
 */
#include "app/ext/Command.h"

#include <gtest/gtest.h>

#include "app/Network/messages/Chat.h"
#include "app/Network/messages/Items.h"
#include "platform/base/Guard.h"

using namespace app;

using enum ListenOrder;

class CommandTest : public testing::Test {
 protected:
  Command command;
  std::string heard;

  Subscription hear(ListenOrder order, std::string name) {
    return command.add<Announcement>([this, name](const Announcement&) { heard += name; }, order);
  }
};

TEST_F(CommandTest, TheDataHearAMessageFirstAndScreensInTurn) {
  // Added as c, a, d, b but heard as abcd: Data comes before Screens, and equals keep the order in
  // which they were added.
  const Subscription listeners[] = {hear(Screens, "c"), hear(Data, "a"), hear(Screens, "d"), hear(Data, "b")};
  command.response(Announcement{});
  EXPECT_EQ(heard, "abcd");
}

TEST_F(CommandTest, AListenerEndsAtOnceAndBeginsWithTheNextMessage) {
  Subscription late, removed, self;
  const auto first = command.add<Announcement>([&](const Announcement&) {
    // Ended in the middle of the message that was still to reach it, so its name never appears in
    // heard.
    removed.end();
    if (!late) late = hear(LaterScreens, "late ");
  });
  removed = hear(Screens, "removed ");
  self = command.add<Announcement>([&, name = std::string("self ")](const Announcement&) {
    // The name is read after the end, so what the listener captured must live until its call
    // returns.
    self.end();
    heard += name;
  });
  command.response(Announcement{});
  EXPECT_EQ(heard, "self ");
  command.response(Announcement{});
  EXPECT_EQ(heard, "self late ");
}

TEST_F(CommandTest, AFaultInOneListenerLeavesTheOthersTheirMessage) {
  const auto faulty = command.add<Announcement>(
      [](const Announcement&) { throw std::runtime_error("expected by the test"); });
  const auto other = hear(Screens, "other");
  command.response(Announcement{});
  EXPECT_EQ(heard, "other");
  // Takes the expected error off the count, which must be 0 when a test ends.
  EXPECT_EQ(takeErrorCount(), 1);
}

TEST_F(CommandTest, AllListenersShareTheRecordsOfAMessage) {
  std::shared_ptr<ItemInfo> stored;
  const auto table =
      command.add<WarehouseChanged>([&](const WarehouseChanged& push) { stored = push.props.get(1); });
  const auto screen = command.add<WarehouseChanged>([&](const WarehouseChanged& push) {
    // The pointer kept by the other listener sees this change only if both were given the same
    // ItemInfo.
    push.props.get(1)->isNew = 1;
    heard = "shown";
  });
  const WarehouseChanged push{.props = {{1, std::make_shared<ItemInfo>(ItemInfo{.itemID = 7})}}};
  EXPECT_TRUE(command.receive(WarehouseChanged::id, Codec<WarehouseChanged>::write(push)));
  ASSERT_EQ(heard, "shown");
  EXPECT_EQ(stored->itemID, 7);
  EXPECT_EQ(stored->isNew, 1);
}

TEST_F(CommandTest, AnUnknownMessageReachesNobody) {
  EXPECT_FALSE(command.receive(4711, ""));
}
