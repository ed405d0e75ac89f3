#include "tools/gallery/Gallery.h"

#include "platform/animation/Particles.h"
#include "platform/animation/Skeleton.h"
#include "platform/files/Files.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Progress.h"
#include "platform/widgets/RichText.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

using namespace platform;

namespace {

/// A picture in the shape of another one.
Clip& addMasked(Node& parent, std::string_view picture, NodePtr<> stencil, Vec2 size,
                Clip::Keep keep = Clip::Inside) {
  stencil->setPosition(size / 2);
  stencil->setAnchor({0.5, 0.5});
  auto& clip = parent.add<Clip>(std::move(stencil), keep);
  clip.setSize(size);
  clip.add<Image>(picture).setSize(size).center();
  return clip;
}

NodePtr<Panel> disc(double size) {
  return make<Panel>(Vec2{size, size}, ShapeStyle{.fill = {255, 255, 255}, .radius = size / 2});
}

Effect& addEffect(Node& parent, std::string name, Vec2 place, double scale = 1,
                  std::string_view animation = {}) {
  skeletons.load("animations/" + name);
  auto& effect = parent.add<Effect>(name);
  effect.setPosition(place).setScale(scale);
  effect.play(animation, Loop::Forever);
  return effect;
}

constexpr double kHeroScale = 0.42;

struct Clothes {
  std::string_view part, skin;
};

Figure& addHero(Node& parent, std::string sex, std::initializer_list<Clothes> clothes, Vec2 place) {
  const std::string file = "animations/hero/" + sex + "/" + sex;
  auto& hero = parent.add<Figure>(skeletons.figure(file + ".json", file + ".atlas"));
  hero.setSkin(sex + "01");
  for (const auto& [part, skin] : clothes) hero.dress(part, skin);
  hero.setPosition(place).setScale(kHeroScale);
  hero.play("daiji", Loop::Forever);
  return hero;
}

}  // namespace

Gallery::Gallery() {
  files.searchLast("tools/gallery/");
  auto& layout = add<Layout>("galleryUI.json");
  layout.center();
  showHall(layout.panel("hall"));
  showWords(layout.panel("rich"));
  showMasks(layout.panel("masks"));
  showList(layout.list("list"));
  showActions(layout.panel("actions"));
  showLooks(layout.panel("looks"));
}

/// Skeletons, clothes, particles on a bone, light that adds up, and a hole in the dark.
void Gallery::showHall(Node& hall) {
  hall.add<Panel>(Vec2{688, 96}, ShapeStyle{.fill = {66, 58, 62}, .fillBelow = {30, 26, 32}});
  addEffect(hall, "effect/jiangliguang", {344, 250}, 1.6);

  auto& man =
      addHero(hall, "nan", {{"yifu", "nan_yifu1_2"}, {"toushi", "nan_toushi1_2"}, {"wuqi", "changjian_2"}},
              {230, 60});
  man.add<Particles>("particles/wuqi.plist").follow(man, "texiao");
  auto& woman = addHero(
      hall, "nv", {{"yifu", "nv_yifu2_2"}, {"toushi", "nv_toushi2_2"}, {"wuqi", "fazhang_2"}}, {460, 60});
  woman.setScale(Vec2{-kHeroScale, kHeroScale});
  addEffect(hall, "monster/shilaimu", {90, 50}, 0.9);
  addEffect(hall, "monster/bianfu", {610, 240}, 0.9);
  addEffect(hall, "terrain/yinghuo", {344, 40});
  addEffect(hall, "terrain/baoxiang_jin", {616, 44});
  hall.add<Particles>("particles/yujin.plist").setPosition({344, 180});

  auto& hit = hall.add<Digits>("explorecommon/number/heroNumberChange/wuligongji.png", Vec2{44, 77}, "/128");
  hit.setPosition({90, 164});
  hit.run(forever(sequence(scaleTo(0, 0.2), fadeTo(0, 255), scaleTo(0.3, 0.7, Ease::BackOut), delay(0.7),
                           together(moveBy(0.4, {0, 60}), fadeOut(0.4)), moveBy(0, {0, -60}))));
}

