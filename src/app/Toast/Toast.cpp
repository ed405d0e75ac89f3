/*
 * Shows a one-line tip: a text label is measured, a frame is stretched round it, and both hang on
 * one node in the current scene. A timed action then moves or fades that node and removes it. No
 * tip is remembered, so a new one neither waits for an earlier one nor replaces it.
 */
#include "app/Toast/Toast.h"

#include "app/Common/Language2.h"
#include "app/Media/SoundHelper.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/Text.h"

namespace app {

Toast toast;

namespace {

constexpr int kTipOrder = 11;
constexpr double kTipHeight = 400;  ///< over the screen's lower edge
constexpr double kPatch = 16;       ///< the frame's pictures are squares of this size

/// A picture of the frame: which corner of it touches which point of the text's rectangle, both as
/// fractions, and in which directions it stretches.
struct FramePatch {
  std::string_view picture;
  Vec2 anchor;
  Vec2 place;
  bool wide;
  bool high;
};
constexpr FramePatch kFrame[] = {
    {"fill", {0.5, 0.5}, {0.5, 0.5}, true, true}, {"corner_lb", {1, 1}, {0, 0}, false, false},
    {"corner_lt", {1, 0}, {0, 1}, false, false},  {"corner_rt", {0, 0}, {1, 1}, false, false},
    {"corner_rb", {0, 1}, {1, 0}, false, false},  {"top", {0.5, 0}, {0.5, 1}, true, false},
    {"bot", {0.5, 1}, {0.5, 0}, true, false},     {"left", {1, 0.5}, {0, 0.5}, false, true},
    {"right", {0, 0.5}, {1, 0.5}, false, true},
};

// Only the fill lies behind the text's rectangle, the other pictures touch it from outside. A text
// of 160 by 32 stretches the top edge 10 times in width and the fill 10 by 2.
void addFrame(Node& tip, Vec2 text) {
  for (const FramePatch& patch : kFrame) {
    tip.add<Image>("ui/explorecommon/tip9/p9_" + std::string(patch.picture) + ".png")
        .setAnchor(patch.anchor)
        .setPosition({patch.place.x * text.x, patch.place.y * text.y})
        .setScale({patch.wide ? text.x / kPatch : 1, patch.high ? text.y / kPatch : 1});
  }
}

// Fading lasts 1.5 seconds, any other style 1 second. The removal comes last because it ends the
// node.
Action timeline(TipStyle style) {
  if (style == TipStyle::Fading) return sequence(delay(1.0), fadeOut(0.5), removeSelf());
  return sequence(delay(0.6), moveBy(0.4, {0, 60}), removeSelf());
}

}  // namespace

void Toast::showSimpleTip(TipStyle style, std::string_view text, int fontSize, bool silent) {
  if (!silent) soundhelper.simplePlayEffect(SoundId::Tip);
  auto label = make<Text>(text, TextStyle{.size = fontSize});
  // Read before the label is moved into the tip, since frame, label and centring all need it.
  const Vec2 size = label->size();

  Node& tip = stage.scene().adopt(make<Node>(), kTipOrder);
  addFrame(tip, size);
  tip.setName("toast");
  tip.adopt(std::move(label)).setName("toastText").setPosition(size / 2);
  tip.setPosition({(stage.size().x - (size.x + 6)) / 2, kTipHeight});
  tip.run(timeline(style));
}

void Toast::tip(std::string_view key) {
  say(language2::localize(key));
}

}  // namespace app
