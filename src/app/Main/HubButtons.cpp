/*
 * Ties the hub's buttons to the places they open, through one constant table. wireButtons goes
 * from an area to the click handlers of its buttons, and placeBehind goes from a single button to
 * its place, so that a tap in the tutorial can do what the button itself does. No state is kept
 * here: a handler holds the hub and a place, and HubHost::open does the rest.
 */
#include "app/Main/HubButtons.h"

#include <stdexcept>

#include "platform/base/Concat.h"

namespace app {

namespace {

using enum HubArea;

/// Every button of the hub but the toggles of its groups. What happens at a place stands in Openers.cpp.
// clang-format off
constexpr struct {
  // A place may stand behind several buttons. While Professions is closed its mark "zhiye2" is
  // visible, and a tap on it asks for the same place as "zhiye", where the gate in Openers.cpp
  // refuses.
  HubWidget button;
  HubPlace place;
} kButtons[] = {
    {{TopBar, "tishi"},          HubPlace::HelpBook},
    {{TopBar, "gushi"},          HubPlace::GameStory},
    {{TopBar, "shezhi"},         HubPlace::Settings},
    {{TopBar, "jiazuhuizhang"},  HubPlace::FamilyPage},
    {{TopBar, "jia_0"},          HubPlace::BuyGold},
    {{TopBar, "jia_0_1"},        HubPlace::MallGifts},
    {{TopBar, "renwu"},          HubPlace::Tasks},
    {{TopBar, "shouchong2"},     HubPlace::FirstGift},
    {{TopBar, "tequan"},         HubPlace::MallPrivileges},
    {{TopBar, "jijin1"},         HubPlace::HeroFund},
    {{TopBar, "jijin2"},         HubPlace::FamilyFund},
    {{TopBar, "youjian"},        HubPlace::Mail},
    {{TopBar, "cangku"},         HubPlace::Warehouse},
    {{TopBar, "chengjiu"},       HubPlace::Achievements},
    {{TopBar, "haoyou"},         HubPlace::Chat},
    {{TopBar, "shengcheng"},     HubPlace::MallGifts},
    {{TopBar, "shouchong"},      HubPlace::FirstGift},
    {{TopBar, "huodong"},        HubPlace::SignIn},
    {{TopBar, "gaoji"},          HubPlace::TrialTrack},
    {{TopBar, "jinji"},          HubPlace::FamilyPage},
    {{TopBar, "gonglue"},        HubPlace::StrategyGuide},

    {{TabBar, "lingdi"},         HubPlace::TerritoryTab},
    {{TabBar, "chuancheng"},     HubPlace::HeroTab},
    {{TabBar, "maoxian"},        HubPlace::AdventureTab},
    {{TabBar, "nijing"},         HubPlace::ChallengeTab},
    {{TabBar, "liaotianb"},      HubPlace::Chat},

    {{Territory, "xuemai"},      HubPlace::FamilyHall},
    {{Territory, "xuemai2"},     HubPlace::FamilyHall},
    {{Territory, "zhiye"},       HubPlace::Professions},
    {{Territory, "zhiye2"},      HubPlace::Professions},
    {{Territory, "yuanlao"},     HubPlace::HallRoster},
    {{Territory, "yuanlao2"},    HubPlace::HallRoster},
    {{Territory, "shangdan"},    HubPlace::Shop},
    {{Territory, "shangdan2"},   HubPlace::Shop},
    {{Territory, "tujian"},      HubPlace::Bestiary},
    {{Territory, "jiuguan"},     HubPlace::MallDraws},
    {{Territory, "dazao"},       HubPlace::TrainingCamp},
    {{Territory, "paihang"},     HubPlace::Leaderboards},

    {{Hero, "juese"},            HubPlace::HeroSheet},

    {{Challenge, "moku"},        HubPlace::DailyRealm},
    {{Challenge, "weizhi1"},     HubPlace::TrialTemple},
    {{Challenge, "weizhi3"},     HubPlace::Tower},
    {{Challenge, "weizhi4"},     HubPlace::Arena},
};
// clang-format on

}  // namespace

// The area must be shown already, since find answers null for a page that is not and the result is
// used at once. The adventure page has no rows, so nothing is wired for it.
void wireButtons(HubView& view, HubArea area, Handle<HubHost> hub) {
  for (const auto& row : kButtons)
    if (row.button.area == area)
      view.find(row.button)->onClick([hub, place = row.place] { hub->open(place); });
}

HubPlace placeBehind(HubWidget button) {
  for (const auto& row : kButtons)
    if (row.button.area == button.area && row.button.name == button.name) return row.place;
  // The tutorial asks on the tap, so a target without a row here shows up at the tap and not when
  // its step starts.
  throw std::logic_error(concat("the hub has no button ", button.name));
}

}  // namespace app