void Gallery::showWords(Node& card) {
  TextStyle body = textStyle("body");
  body.size = 30;
  auto& rich = card.add<RichText>(body, card.size().x);
  rich.setAnchor({0, 1}).setPosition({0, card.size().y});
  rich.setMarkup(
      "黑暗中有<div fontcolor=#c0392b>怪物</div>和<div fontcolor=#2f6f9f outline=\"2,#ffffff\">宝箱</div>"
      "<img src=icons/common/baoshi.png scale=0.45 />，"
      "<div fontsize=40 fontcolor=#ffffff outline=\"2,#8a4412\" shadow=\"2,-3,3,#000000\">点亮灯火</div>，"
      "<div fontsize=34 fontcolor=#fff7e0 glow=#ee8420>活着回来</div>！\n"
      "<div fontsize=22>这座迷宫每天都会变化。挖开墙壁，避开陷阱，把找到的宝物带回家族。</div>");
}

/// Pictures in the shape of others, one in a hole, one in a mask in a mask.
void Gallery::showMasks(Node& card) {
  const Vec2 size{104, 84};
  addMasked(card, "monster/kulou.png", disc(84), size).setPosition({20, 108});
  auto gem = make<Image>("icons/common/baoshi.png");
  gem->setScale(1.9);
  addMasked(card, "monster/bianfu.png", std::move(gem), size).setPosition({146, 108});
  auto& dark = card.add<Clip>(disc(56), Clip::Outside);
  dark.stencil().setPosition({52, 42});
  dark.stencil().setAnchor({0.5, 0.5});
  dark.setPosition({20, 14});
  dark.add<Panel>(size, ShapeStyle{.fill = {22, 14, 7, 220}, .radius = 12});

  auto& ring = card.add<Clip>(disc(40), Clip::Outside);
  ring.stencil().setPosition({52, 42});
  ring.stencil().setAnchor({0.5, 0.5});
  ring.setPosition({146, 14});
  addMasked(ring, "monster/shilaimu.png", disc(84), size);
}

void Gallery::showList(Node& list) {
  auto& cells = static_cast<ListView&>(list);
  for (int i = 0; i < 12; ++i) {
    auto& cell = cells.addCell<Panel>(Vec2{92, 92}, ShapeStyle{.fill = {84, 64, 42}, .radius = 12});
    addMasked(cell, "jineng/" + std::to_string(i % 3 + 1) + ".png", disc(76), {76, 76}).setPosition({8, 8});
  }
  cells.setOffset(cells.offset() + 40);
}

/// One way at four paces, each with a tail of where it just was.
void Gallery::showActions(Node& card) {
  constexpr Ease kPaces[] = {Ease::Linear, Ease::SineOut, Ease::ExpoOut, Ease::BackOut};
  constexpr int kTail = 7;
  constexpr double kWay = 180, kSeconds = 0.9, kBehind = 0.05;
  for (int row = 0; row < 4; ++row) {
    for (int i = kTail; i-- > 0;) {
      auto& ball = card.add<Panel>(
          Vec2{24, 24},
          ShapeStyle{.fill = {238, 132, 32}, .line = {138, 68, 18}, .lineWidth = 2, .radius = 12});
      ball.setAnchor({0.5, 0.5}).setPosition({116, 158.0 - 40 * row}).setOpacity(i == 0 ? 255 : 120 - 15 * i);
      const auto there = [&](double way) { return moveBy(kSeconds, {way, 0}, kPaces[row]); };
      ball.run(
          sequence(delay(i * kBehind), forever(sequence(there(kWay), delay(0.4), there(-kWay), delay(0.4)))));
    }
  }
}

/// The same treasure turned, mirrored, tinted, faded and in front of others.
void Gallery::showLooks(Node& card) {
  const auto chest = [&](double x) -> Node& {
    return addEffect(card, "terrain/baoxiang_jin", {x, 30}, 0.85);
  };
  chest(66);
  chest(172).setRotation(-20);
  chest(278).setScale(Vec2{0.85, -0.55}).setPosition({278, 84});
  chest(384).setTint({120, 170, 255});
  chest(490).setOpacity(110);
  chest(590).setOrder(1);
  chest(628).setTint({150, 150, 150});
}
