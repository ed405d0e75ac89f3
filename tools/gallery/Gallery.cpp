/*
 * Builds one scene that shows the platform's drawing abilities side by side: skeletons, particles,
 * rich text, masks, a list, actions and colours. The constructor loads a layout and hands its
 * named panels to the show methods, each of which fills its own panel. The helpers at the top make
 * the recurring pieces and return references, so that callers can adjust a piece after it has its
 * defaults. A kept picture of this scene is compared in a test, so a visible change here needs a
 * new picture.
 */
#include "tools/gallery/Gallery.h"

#include "platform/animation/Effect.h"
#include "platform/animation/Figure.h"
#include "platform/animation/Particles.h"
#include "platform/animation/Skeletons.h"
#include "platform/files/Files.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/RichText.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

using namespace platform;

namespace {

NodePtr<Panel> disc(double size, const ShapeStyle& style = {.fill = {255, 255, 255}}) {
  ShapeStyle round = style;
  // A corner radius of half the size turns the square into a circle, and replaces any radius in
  // the given style. The anchor in the middle lets callers place the disc by its centre.
  round.radius = size / 2;
  auto disc = make<Panel>(Vec2{size, size}, round);
  disc->setAnchor({0.5, 0.5});
  return disc;
}

/// A window of any shape. What is put into it counts from its middle and is seen only there.
Clip& addWindow(Node& parent, Vec2 middle, NodePtr<> shape, Clip::Keep keep = Clip::Inside) {
  auto& window = parent.add<Clip>(std::move(shape), keep);
  window.setPosition(middle);
  return window;
}

Effect& addEffect(Node& parent, std::string name, Vec2 place, double scale = 1,
                  std::string_view animation = {}) {
  // The skeleton is loaded first, because the effect is then made by its name.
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
  // For "nan" this gives animations/hero/nan/nan with .json and .atlas, and the skin nan01. The
  // clothes go on after that basic skin.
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
  // The gallery's folder has to be on the search path before the layout is loaded.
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

/// Skeletons, clothes, particles on a bone, and additive light.
void Gallery::showHall(Node& hall) {
  hall.add<Panel>(Vec2{688, 96}, ShapeStyle{.fill = {66, 58, 62}, .fillBelow = {30, 26, 32}});
  addEffect(hall, "effect/jiangliguang", {344, 250}, 1.6);

  auto& man =
      addHero(hall, "nan", {{"yifu", "nan_yifu1_2"}, {"toushi", "nan_toushi1_2"}, {"wuqi", "changjian_2"}},
              {230, 60});
  man.add<Particles>("particles/wuqi.plist").follow(man, "texiao");
  auto& woman = addHero(
      hall, "nv", {{"yifu", "nv_yifu2_2"}, {"toushi", "nv_toushi2_2"}, {"wuqi", "fazhang_2"}}, {460, 60});
  // The negative x mirrors her. This replaces the scale that addHero has set, so the size has to
  // be given again.
  woman.setScale(Vec2{-kHeroScale, kHeroScale});
  addEffect(hall, "monster/shilaimu", {90, 50}, 0.9);
  addEffect(hall, "monster/bianfu", {610, 240}, 0.9);
  addEffect(hall, "terrain/yinghuo", {344, 12});
  addEffect(hall, "terrain/baoxiang_jin", {616, 44});
  hall.add<Particles>("particles/yujin.plist").setPosition({344, 180});

  auto& hit = hall.add<Digits>("explorecommon/number/heroNumberChange/wuligongji.png", Vec2{44, 77}, "/128");
  hit.setPosition({90, 164});
  // A round lasts 0.3 + 0.7 + 0.4 = 1.4 seconds. The steps without duration put the start state
  // back: small and opaque at the beginning, 60 lower at the end. Without that last move the
  // number would climb by 60 in every round.
  hit.run(forever(sequence(scaleTo(0, 0.2), fadeTo(0, 255), scaleTo(0.3, 0.7, Ease::BackOut), delay(0.7),
                           together(moveBy(0.4, {0, 60}), fadeOut(0.4)), moveBy(0, {0, -60}))));
}

void Gallery::showWords(Node& card) {
  TextStyle body = textStyle("body");
  body.size = 30;
  auto& rich = card.add<RichText>(body, card.size().x);
  // Anchored at its top left corner, the text starts at the card's upper edge and grows downwards,
  // however many lines it takes.
  rich.setAnchor({0, 1}).setPosition({0, card.size().y});
  rich.setMarkup(
      "黑暗中有<div fontcolor=#c0392b>怪物</div>和<div fontcolor=#2f6f9f outline=\"2,#ffffff\">宝箱</div>"
      "<img src=icons/common/baoshi.png scale=0.45 />，"
      "<div fontsize=40 fontcolor=#ffffff outline=\"2,#8a4412\" shadow=\"2,-3,3,#000000\">点亮灯火</div>，"
      "<div fontsize=34 fontcolor=#fff7e0 glow=#ee8420>活着回来</div>！\n"
      "<div fontsize=22>这座迷宫每天都会变化。挖开墙壁，避开陷阱，把找到的宝物带回家族。"
      "一代又一代，火光不灭。</div>");
}

/// Masks of two shapes, an inverted mask, and a mask in a mask.
void Gallery::showMasks(Node& card) {
  constexpr Vec2 kPortrait{76, 152}, kGem{196, 152}, kHole{76, 56}, kMoon{196, 56};
  auto& portrait = addWindow(card, kPortrait, disc(88));
  portrait.adopt(disc(88, {.fill = {120, 176, 196}, .fillBelow = {52, 84, 104}}));
  // The figure's origin lies 122 below the middle of a window with a radius of 44, so just its
  // upper part shows. The scale replaces the usual one.
  addHero(portrait, "nv", {{"yifu", "nv_yifu2_2"}, {"toushi", "nv_toushi2_2"}}, {0, -122}).setScale(0.29);
  // The ring belongs to the card and not to the window, which would cut it off: it is 92 wide, the
  // window 88.
  card.adopt(disc(92, {.line = {222, 168, 62}, .lineWidth = 4})).setPosition(kPortrait);

  auto& cave = addWindow(card, kGem, make<Image>("icons/item/baoshi.png"));
  cave.adopt(disc(120, {.fill = {96, 78, 150}, .fillBelow = {28, 22, 52}}));
  addEffect(cave, "monster/bianfu", {0, -19}, 0.38);

  // Unlike a disc, this panel is placed by its corner, so half its size of 112 by 80 is subtracted
  // to centre it.
  card.add<Panel>(Vec2{112, 80}, ShapeStyle{.fill = {206, 170, 118}, .radius = 12})
      .setPosition(kHole - Vec2{56, 40});
  for (const double x : {-34.0, 0.0, 34.0})
    card.add<Image>("terrain/icon_jinbi.png").setPosition(kHole + Vec2{x, 0}).setScale(0.8);
  // The dark cover is drawn everywhere except in this disc. It lies over the three coins, and the
  // hole with a radius of 25 uncovers the middle one; an opacity of 225 lets the others shimmer
  // through.
  auto& dark = addWindow(card, kHole, disc(50), Clip::Outside);
  dark.add<Panel>(Vec2{112, 80}, ShapeStyle{.fill = {22, 14, 7, 225}, .radius = 12}).setPosition({-56, -40});

  auto& sky = addWindow(card, kMoon, disc(84));
  sky.adopt(disc(84, {.fill = {26, 36, 66}, .fillBelow = {88, 84, 132}}));
  // The moon's centre is at {-4, 2} + {10, -4} = {6, -2} in the sky. The disc of 46 takes away its
  // upper left part, and a crescent remains.
  addWindow(sky, {-4, 2}, disc(46), Clip::Outside)
      .adopt(disc(56, {.fill = {255, 236, 170}, .fillBelow = {240, 184, 92}}))
      .setPosition({10, -4});
}

void Gallery::showList(ListView& list) {
  for (int i = 0; i < 12; ++i) {
    auto& cell = list.addCell<Panel>(Vec2{92, 92}, ShapeStyle{.fill = {84, 64, 42}, .radius = 12});
    // The pictures 1, 2 and 3 take turns. At 100 by 100 they are larger than the disc of 76, so
    // the mask trims them to a circle.
    addWindow(cell, {46, 46}, disc(76))
        .add<Image>("jineng/" + std::to_string(i % 3 + 1) + ".png")
        .setSize({100, 100});
  }
  // Scrolling by less than a cell's 92 shows the list between two resting places.
  list.setOffset(list.offset() + 40);
}

/// The same move with four easings, each with a trail.
void Gallery::showActions(Node& card) {
  constexpr Ease kEasings[] = {Ease::Linear, Ease::SineOut, Ease::ExpoOut, Ease::BackOut};
  constexpr int kTail = 7;
  constexpr double kWay = 180, kSeconds = 0.9, kBehind = 0.05;
  for (int row = 0; row < 4; ++row) {
    // Counting down from 6 adds the leading ball, number 0, last, so it is drawn over its trail.
    for (int i = kTail; i-- > 0;) {
      auto& ball = card.add<Panel>(
          Vec2{24, 24},
          ShapeStyle{.fill = {238, 132, 32}, .line = {138, 68, 18}, .lineWidth = 2, .radius = 12});
      // The rows lie at 158, 118, 78 and 38. The leader is opaque, and the trail fades from 105
      // for ball 1 to 30 for ball 6.
      ball.setAnchor({0.5, 0.5}).setPosition({116, 158.0 - 40 * row}).setOpacity(i == 0 ? 255 : 120 - 15 * i);
      const auto there = [&](double way) { return moveBy(kSeconds, {way, 0}, kEasings[row]); };
      // The first delay stands outside the endless loop, so every ball keeps its lag. Ball 6 is 6
      // * 0.05 = 0.3 seconds behind, less than the pause of 0.4, so the trail catches up at both
      // ends before the way back begins.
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
  // Flipped by the negative y, the chest extends downwards from its position, so it is set at 102
  // and not at 30.
  chest(278).setScale(Vec2{0.85, -0.85}).setPosition({278, 102});
  chest(384).setTint({120, 170, 255});
  chest(490).setOpacity(110);
  // The chest at 628 is added later and would cover this one; the higher order keeps this one in
  // front.
  chest(590).setOrder(1);
  chest(628).setTint({150, 150, 150});
}
