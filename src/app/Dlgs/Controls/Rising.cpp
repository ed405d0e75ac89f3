/*
 * Plays two kinds of rising label, each as one sequence on a node that the parent adopts. popUp
 * takes any node, such as one from makeGainLabel, while driftUp makes its own text.
 */
#include "app/Dlgs/Controls/Rising.h"

#include "platform/widgets/Layout.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kPopOrder = 300;
constexpr int kDriftOrder = 19;
constexpr double kSmall = 0.1;
constexpr double kLarge = 1.8;
constexpr double kBurstSeconds = 0.1;
constexpr double kFadeSeconds = 0.2;
constexpr double kLastStretch = 30;

}  // namespace

Task popUp(Node& parent, NodePtr<> label, Vec2 at, const Pop& pop) {
  Task gone;
  Node& node = parent.adopt(std::move(label), kPopOrder);
  node.setAnchor({0.5, 0.5}).setPosition(at).setScale(kSmall);
  // kNumberPop takes 0.1 + 0.1 + 0.1 + 0.3 + 0.2 = 0.8 seconds and rises 64 + 30 = 94 units. A
  // lastStretch longer than the fade, as in kGainPop, ends unseen.
  node.run(sequence(delay(pop.wait), scaleTo(kBurstSeconds, kLarge), delay(pop.holdLarge),
                    scaleTo(kBurstSeconds, 1), delay(pop.hold), moveBy(pop.seconds, {0, pop.height}),
                    together(moveBy(pop.lastStretch, {0, kLastStretch}), fadeOut(kFadeSeconds)), removeSelf(),
                    call(gone.done())));
  return gone;
}

NodePtr<> makeGainLabel(std::string_view text) {
  auto label = make<Layout>("ui/shangjipiaozi.json");
  label->text("shuzhi").set(text);
  return label;
}

Task driftUp(Node& parent, std::string_view text, Vec2 at, Color color, const Drift& drift) {
  Task gone;
  Text& label = parent.adopt(make<Text>(text, textStyle("light")), kDriftOrder);
  label.setColor(color).setPosition(at);
  // By default the text stands for 1 second, then fades in the first 0.2 of its 0.5 second rise.
  // Removal comes before the task ends, so whoever waits must not touch the label.
  label.run(sequence(delay(drift.hold),
                     together(moveBy(drift.seconds, {0, drift.height}), fadeOut(drift.fade)), removeSelf(),
                     call(gone.done())));
  return gone;
}

}  // namespace app
