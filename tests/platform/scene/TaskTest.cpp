/*
 * Checks coroutines that are bound to the node given as their first argument. A task runs at once
 * up to its first wait, and whoever awaits it learns whether it returned by itself or was cut
 * short by a removal, a stop or an error. The small tasks here write into a shared log, and the
 * tests compare its order. After each test all nodes are reset and no task may be left open.
 */
#include "platform/scene/Task.h"

#include <gmock/gmock.h>

#include "platform/base/Guard.h"
#include "tests/support/ScreenTest.h"

using namespace platform;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

using Log = std::shared_ptr<std::vector<std::string>>;

/// Runs a step after a wait, then waits again.
Task worker(Node&, Log log, std::function<void()> step) {
  co_await seconds(0.2);
  step();
  co_await seconds(0.2);
  log->push_back("worked");
}

// The awaited value is true if the task ran to its end and false if it was cut.
Task waiter(Node&, Log log, Task task) {
  log->push_back(co_await task ? "whole" : "cut");
}

// The subscription stays with the suspended coroutine and ends when that is destroyed.
Task holder(Node&, Subscription) {
  co_await seconds(100);
}

Task ticks(Node&, std::shared_ptr<int> count) {
  for (;;) {
    co_await seconds(0.1);
    ++*count;
  }
}

Task returnsAtOnce(Node&, Log log) {
  log->push_back("ran");
  co_return;
}

Task removesItself(Node& node, Log log) {
  co_await seconds(0.1);
  node.remove();
  // An empty task has nothing to wait for, but even such a wait must end a task whose node has
  // gone.
  co_await Task();
  log->push_back("went on without its node");
}

class TaskTest : public ScreenTest {
 protected:
  ~TaskTest() override {
    driver.reset();
    EXPECT_THAT(openTasks(), IsEmpty());
  }

  Node& node = stage.scene().add<Node>();
  Node& other = stage.scene().add<Node>();
  Log log = std::make_shared<std::vector<std::string>>();
};

}  // namespace

TEST_F(TaskTest, StartsAtOnceAndWakesAllWaitersWhenItReturns) {
  // The task is over before the waiter starts, so both entries are there without any frame.
  waiter(other, log, returnsAtOnce(node, log));
  EXPECT_THAT(*log, ElementsAre("ran", "whole"));

  log->clear();
  const Task task = worker(node, log, [] {});
  waiter(other, log, task);
  waiter(other, log, task);
  // The worker needs 0.2 + 0.2 s, so it is still open here and over after the next 0.1 s.
  wait(0.35);
  EXPECT_TRUE(task.active());
  EXPECT_THAT(openTasks(), testing::Each(StartsWith("TaskTest.cpp:")));
  wait(0.1);
  EXPECT_THAT(*log, ElementsAre("worked", "whole", "whole"));
}

TEST_F(TaskTest, HoweverItIsCutShortItsWaiterGoesOnOnce) {
  struct Case {
    const char* name;
    std::function<void(Node&, Task&)> cut;
  };
  const Case cases[] = {
      {"node removed", [](Node& owner, Task&) { owner.remove(); }},
      {"parent removed", [](Node& owner, Task&) { owner.parent()->remove(); }},
      {"stopped", [](Node&, Task& task) { task.stop(); }},
      {"stopped and removed", [](Node& owner, Task& task) { task.stop(), owner.remove(); }},
  };
  for (const Case& it : cases) {
    for (const bool fromInside : {false, true}) {
      SCOPED_TRACE(std::string(it.name) + (fromInside ? " from inside" : ""));
      log->clear();
      // Two levels deep, so that removing the parent leaves `node` itself in the scene.
      Node& owner = node.add<Node>().add<Node>();
      Task task;
      // The step refers to the variable declared above and runs only after 0.2 s, when the task
      // has long been assigned.
      task = worker(owner, log, [&] { it.cut(owner, task); });
      waiter(other, log, task);
      if (!fromInside) it.cut(owner, task);
      // The cut itself wakes nobody, not even from outside; the waiter follows in a later frame.
      EXPECT_THAT(*log, IsEmpty());
      wait(1);
      EXPECT_THAT(*log, ElementsAre("cut"));
      EXPECT_FALSE(task.active());
    }
  }
}

