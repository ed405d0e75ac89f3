/*
 * Checks how a hero is drawn with equipment and how the arena model attacks and is hurt. Looks are
 * compared by a hash of the rendered pixels, so two different descriptions can be shown to give
 * the same picture. Glows and effects are counted as children of the node, which also reveals
 * those left behind. The attack test runs through all skills with six weapons.
 */
#include "app/Dlgs/Portraits/HeroFigure.h"

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Portraits/VahallaModel.h"
#include "app/Network/messages/Hall.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

constexpr int kWhiteSword = 21112, kBlueSword = 21132, kBow = 21116, kHat = 21211, kBackground = 31;

class HeroFigureTest : public GameTest {
 protected:
  HeroFigureTest() : GameTest({.account = ""}) {}

  // The scene is emptied first, so a figure returned earlier must not be used after another call.
  HeroFigure& show(const HeroLooks& looks, HeroFigure::Glow glow = HeroFigure::Glow::Off) {
    stage.scene().removeChildren();
    HeroFigure& figure = stage.scene().add<HeroFigure>(looks, 0.3, glow);
    figure.center();
    return figure;
  }
  // Hashes the raw bytes of the capture. The values are fit for comparison within one run, not for
  // storing as expected results.
  size_t picture() {
    const auto pixels = driver.capture().rgba;
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(pixels.data()), pixels.size()});
  }
  size_t pictureOf(const HeroLooks& looks) {
    show(looks);
    return picture();
  }
};

TEST_F(HeroFigureTest, DressingAgainTakesOffWhatIsNoLongerWorn) {
  const size_t bare = pictureOf({});
  HeroFigure& figure = show({.equips = {kBow, kHat}});
  EXPECT_NE(picture(), bare);
  figure.ChangeEquips({});
  EXPECT_EQ(picture(), bare);
}

// The default weapon replaces the bow, and the background and the unknown ids add nothing, so the
// picture is that of the white sword alone.
TEST_F(HeroFigureTest, TheDefaultWeaponComesLastAndUnknownIdsAreSkipped) {
  EXPECT_EQ(
      pictureOf({.avatars = {kBackground, 987654}, .equips = {kBow, 987654}, .defaultWeapon = kWhiteSword}),
      pictureOf({.equips = {kWhiteSword}}));

  HallHero hero{.heroID = 1};
  EXPECT_EQ(looksOf(hero).defaultWeapon, config.find<HeroRow>(1)->morenwuqi);
  hero.equips = {std::make_shared<WornEquip>(WornEquip{.equipID = kBow})};
  // A hero who wears a weapon gets no default one, since it would cover the weapon worn.
  EXPECT_EQ(looksOf(hero).defaultWeapon, 0);
}

TEST_F(HeroFigureTest, OnlyAWeaponAboveWhiteGlowsAndOnlyOnce) {
  // The same sword is given as worn and as default weapon, yet it may add just one glow. Changing
  // to a white sword must remove it.
  HeroFigure& figure = show({.equips = {kBlueSword}, .defaultWeapon = kBlueSword}, HeroFigure::Glow::On);
  EXPECT_EQ(figure.children().size(), 1u);
  figure.ChangeEquips({.equips = {kWhiteSword}});
  EXPECT_EQ(figure.children().size(), 0u);
  EXPECT_EQ(show({.equips = {kBlueSword}}).children().size(), 0u);
}

TEST_F(HeroFigureTest, EveryArenaAttackWithEveryWeaponEndsOnce) {
  for (int weapon = 21111; weapon <= 21116; ++weapon) {
    // Alternates between the two heroes: weapon 21111 gives hero 2, and 21112 gives hero 1.
    const HallHero hero{.heroID = 1 + weapon % 2,
                        .equips = {std::make_shared<WornEquip>(WornEquip{.equipID = weapon})}};
    auto& model = stage.scene().add<VahallaModel>(hero);
    // Starts at 0, an id without a skill, where the callback has to run at once instead of being
    // lost.
    for (int id = 0; id <= getSkillZuDuiCount(config); ++id) {
      int calls = 0;
      model.heroBattle(config.find<SkillZuDuiRow>(id), [&] { ++calls; });
      EXPECT_EQ(calls, id == 0 ? 1 : 0) << "without a skill it ends at once";
      // Long enough for an attack to end. The callback holds a reference to calls, so it must have
      // run before this round is over.
      wait(3);
      EXPECT_EQ(calls, 1) << "weapon " << weapon << ", skill " << id;
    }
    EXPECT_EQ(model.children().size(), 1u) << "effects stay behind";
    model.remove();
  }
}

TEST_F(HeroFigureTest, OnlyOpponentsTauntAndAboutEveryOtherTime) {
  const auto tauntsOf = [&](VahallaModel::Side side) {
    auto& model = stage.scene().add<VahallaModel>(HallHero{.heroID = 1}, side);
    model.center();
    int taunts = 0;
    for (int hit = 0; hit < 60; ++hit) {
      model.heroHurt(config.find<SkillZuDuiRow>(1));
      taunts += sees("taunt");
      // Lets a taunt disappear before the next hit, or it would be counted twice.
      wait(2.2);
    }
    return taunts;
  };
  EXPECT_EQ(tauntsOf(VahallaModel::Side::Own), 0);
  // With an even chance 60 hits give about 30 taunts with a standard deviation near 3.9. The
  // margin of 18 accepts 12 to 48, so chance hardly ever fails the test.
  EXPECT_NEAR(tauntsOf(VahallaModel::Side::Opponent), 30, 18);
}

}  // namespace
