#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "app/Common/Config/Cells.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/app.h"
#include "platform/animation/Effect.h"
#include "platform/scene/Task.h"
#include "platform/widgets/Image.h"

// Effects and pictures by their id in the image sheet.
//
//   addEffect(button, EffectId::ButtonGlow);                               // stays
//   co_await playEffect(cell, EffectId::Puff, {.at = Vec2{58, 0}});        // once
//   playEffect(room, kKnock, {.clip = "wadi_1"}, [this] { dig(); });
//   addPicture(view.panel("tubiao"), skill->pictureID);
//
// An id without a row or a file shows nothing, and such an effect ends with the next frame. An effect that
// its scene has not loaded is reported, except id 0, which stands for "none".

namespace app {

struct ImageRow;

/// What an effect plays and where it stands in its place.
struct EffectOptions {
  std::string_view clip = {};   ///< the default animation unless named
  std::optional<Vec2> at = {};  ///< the middle of the place unless given; a place without a size: its origin
  int order = 0;
  double scale = 1;
  double speed = 1;
  Loop loop = Loop::AsMade;  ///< of an effect that stays
};

/// An effect that plays and stays until it is removed. For an opening and then a loop, call `playThen` on it.
Effect& addEffect(Node& place, int id, const EffectOptions& options = {});
/// The same for the effect and clip that a sheet's cell names.
Effect& addEffect(Node& place, const EffectRef& effect, EffectOptions options = {});

/// Adds the effect unless an earlier call has, or removes that one. Answers the effect if it has just been
/// added.
Effect* switchEffect(Node& place, int id, bool on, const EffectOptions& options = {});

/// Plays one pass and removes the effect. Whoever awaits it also goes on when it is removed before its end.
Task playEffect(Node& place, int id, const EffectOptions& options = {});
Task playEffect(Node& place, const EffectRef& effect, EffectOptions options = {});
/// Plays one pass, removes the effect and calls. Removing the effect or its place earlier cancels the call.
Effect& playEffect(Node& place, int id, const EffectOptions& options, std::function<void()> done);

/// The file of a picture; empty without a row.
std::string pathOf(const Row<ImageRow>& image);

/// A picture at its own size, in the middle of the place.
Image& addPicture(Node& place, int imageID, int order = 0);
Image& addPicture(Node& place, const Row<ImageRow>& image, int order = 0);
/// Makes the picture the only thing in the place, scaled down if it is larger than that. If it is so already,
/// it stays the same node.
Image& showPicture(Node& place, int imageID);
Image& showPicture(Node& place, const Row<ImageRow>& image);

}  // namespace app
