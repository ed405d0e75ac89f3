/*
 * Tests the promises of the GameTest fixture itself, using its helpers on the client's global
 * objects. One test changes the account by an order to the practice server, and another shows the
 * two ways a request can end: recorded and stopped, or answered. The last two cover the sound
 * record and the faults that missing content leaves behind.
 */
#include "tests/support/GameTest.h"

#include "app/Common/Language2.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Login.h"
#include "app/Network/messages/Role.h"
#include "platform/animation/Effect.h"
#include "platform/animation/Particles.h"
#include "platform/base/Faults.h"
#include "platform/widgets/Image.h"

using namespace app;

/// What all other screen tests rely on.
class FixtureTest : public GameTest {};

TEST_F(FixtureTest, AnAccountIsSignedInAndOrdersArriveAtOnce) {
  ASSERT_TRUE(herodatamgr.currentHero());
  const auto gold = playerdata.roleInfo.basicInfo.money;
  order("gold 500");
  EXPECT_EQ(playerdata.roleInfo.basicInfo.money, gold + 500);
}

TEST_F(FixtureTest, RequestsReachThePracticeServerOnlyWhenAsked) {
  int replies = 0;
  const Subscription listener = command.add<RoleRecord>([&](const RoleRecord&) { ++replies; });
  client.sendMsg(EnterGame{});
  wait(0.1);
  EXPECT_EQ(replies, 0);
  // The EnterGame sent before this line was recorded but stopped by the send filter, and nothing
  // sends it later. That is why two requests end up recorded but just one reply arrives.
  usePracticeServer();
  client.sendMsg(EnterGame{});
  wait(0.1);
  EXPECT_EQ(replies, 1);
  EXPECT_EQ(sent<EnterGame>().size(), 2u);
}

TEST_F(FixtureTest, SoundsAreRecorded) {
  soundhelper.simplePlayEffect(108);
  EXPECT_EQ(timesPlayed(108), 1);
  EXPECT_EQ(timesPlayed(122), 0);
}

TEST_F(FixtureTest, MissingContentIsAFault) {
  const std::pair<std::string, std::function<void()>> kSlips[] = {
      {"j9999", [] { language2::localize("j9999"); }},
      {"nothing.png", [] { make<Image>("nothing.png"); }},
      {"nobody", [] { make<Effect>("nobody"); }},
      {"dance", [] { make<Effect>(dbEDate.getEffectArmatureNames(34).at(0))->play("dance"); }},
      {"987654", [] { dbEDate.getEffectArmatureNames(987654); }},
      {"none.json", [] { make<Particles>("none.json"); }},
      {"987654", [] { soundhelper.simplePlayEffect(987654); }},
      {"silence.mp3", [] { soundhelper.simplePlayEffectPath("silence.mp3"); }},
  };
  for (const auto& [name, slip] : kSlips) {
    slip();
    // ElementsAre with a single matcher demands exactly one fault, so a slip that reports twice
    // fails as well. Taking the faults in every round keeps them out of the next one.
    EXPECT_THAT(takeFaults(), testing::ElementsAre(testing::HasSubstr(name)));
  }
}
