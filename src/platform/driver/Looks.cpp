/*
 * Describes a node as one line of words, so that two screens can be compared as text. `lookOf`
 * starts with the shown text and appends a part for each kind of widget that the node turns out to
 * be; the helpers before it supply colours, picture names and clothes. Nothing is kept between
 * calls.
 */
#include "platform/driver/Looks.h"

#include <cmath>
#include <cstdio>
#include <filesystem>

#include "platform/animation/Skeletal.h"
#include "platform/animation/SkeletonPose.h"
#include "platform/base/Concat.h"
#include "platform/render/GpuTexture.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Ring.h"

namespace platform {

namespace {

// What widgets show to nobody but their own kind.
struct OpenImage : Image {
  using Image::texture;
};
struct OpenSkeletal : Skeletal {
  using Skeletal::pose_;
};

// The buffer just holds the sign, six digits and the closing zero: 255, 128, 0 gives "#ff8000".
std::string nameOf(Color color) {
  char name[8];
  std::snprintf(name, sizeof name, "#%02x%02x%02x", color.r, color.g, color.b);
  return name;
}

std::string pictureOf(const Image& image) {
  // Naming the member through OpenImage only opens the access. The pointer still belongs to the
  // base class, so it works on an image that is no OpenImage.
  const Texture* texture = (image.*&OpenImage::texture)().get();
  const auto* picture = dynamic_cast<const GpuTexture*>(texture);
  return picture ? std::filesystem::path(picture->path()).filename().string() : "";
}

std::string clothesOf(const Skeletal& skeletal) {
  const SkeletonPose& pose = *(skeletal.*&OpenSkeletal::pose_);
  return pose.data() ? pose.data()->name + pose.clothes() : "";
}

}  // namespace

std::string lookOf(const Node& node) {
  std::string look = node.shownText();
  // An empty part adds not even a space, so callers pass "" for nothing to tell.
  const auto add = [&](std::string_view more) {
    if (!more.empty()) look += concat(look.empty() ? "" : " ", more);
  };
  // Here `look` holds only the shown text, so a text that shows nothing gets no colour.
  if (const auto* text = dynamic_cast<const Text*>(&node); text && !look.empty())
    add(nameOf(text->style().color));
  if (const auto* image = dynamic_cast<const Image*>(&node)) add(pictureOf(*image));
  if (const auto* bar = dynamic_cast<const Bar*>(&node)) add(concat(std::lround(bar->percent()), "%"));
  if (const auto* ring = dynamic_cast<const Ring*>(&node)) add(concat(std::lround(ring->percent()), "%"));
  if (const auto* skeletal = dynamic_cast<const Skeletal*>(&node)) add(clothesOf(*skeletal));
  if (const auto* button = dynamic_cast<const Button*>(&node)) {
    add(button->look() == Button::Look::Grey          ? "grey"
        : button->look() == Button::Look::Highlighted ? "highlighted"
                                                      : "");
    add(button->enabled() ? "" : "disabled");
  }
  if (node.tint() != Color{}) add(concat("tinted ", nameOf(node.tint())));
  return look;
}

}  // namespace platform
