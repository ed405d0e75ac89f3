/*
 * Checks what happens when nodes are removed, moved or replaced while their own callbacks or hooks
 * are running. A removed node is lost to its handles at once, yet its memory must last until the
 * running callback returns. The large test crosses each cause of a callback with each way out, and
 * the smaller ones cover scenes, hooks, subscriptions and moves. Callbacks write into strings and
 * counters of the test, which must outlive the nodes that refer to them.
 */
#include <string>

#include "platform/animation/Effect.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/scene/Touch.h"
#include "tests/support/ScreenTest.h"

using namespace platform;

namespace {

/// A dialog with a button on it, which tells what reaches it.
class Dialog : public Node {
 public:
  explicit Dialog(std::string& story) : story_(story) {
    setSize({720, 1600}).setName("dialog");
    button = add<Node>();
    button->setSize({100, 100}).setPosition({300, 800}).setName("button");
  }
  ~Dialog() override { story_ += " freed"; }

  /// Reads its own members: the address sanitizer tells if they are gone.
  void speak(std::string_view word) { story_ += " " + std::string(word); }

  Handle<Node> button;

 protected:
  void onEnter() override { speak("enter"); }
  void onExit() override { speak("exit"); }

 private:
  std::string& story_;
};

// One way to make the button go, from the narrowest removal to the exchange of the whole scene.
struct WayOut {
  const char* name;
  std::function<void(Dialog&)> leave;
};

const WayOut kWaysOut[] = {
    {"the node itself", [](Dialog& dialog) { dialog.button->remove(); }},
    {"its parent", [](Dialog& dialog) { dialog.remove(); }},
    {"the parent's children", [](Dialog& dialog) { dialog.removeChildren(); }},
    {"the whole scene", [](Dialog&) { stage.replaceScene<Scene>(); }},
};

// Sets up the button so that one kind of event calls `leave`.
struct Cause {
  const char* name;
  std::function<void(Node& button, std::function<void()> leave)> arm;
};

// The action calls `leave` twice in a row: its second step would show up as a second call if the
// action went on after its node had gone.
const Cause kCauses[] = {
    {"click", [](Node& button, auto leave) { button.onClick(leave); }},
    {"tap", [](Node& button, auto leave) { button.onTap(leave); }},
    {"touch down", [](Node& button, auto leave) { button.onTouch({.began = [=](auto&) { leave(); }}); }},
    {"touch up", [](Node& button, auto leave) { button.onTouch({.ended = [=](auto&) { leave(); }}); }},
    {"action", [](Node& button, auto leave) { button.run(sequence(delay(0.01), call(leave), call(leave))); }},
    {"timer", [](Node& button, auto leave) { button.every(0.01, leave); }},
    {"every frame", [](Node& button, auto leave) { button.everyFrame([=](double) { leave(); }); }},
    {"animation",
     [](Node& button, auto leave) {
       // There is no such animation, but its pass must still come. The fault is reported once for
       // all four ways out.
       auto& effect = button.add<Effect>("nobody");
       effect.play();
       effect.onPass(leave);
     }},
    {"key", [](Node& button, auto leave) { stage.onBackKey(button, [=] { return leave(), true; }); }},
};

}  // namespace

class LifetimeTest : public ScreenTest {};

TEST_F(LifetimeTest, ANodeMayGoFromInsideAnyOfItsOwnCallbacks) {
  for (const Cause& cause : kCauses) {
    for (const WayOut& way : kWaysOut) {
      SCOPED_TRACE(std::string(way.name) + " goes in a " + cause.name);
      std::string story;
      Dialog& dialog = stage.scene().add<Dialog>(story);
      Node& button = *dialog.button;
      const Handle<Node> handle = button;
      int later = 0, calls = 0;
      // Due after the button has gone in every case, so it must stay at zero.
      button.after(0.05, [&] { ++later; });
      cause.arm(button, [&] {
        ++calls;
        way.leave(dialog);
        // The handle is empty as soon as the node is removed, while the plain references still
        // work until the callback ends. The lines below read both objects to prove it.
        EXPECT_FALSE(handle);
        EXPECT_EQ(button.name(), "button") << "still valid";
        dialog.speak("on");
      });
      // Every cause gets the same touch, key and time; those that do not concern it have no
      // effect.
      driver.window().touchDown({350, 850});
      driver.window().touchUp({350, 850});
      driver.key("Back");
      wait(0.2);
      EXPECT_EQ(calls, 1);
      EXPECT_EQ(later, 0);
      // Where only the button went, the dialog is still in the scene, so it is freed here before
      // its story is read.
      driver.reset();
      EXPECT_NE(story.find("exit"), std::string::npos);
      EXPECT_TRUE(story.ends_with("freed")) << story;
    }
  }
  EXPECT_EQ(takeFaults().size(), 1u) << "what is missing is reported";
}

TEST_F(LifetimeTest, TheOldSceneLeavesBeforeTheNewOneEnters) {
  struct Screen : Scene {
    Screen(std::string& story, std::string name) : story(story), name(std::move(name)) {}
    void onEnter() override { story += name + " enters, "; }
    // Tells whether the stage still names this scene as the current one while it leaves.
    void onExit() override { story += name + (&stage.scene() == this ? " still runs, " : " leaves, "); }
    std::string& story;
    std::string name;
  };
  std::string story;
  auto& old = stage.replaceScene<Screen>(story, "old");
  stage.replaceScene<Screen>(story, "new");
  // The reference still holds within this frame, but a child of the old scene must not bring it
  // back to life.
  old.add<Node>();
  EXPECT_FALSE(old.isRunning());
  EXPECT_EQ(story, "old enters, old leaves, new enters, ");
  // The new scene writes to the local story when it leaves, so it has to go before the test
  // returns.
  driver.reset();
}

