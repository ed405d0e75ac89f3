/*
 * Checks that effects and pictures placed on a node end, replace each other and clean up after
 * themselves, also for unknown ids and when the node is removed early.
 */
#include "app/Media/Visuals.h"

#include "platform/base/Faults.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class VisualsTest : public GameTest {
 protected:
  Node& place = stage.scene().add<Node>().setSize({100, 60});
};

// The counter is shared because the coroutine can outlast the caller's scope; its frame holds its
// own copy of the pointer.
Task awaitPuff(Node&, Handle<Node> place, std::shared_ptr<int> wentOn) {
  co_await playEffect(*place, EffectId::Puff);
  ++*wentOn;
}

}  // namespace

TEST_F(VisualsTest, AnEffectReportsItsEndOnceAlsoWhenItIsMissing) {
  for (const int id : {int(EffectId::Puff), 0, 987654}) {
    SCOPED_TRACE(id);
    int ended = 0;
    // The effect sits in the middle of its place: half of 100 by 60 is 50, 30.
    EXPECT_EQ(playEffect(place, id, {}, [&] { ++ended; }).position(), (Vec2{50, 30}));
    EXPECT_EQ(ended, 0);
    wait(5);
    EXPECT_EQ(ended, 1);
    EXPECT_TRUE(place.children().empty());
    // Id 0 means no effect and passes silently, while an unknown id is reported as a fault. Both
    // still call back, once and not at once.
    EXPECT_EQ(takeFaults().empty(), id != 987654);
  }
}

TEST_F(VisualsTest, RemovingThePlaceCancelsACallbackButWakesATask) {
  const auto wentOn = std::make_shared<int>();
  playEffect(place, EffectId::Puff, {}, [] { ADD_FAILURE(); });
  awaitPuff(stage.scene(), place, wentOn);
  place.remove();
  wait(5);
  EXPECT_EQ(*wentOn, 1);
}

TEST_F(VisualsTest, AShownPictureReplacesAnotherOneAndFitsItsPlace) {
  constexpr int kCardPicture = 132301, kOther = 132302;
  const Handle<Image> first = showPicture(place, kCardPicture);
  EXPECT_DOUBLE_EQ(first->box().size.y, 60);
  EXPECT_EQ(&showPicture(place, kCardPicture), first.get());
  showPicture(place, kOther);
  EXPECT_FALSE(first);
  EXPECT_EQ(place.children().size(), 1u);
  EXPECT_TRUE(showPicture(place, 987654).empty());
}
