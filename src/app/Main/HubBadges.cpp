/*
 * Lights the hub's badges from one table that pairs each badge's widget with a condition.
 * followBadges() goes through the rows of one area and attaches to each widget a follower that
 * asks the condition and updates the badge. The conditions are plain function pointers, several of
 * them put together by templates from a claim and the opening level of its feature.
 */
#include "app/Main/HubBadges.h"

#include "app/Base/Follow.h"
#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"

namespace app {

namespace {

constexpr int kTasksHelpPage = 15;
constexpr double kTasksHelpDelay = 0.6;
/// The territory tab draws attention only to the first stars of a profession.
constexpr int kMostStarsOnTab = 5;

// Makes a claim count only while its feature is open; for a closed feature holds() is not even
// called. As both are template arguments, each combination is a function of its own that fits the
// table's pointer.
template <int feature, bool (*holds)()>
bool ifOpen() {
  return Is2OpenLevel(feature) && holds();
}

// True as soon as one term is. They are asked from left to right, and those after the first true
// one are not called.
template <bool (*... terms)()>
bool anyOf() {
  return (terms() || ...);
}

// The star limit depends on the place: the tab passes 5, the territory's own badge
// claims::kMostStars.
template <int stars>
bool professionBelow() {
  return Is2OpenLevel(FeatureId::Professions) && claims::anyProfessionBelow(stars);
}

bool hasStamina() {
  return playerdata.roleInfo.basicInfo.curTiliNum > 0;
}

bool newHero() {
  return userdefault.getNewHeroFlag() == 1;
}

bool signIn() {
  // The claim yields an optional day, of which the badge needs only whether there is one.
  return claims::signInDay().has_value();
}

// Named here because each is used twice: familyHall for its tab and in the territory, the other
// four for their tab and on the challenge page.
constexpr auto familyHall = ifOpen<FeatureId::FamilyHall, claims::anyInFamilyHall>;
constexpr auto dailyRealm = ifOpen<FeatureId::DailyRealm, claims::dailyRealmTaskOpen>;
constexpr auto temple = ifOpen<FeatureId::TrialTemple, claims::templeTry>;
constexpr auto tower = ifOpen<FeatureId::Tower, claims::untriedTower>;
constexpr auto arena = ifOpen<FeatureId::Arena, claims::arenaTries>;

using enum HubArea;

// clang-format off
constexpr struct {
  // Names repeat between areas, so the area belongs to the key: tishi1 occurs in the tab bar, the
  // territory and the challenge page.
  HubWidget holder;
  bool (*lit)();
} kBadges[] = {
    // holder                          lit while
    {{TopBar, "tishi2"},               claims::anyFamilyRoadLevel},
    {{TopBar, "tishi1_0_0"},           claims::anyOnTaskScreen},
    {{TopBar, "tishi34"},              claims::anyMail},
    {{TopBar, "tishi1_0_0_0_0_1_0"},   claims::anyAchievement},
    {{TopBar, "tishi1_0_01"},          claims::anyGiftOrCard},
    {{TopBar, "tishi341"},             claims::firstGift},
    {{TopBar, "tishi341_0"},           claims::firstGift},
    {{TopBar, "tishi1_0_0_11"},        signIn},

    {{TabBar, "tishi1_2"},             anyOf<professionBelow<kMostStarsOnTab>, familyHall, claims::draw>},
    {{TabBar, "tishi1_0"},             newHero},
    {{TabBar, "tishi1_2_0"},           hasStamina},
    {{TabBar, "tishi1"},               anyOf<dailyRealm, temple, tower, arena>},

    {{Territory, "tishi1"},            familyHall},
    {{Territory, "tishi3"},            professionBelow<claims::kMostStars>},
    {{Territory, "tishi3_0"},          claims::draw},
    {{Territory, "tishi2"},            claims::anyTraining},
    {{Hero, "tishi"},                  newHero},
    {{Challenge, "tishi1"},            dailyRealm},
    {{Challenge, "tishi2"},            temple},
    {{Challenge, "tishi3"},            tower},
    {{Challenge, "tishi4"},            arena},
};
// clang-format on

}  // namespace

void followBadges(HubView& view, HubArea area) {
  for (const auto& row : kBadges) {
    if (row.holder.area != area) continue;
    // The result is dereferenced at once, so the area's widgets must exist in the view before this
    // is called.
    Widget& holder = *view.find(row.holder);
    // The condition is copied, but view is held by reference and must outlive the follower.
    // Comparing the pointers singles out the task badge, whose row alone uses anyOnTaskScreen.
    follow(holder, [&view, &holder, lit = row.lit] {
      // Nothing is sent from here: the help page becomes new after the delay, and only once.
      if (showBadge(holder, lit()) && lit == claims::anyOnTaskScreen)
        ShakeHelpIcon(view.topBar().widget("tishi"), kTasksHelpPage, kTasksHelpDelay);
    });
  }
}

}  // namespace app
