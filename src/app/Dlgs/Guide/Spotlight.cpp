/*
 * Draws a dark layer with a hole over the target, a finger, a caption plate and a touch catcher.
 * The constructor builds the parts; follow() then asks the target for its box each frame, and
 * cover() lays the parts out again only when that box has changed.
 */
#include "app/Dlgs/Guide/Spotlight.h"

#include <algorithm>

#include "app/Media/Visuals.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app::tutorial {

namespace {

constexpr double kHoleBorder = 28;  ///< of the picture: keeps its corners round
constexpr Vec2 kHoleMargin{4, 4};
constexpr double kFingerReach = 60;  ///< from its centre
constexpr double kCaptionGap = 20;

}  // namespace

Spotlight::Spotlight(const Stage& stage, std::string_view caption, const Target& target,
                     std::function<void()> tapped)
    : stage_(stage), target_(target) {
  auto hole = make<Image>(concat("GUI/", stage.hole, ".png"));
  hole_ = &hole->setBorder(kHoleBorder);
  dark_ = &add<Clip>(std::move(hole), Clip::Outside).add<Layout>("ui/yindaoheidi.json");
  dark_->text("shuoming").set(caption);
  captionHome_ = dark_->widget("pai").setVisible(!caption.empty()).position().y + stage.captionShift;

  catcher_ = &add<Layout>("ui/kongjian.json").setName("zhiyinXiangying");
  // The catcher is shut first, so a second tap cannot report again. Following ends too, so from
  // here on the spotlight stays until its owner removes it, even if the action takes the target
  // away.
  catcher_->onClick([this, tapped = std::move(tapped)] {
    catcher_->setTouchable(false);
    following_.stop();
    tapped();
  });
  finger_ = &addEffect(*this, EffectId::Finger, {.loop = Loop::Forever});
  following_ = everyFrame([this](double) { follow(); });
}

void Spotlight::addCommand() {
  if (target_.mask) target_.mask->setVisible(true);
  follow();
}

void Spotlight::onCleanup() {
  if (target_.mask) target_.mask->setVisible(false);
}

void Spotlight::follow() {
  const std::optional<Rect> box = target_.where();
  if (!box) return remove();
  // Puts the layer's origin on that of the screen, so that screen boxes serve as local positions.
  setPosition(parent()->fromScreen({}));
  if (box != covered_) cover(*box);
}

void Spotlight::cover(Rect box) {
  covered_ = box;
  hole_->setSize(box.size + kHoleMargin * 2).setPosition(box.center());
  catcher_->setSize(box.size).setAnchor({}).setPosition(box.origin);

  // Where the screen ends above the target, the finger points up at it from below.
  const double wanted = (stage_.fingerFromCenter ? box.center().y : box.origin.y) + stage_.finger;
  // On a screen 640 high, a target at y 500 with finger 180 wants 680, which is above the limit of
  // 580. The finger then goes to 440 and is flipped.
  const bool fits = wanted <= size().y - kFingerReach;
  const double y = std::max(fits ? wanted : box.origin.y - kFingerReach, kFingerReach);
  finger_->setPosition({box.center().x, y}).setScale({1, stage_.finger < 0 || !fits ? -1.0 : 1.0});
  placeCaption(std::min(box.origin.y, y - kFingerReach),
               std::max(box.origin.y + box.size.y, y + kFingerReach));
}

/// The caption keeps the place that its layout gives it unless the target or the finger is there.
void Spotlight::placeCaption(double bottom, double top) {
  Node& plate = dark_->widget("pai");
  const double reach = plate.size().y / 2 + kCaptionGap;
  double y = captionHome_;
  // On a clash the plate moves to the roomier side: with height 640, bottom 100 and top 300, there
  // is 100 below and 340 above, so it goes above.
  if (y + reach > bottom && y - reach < top) y = bottom > size().y - top ? bottom - reach : top + reach;
  plate.setPosition({plate.position().x, y});
}

}  // namespace app::tutorial
