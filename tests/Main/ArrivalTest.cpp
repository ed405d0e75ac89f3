/*
 * Checks which dialog opens by itself when the player arrives in the hub. The tests set the state
 * in playerdata and herodatamgr, call arrive() and count the sounds of opening dialogs, so the
 * count is valid only from the last forgetHistory().
 */
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Main/Succession.h"
#include "tests/Main/HubTest.h"

using namespace app;

class HubArrivalTest : public HubTest {
 protected:
  int dialogsOpened() { return timesPlayed(SoundId::OpenDialog); }
};

TEST_F(HubArrivalTest, APendingSuccessionOpensOnlyAfterALoginOrAChapterGate) {
  // A last map of -1 stands for an arrival straight from the login. With the furthest gate at 9,
  // coming from gate 4 opens the dialog, while coming from the temple or the study gate does not.
  const struct {
    int furthest, lastMap, opened;
  } cases[] = {{3, -1, 1}, {9, 4, 1}, {9, kTempleMapId, 0}, {9, STUDY_GATE_ID, 0}, {2, 1, 0}};
  playerdata.isMatinged = 1;
  herodatamgr.unSelectHeros = {herodatamgr.currentHero()};
  for (const auto& it : cases) {
    playerdata.pveMapInfo.toMapID = it.furthest;
    playerdata.selMapId = it.lastMap;
    forgetHistory();
    arrive();
    EXPECT_EQ(dialogsOpened(), it.opened) << it.furthest << " " << it.lastMap;
  }
}

TEST_F(HubArrivalTest, AnArenaFightLeadsBackToTheArenaAndNowhereElse) {
  order("progress 9");
  // A succession is pending as well, yet a single dialog opens, and it belongs to the arena.
  playerdata.BattlePVP = playerdata.isMatinged = 1;
  arrive();
  EXPECT_TRUE(shows(HubArea::Challenge));
  EXPECT_EQ(textOf("tishi6UI/biaoti"), "荣耀圣殿") << "it is closed to this family";
  EXPECT_EQ(dialogsOpened(), 1);
}

TEST_F(HubArrivalTest, WithoutAHallOfferTheHeirChoiceFollowsShortly) {
  arrive();
  herodatamgr.unSelectHeros = {herodatamgr.currentHero()};
  const HallOffer none{std::make_shared<HallHero>(HallHero{.heroID = -1})};
  server(none);
  // Longer than the delay checked at the end, so an opening triggered by the unasked offer would
  // have shown by now.
  wait(0.2);
  EXPECT_EQ(dialogsOpened(), 0) << "nobody has asked";

  hub->succession().OpenNewYinglingDlg(herodatamgr.currentHero(), nullptr);
  EXPECT_EQ(sent<AskHallOffer>().size(), 1);
  server(none);
  // The answer without a hero does not open the choice at once; it follows within the 0.15 seconds
  // waited below.
  EXPECT_EQ(dialogsOpened(), 0);
  wait(0.15);
  EXPECT_EQ(dialogsOpened(), 1);
}