TEST_F(TaskTest, StoppingTheNodesActionsEndsATimedWait) {
  waiter(other, log, worker(node, log, [] {}));
  node.stopActions();
  wait(1);
  EXPECT_THAT(*log, ElementsAre("cut"));
}

TEST_F(TaskTest, RemovingItsOwnNodeEndsItAtTheNextWaitEvenIfThatIsOver) {
  waiter(other, log, removesItself(node, log));
  // Due at the same 0.1 s as the removal, yet the waiter is told first.
  other.after(0.1, [&] { log->push_back("same moment"); });
  wait(1);
  EXPECT_THAT(*log, ElementsAre("cut", "same moment"));
}

TEST_F(TaskTest, AnErrorIsReportedAndTheWaiterGoesOn) {
  waiter(other, log, worker(node, log, [] { throw std::runtime_error("broken"); }));
  testing::internal::CaptureStderr();
  wait(1);
  EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("broken"));
  EXPECT_EQ(takeErrorCount(), 1);
  EXPECT_THAT(*log, ElementsAre("cut"));
}

TEST_F(TaskTest, AWaiterThatLostItsNodeStaysEndedAndTheTaskGoesOn) {
  waiter(other, log, worker(node, log, [] {}));
  other.remove();
  wait(1);
  EXPECT_THAT(*log, ElementsAre("worked"));
}

TEST_F(TaskTest, DoesNotStartOnARemovedNode) {
  node.remove();
  // The body does not run at all, so "ran" is missing, and the waiter gets its answer at once.
  waiter(other, log, returnsAtOnce(node, log));
  EXPECT_THAT(*log, ElementsAre("cut"));
}

TEST_F(TaskTest, ItsLocalsEndWithItsNode) {
  holder(node, Subscription([&] { log->push_back("released"); }));
  node.remove();
  EXPECT_THAT(*log, ElementsAre("released"));
}

TEST_F(TaskTest, ACallbackEndsItOnceWhetherCalledTwiceOrDropped) {
  Task called;
  const auto callback = called.done();
  waiter(node, log, called);
  callback();
  callback();
  EXPECT_THAT(*log, ElementsAre("whole"));

  Task dropped;
  // The task can still be completed as long as one copy of its callback exists. Dropping the last
  // copy cuts it.
  auto first = dropped.done(), copy = first;
  waiter(node, log, dropped);
  first = nullptr;
  wait(0.1);
  EXPECT_TRUE(dropped.active());
  copy = nullptr;
  wait(0.1);
  EXPECT_THAT(*log, ElementsAre("whole", "cut"));
}

TEST_F(TaskTest, NobodyIsWokenDuringARemoval) {
  Task over;
  // Removing the node ends the subscription, which calls the callback in the middle of the
  // removal. Waking must wait until that is over, and by then the waiter on the child has gone, so
  // only one answer comes.
  node.hold(Subscription(over.done()));
  waiter(other, log, over);
  waiter(node.add<Node>(), log, over);
  node.remove();
  EXPECT_THAT(*log, IsEmpty());
  wait(0.1);
  EXPECT_THAT(*log, ElementsAre("whole"));
}

TEST_F(TaskTest, AnActionCanBeAwaitedEvenIfItsNodeGoes) {
  // Removing itself is the action's own last step, so it counts as whole. The delay of 5 s is cut
  // by the removal below.
  waiter(other, log, perform(node.add<Node>(), sequence(moveBy(0.2, {10, 0}), removeSelf())));
  waiter(other, log, perform(node, delay(5)));
  wait(1);
  node.remove();
  wait(0.1);
  EXPECT_THAT(*log, ElementsAre("whole", "cut"));
}

TEST_F(TaskTest, WaitsFollowTheSpeedWithoutDriftAndPauseOutsideTheScene) {
  const auto count = std::make_shared<int>(0);
  ticks(node, count);
  stage.setSpeed(2);
  // At double speed 2.04 s pass, enough for 20 ticks of 0.1 s. Each wait has to start from the
  // moment the last one was due, or the remainders of the frames would add up and cost ticks.
  wait(1.02);
  EXPECT_EQ(*count, 20);
  NodePtr<> away = node.detach();
  wait(1);
  EXPECT_EQ(*count, 20);
  stage.scene().adopt(std::move(away));
  wait(0.5);
  EXPECT_EQ(*count, 30);
}