TEST_F(LifetimeTest, HooksMayChangeTheTreeThatTheyComeFrom) {
  struct Restless : Node {
    explicit Restless(int depth) : depth(depth) {}
    void onEnter() override {
      // Grows the list of children that is being entered. Depth 4 adds a sibling of depth 3, and
      // so on down to 0, which makes five children of the holder; the nested ones add to their own
      // parents.
      if (depth > 0) parent()->add<Restless>(depth - 1), add<Restless>(depth - 1);
    }
    void onExit() override { parent()->removeChildren(); }
    int depth;
  };
  Node& holder = stage.scene().add<Node>();
  holder.add<Restless>(4);
  EXPECT_EQ(holder.children().size(), 5u);
  holder.remove();
  wait(0.1);
}

TEST_F(LifetimeTest, ACallThatForgetsToAskItsHandleEndsAloneAndIsReported) {
  const Handle<Node> gone = stage.scene().add<Node>();
  gone->remove();
  bool next = false;
  // Using the empty handle raises an error that ends this call only; the second one, due at the
  // same time, must still come.
  stage.scene().after(0.1, [&] { gone->setVisible(false); });
  stage.scene().after(0.1, [&] { next = true; });
  wait(0.1);
  EXPECT_TRUE(next);
  EXPECT_EQ(takeErrorCount(), 1);
}

TEST_F(LifetimeTest, ACellFliesFromItsListIntoASlotElsewhere) {
  Node& list = stage.scene().add<Node>();
  list.setSize({400, 400}).setAnchor({0.5, 0.5}).setPosition({300, 500}).setScale(0.5);
  Node& slot = stage.scene().add<Node>();
  slot.setSize({100, 100}).setPosition({600, 1000});
  Node& cell = list.add<Node>();
  // The middle of the list is (200, 200) inside it and (300, 500) on the screen.
  cell.setSize({80, 80}).center();

  // The new parent has scale 1, so the cell must take over the list's scale of 0.5: 80 becomes 40.
  cell.moveInto(slot);
  EXPECT_EQ(slot.toScreen(cell.position()), (Vec2{300, 500})) << "it starts where it was";
  EXPECT_EQ(cell.screenBox().size, (Vec2{40, 40})) << "and as large as it was";
  cell.run(moveTo(0.2, slot.placeOf(slot)));
  wait(0.2);
  EXPECT_EQ(cell.screenBox().center(), (Vec2{650, 1050}));
  // Back through the list's scale: (650 - 300) / 0.5 + 200 = 900 and (1050 - 500) / 0.5 + 200 =
  // 1300.
  EXPECT_EQ(list.placeOf(cell), (Vec2{900, 1300}));
}

TEST_F(LifetimeTest, ChildrenMayBeRemovedWhileWalkingThroughThem) {
  Node& board = stage.scene().add<Node>();
  for (int i = 0; i < 6; ++i) board.add<Node>().setTag(i);
  for (Node* mark : board.children()) {
    // Leaves the tags 0 and 3, though the list shrinks during the walk.
    if (mark->tag() % 3 != 0) mark->remove();
  }
  EXPECT_EQ(board.children().size(), 2u);
}

TEST_F(LifetimeTest, WhatAnExitHookAddsDoesNotRun) {
  struct Parting : Node {
    void onExit() override {
      parent()->add<Node>().after(0, [this] { setTag(1); });
    }
  };
  Node& holder = stage.scene().add<Node>();
  auto& parting = holder.add<Parting>();
  // Detaching runs the exit hook, which adds a second child to a holder that is already leaving.
  // That child must not start, and `out` keeps the holder alive for the checks.
  const NodePtr<> out = holder.detach();
  ASSERT_EQ(holder.children().size(), 2u);
  EXPECT_FALSE(holder.children()[1]->isRunning());
  wait(0.1);
  EXPECT_EQ(parting.tag(), -1);
}

TEST_F(LifetimeTest, WhatANodeHoldsEndsWhenItIsRemoved) {
  int ended = 0;
  Node& node = stage.scene().add<Node>();
  node.hold(Subscription([&] { ++ended; }));
  Node& elsewhere = stage.scene().add<Node>();
  node.moveInto(elsewhere);
  // Moving and detaching are no removal, so what the node holds must survive both.
  stage.scene().adopt(node.detach());
  EXPECT_EQ(ended, 0);
  const auto late = node.whileAlive([&] { ended += 10; });
  stage.replaceScene<Scene>();
  EXPECT_EQ(ended, 1);
  auto call = late;
  // The wrapped callback does nothing once its node is gone; otherwise `ended` would be 11.
  call();
  EXPECT_EQ(ended, 1);
}

TEST_F(LifetimeTest, ANodeThatRemovesItselfOnItsWayOutIsNotMoved) {
  struct Shy : Node {
    // The move takes the node out of the scene, and this hook removes it halfway, so it must not
    // arrive at the new parent.
    void onExit() override { remove(); }
  };
  const auto outside = make<Node>();
  stage.scene().add<Shy>().moveInto(*outside);
  EXPECT_TRUE(outside->children().empty());
}
