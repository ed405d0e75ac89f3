/*
 * Covers a dialog with an overlay, plays the effects of a workshop result there and ends with the
 * piece's description and a tap. Enhancing and merging go through `forge`, whose skippable work
 * effect hands over to the coroutine `reveal`; awakening and the plain view reach `describe`
 * directly.
 */
#include "app/Dlgs/Workshop/WorkshopResult.h"

#include "app/Dlgs/Controls/SkippableEffects.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kOverlayOrder = 10;
constexpr int kEffectOrder = 11;
constexpr int kBanner = dbEID::ID_281;
constexpr int kAwakening = dbEID::ID_283;
constexpr Vec2 kBannerRise{0, 520};

/// The work, which can be skipped, and the two clips of the banner that follows it.
struct Forging {
  int work;
  std::string_view workClip;
  std::string_view appears;
  std::string_view stays;
};
constexpr Forging kEnhancing{dbEID::ID_280, "dazao1", "qianghua1", "qianghua2"};
constexpr Forging kMerging{dbEID::ID_282, {}, "xishou1", "xishou2"};

void describe(Layout& overlay, const ItemInfo& piece, Callback continued) {
  ItemGridTips::popUp(piece, overlay);
  tapToContinue(overlay, std::move(continued));
}

// The piece and the callback are taken by value because a coroutine keeps such parameters in its
// own frame: they are still needed after the waits, when the caller's are gone. A skipped run
// reaches no `co_await`.
Task reveal(Layout& overlay, Forging forging, bool skipped, ItemInfo piece, Callback continued) {
  if (!skipped) co_await playEffect(overlay, kBanner, {.clip = forging.appears, .order = kEffectOrder});
  Effect& banner = addEffect(overlay, kBanner, {.clip = forging.stays, .order = kEffectOrder});
  if (skipped) {
    // Puts the banner where the move in the other branch would end, without its 0.2 seconds.
    banner.setPosition(banner.position() + kBannerRise);
  } else {
    co_await perform(banner, moveBy(0.2, kBannerRise));
    co_await seconds(0.05);
  }
  describe(overlay, piece, std::move(continued));
}

void forge(Node& dialog, Forging forging, const ItemInfo& piece, Callback continued) {
  Layout& overlay = addOverlay(dialog, kOverlayOrder);
  // The callback may run after `forge` has returned, so it copies the piece and `continued`; only
  // the overlay is held by reference.
  SkippableEffects::play(
      overlay, {{forging.work, std::string(forging.workClip)}},
      [=, &overlay](bool skipped) { reveal(overlay, forging, skipped, piece, continued); });
}

}  // namespace

void presentEnhanced(Node& dialog, const ItemInfo& piece, Callback continued) {
  forge(dialog, kEnhancing, piece, std::move(continued));
}

void presentMerged(Node& dialog, const ItemInfo& piece, Callback continued) {
  forge(dialog, kMerging, piece, std::move(continued));
}

void presentAwakened(Node& dialog, const ItemInfo& piece, Callback continued) {
  Layout& overlay = addOverlay(dialog, kOverlayOrder);
  // Nothing waits for this effect: the description and its tap are set up right after the clips
  // have been started.
  addEffect(overlay, kAwakening, {.order = kEffectOrder}).playThen("zhanshi", "chixu");
  describe(overlay, piece, std::move(continued));
}

void presentPiece(Node& dialog, const ItemInfo& piece) {
  describe(addOverlay(dialog, kOverlayOrder), piece, {});
}

}  // namespace app
