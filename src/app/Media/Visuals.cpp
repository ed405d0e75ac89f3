/*
 * Puts animated effects and pictures into scene nodes by their ids. The addEffect and playEffect
 * overloads all end in placeEffect, which adopts and arranges the effect, and differ in whether it
 * then stays or plays once. The picture functions look up a row and pass it to the overload that
 * takes one; showPicture reuses a picture that is already shown. The place adopts what is added,
 * so a returned reference is good only as long as that node lives.
 */
#include "app/Media/Visuals.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/EffectCache.h"
#include "platform/base/Concat.h"

namespace app {

namespace {

std::string armatureOf(int id) {
  // Only the first armature name counts. Without one the Effect is made with an empty name, so
  // callers still get a node to refer to.
  const auto names = dbEDate.getEffectArmatureNames(id);
  return names.empty() ? std::string() : names.front();
}

Effect& placeEffect(Node& place, int id, const EffectOptions& options) {
  Effect& effect = place.adopt(make<Effect>(armatureOf(id)), options.order);
  effect.setPosition(options.at.value_or(place.size() / 2)).setScale(options.scale);
  effect.setSpeed(options.speed);
  return effect;
}

}  // namespace

Effect& addEffect(Node& place, int id, const EffectOptions& options) {
  Effect& effect = placeEffect(place, id, options);
  effect.play(options.clip, options.loop);
  return effect;
}

Effect& addEffect(Node& place, const EffectRef& effect, EffectOptions options) {
  // The cell's name replaces any clip that the caller has set.
  options.clip = effect.name;
  return addEffect(place, effect.id, options);
}

Effect* switchEffect(Node& place, int id, bool on, const EffectOptions& options) {
  // The node's name is the only mark of an earlier call: id 7 gives "effect7". An effect from
  // addEffect alone gets no such name here, so it is neither found nor removed.
  const std::string name = concat("effect", id);
  for (Node* child : place.children()) {
    if (child->name() != name) continue;
    if (!on) child->remove();
    // Returning right after the removal keeps the loop from going on over a changed list of
    // children.
    return nullptr;
  }
  if (!on) return nullptr;
  Effect& effect = addEffect(place, id, options);
  effect.setName(name);
  return &effect;
}

Task playEffect(Node& place, int id, const EffectOptions& options) {
  Task over;
  playEffect(place, id, options, over.done());
  return over;
}

Task playEffect(Node& place, const EffectRef& effect, EffectOptions options) {
  options.clip = effect.name;
  return playEffect(place, effect.id, options);
}

Effect& playEffect(Node& place, int id, const EffectOptions& options, std::function<void()> done) {
  Effect& effect = placeEffect(place, id, options);
  effect.playOnce(options.clip, std::move(done));
  return effect;
}

std::string pathOf(const Row<ImageRow>& image) {
  return image ? std::string(image->path) : std::string();
}

Image& addPicture(Node& place, int imageID, int order) {
  return addPicture(place, config.find<ImageRow>(imageID), order);
}

Image& addPicture(Node& place, const Row<ImageRow>& image, int order) {
  Image& picture = place.adopt(image ? make<Image>(image->path) : make<Image>(), order);
  picture.center();
  return picture;
}

Image& showPicture(Node& place, int imageID) {
  return showPicture(place, config.find<ImageRow>(imageID));
}

Image& showPicture(Node& place, const Row<ImageRow>& image) {
  // Reuse needs exactly one child, an Image with the same path. Without a row the place is always
  // emptied and filled anew.
  if (const auto shown = place.children(); shown.size() == 1 && image)
    if (auto* picture = dynamic_cast<Image*>(shown.front()); picture && picture->shows(image->path))
      return *picture;
  place.removeChildren();
  Image& picture = addPicture(place, image);
  const Vec2 room = place.size();
  // A picture of 200 x 200 in a place of 100 x 50 gets min(1, 0.5, 0.25) = 0.25. The 1.0 keeps
  // small pictures from growing, and a place without a size is left out, as it would scale the
  // picture to 0.
  if (!picture.empty() && room.x > 0 && room.y > 0)
    picture.setScale(std::min({1.0, room.x / picture.size().x, room.y / picture.size().y}));
  return picture;
}

}  // namespace app
