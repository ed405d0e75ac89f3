/*
 * Compares each open screen with a fresh copy of itself after the server has changed the records,
 * and checks that such changes leave the buttons in place. Both tests walk through paths(), where
 * an entry names a place and the taps that lead deeper from it. A new screen that shows changeable
 * records is covered by both once it has an entry there.
 */
#include "tests/Main/HubTest.h"

using namespace app;

namespace {

struct Path {
  HubPlace place;
  std::vector<std::string_view> taps = {};  ///< from there on
};

/// To all screens of the hub that show records which may change under them.
const std::vector<Path>& paths() {
  using enum HubPlace;
  static const std::vector<Path> all{
      {TerritoryTab},
      {HeroTab},
      {AdventureTab},
      {ChallengeTab},
      {HeroSheet},
      {HeroSheet, {"zhiye/1"}},
      {HeroSheet, {"hechang"}},
      {HeroSheet, {"xiezi", "qianghua"}},
      {HeroSheet, {"xiezi", "xilian"}},
      {Warehouse},
      {HallRoster},
      {HallRoster, {"yuanlao/1"}},
      {HallRoster, {"yuanlao/1", "xiezi", "tihuan"}},
      {HallRoster, {"yuanlaohui2UI/fangshou"}},
      {HallRoster, {"yuanlaohui2UI/fangshou", "xuanz"}},
      {HallRoster, {"yuanlaohui2UI/fangshou", "xuanz", "xuankuang3"}},
      {Professions},
      {Professions, {"liebiao/1"}},
      {Professions, {"liebiao/1", "biaoqian2"}},
      {FamilyHall},
      {FamilyHall, {"shouhu"}},
      {FamilyHall, {"shouhu", "juese1"}},
      {FamilyHall, {"shouhu", "juese7"}},
      {Arena},
      {Arena, {"jiangli"}},
      {GoldShop},
      {GemShop},
      {Tasks},
      {TrialTrack},
      {Achievements},
      {SignIn},
      {FamilyPage},
      {Mail},
      {TrainingCamp},
      {TrialTemple},
      {DailyRealm},
      {Tower},
      {Bestiary},
      {StrategyGuide, {"z1"}},
      {MallGifts},
      {MallDraws},
      {MallPrivileges},
      {HeroFund},
      {FamilyFund},
  };
  return all;
}

class OpenDialogsTest : public HubTest {
 protected:
  // Builds a new hub and walks the whole path again, so nothing of the former screen is left in
  // the list it returns.
  std::string shownAnew(const Path& path) {
    open(path.place);
    for (const auto widget : path.taps) tapAndWait(widget);
    wait(1.5);
    return driver.list();
  }
};

}  // namespace

// Whatever the server changes while a screen is open, it shows the same as when it is opened anew.
TEST_F(OpenDialogsTest, AnOpenScreenShowsTheRecordsAsTheyAre) {
  // Three batches that build on each other: the first takes nearly everything away, the second
  // brings a new day, and the third gives plenty. A screen is thus seen going down to nothing and
  // up again.
  const std::vector<std::string> kChanges[] = {
      {"gold -9999999", "gems -99999", "stamina -100", "item 7 -999", "item 25 -999", "item 26 -999",
       "item 1403 -999", "arena 0", "temple 0", "profession 1 2 0", "guardian 1 3 0", "guardian 7 2 0"},
      {"nextday"},
      {"gold 99999", "gems 5000", "refill", "item 7 5", "item 25 5", "item 26 5", "item 1403 50", "arena 4",
       "piece 21142 12", "profession 1 5 99", "guardian 1 4 99", "guardian 7 2 99", "achievement 2 400",
       "task 3004 2"}};
  usePracticeServer();
  order("progress 12");
  for (const Path& path : paths()) {
    SCOPED_TRACE(concat("place ", int(path.place), " ", path.taps.empty() ? "" : path.taps.back()));
    shownAnew(path);
    for (const auto& orders : kChanges) {
      for (const auto& line : orders) order(line);
      wait(1.5);
      // Has to be read before shownAnew() runs, as that replaces the hub. The new screen then
      // stays open and is the one that the next batch changes.
      const std::string shown = driver.list();
      EXPECT_EQ(shown, shownAnew(path));
    }
  }
}

// Whatever arrives while a finger lies on a button or a cell, lifting it is a tap.
TEST_F(OpenDialogsTest, WhatArrivesReplacesNothingUnderAFinger) {
  usePracticeServer();
  order("progress 12");
  for (const Path& path : paths()) {
    SCOPED_TRACE(concat("place ", int(path.place), " ", path.taps.empty() ? "" : path.taps.back()));
    shownAnew(path);
    const auto controls = driver.controls();
    for (const auto line :
         {"gold 10", "gems 10", "exp 10", "item 1001 1", "piece 21131 1", "mail hello", "task 3004 1"})
      session.order(line);
    wait(0);
    // Controls may be added but none may go: with A and B before, A, B and C pass, while A and a
    // new B fail, because a finger lying on the old B would lift from nothing.
    EXPECT_THAT(driver.controls(), testing::IsSupersetOf(controls));
  }
}
