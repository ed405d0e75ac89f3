/*
 * Checks the practice accounts and the orders that change them. The account files are held against
 * the config sheets and against rules on what a player may own, a new account is checked for the
 * entries it must start with, and the last tests follow server orders through to the client's
 * data.
 */
#include <filesystem>
#include <functional>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Role.h"
#include "app/ext/Command.h"
#include "practice/Goods.h"
#include "tests/support/PracticePlay.h"

using namespace app;

class PracticeTest : public PracticePlay {
 protected:
  // The path is relative, so the tests must run from the folder that contains practice. A missing
  // folder throws, and the names come in no particular order.
  static std::vector<std::string> accountFiles() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator("practice/accounts"))
      names.push_back(file.path().filename());
    return names;
  }
};

TEST_F(PracticeTest, EveryAccountFileIsRightAndNamesWhatTheGameHas) {
  for (const std::string& name : accountFiles()) {
    const auto account = server.accounts.find(name);
    const Config& sheets = server.sheets;
    for (const auto& [place, item] : account->warehouse.itemProps)
      EXPECT_TRUE(sheets.find<ItemRow>(item->itemID)) << name << ": item " << item->itemID;
    for (const auto& [id, hero] : account->heroes.heros) {
      for (const auto& piece : hero->equips)
        EXPECT_TRUE(sheets.find<EquipmentRow>(piece->equipID)) << name << ": equipment " << piece->equipID;
      for (const auto& card : hero->zhuanJingInfo)
        EXPECT_TRUE(sheets.find<SkillRow>(card->skillID)) << name << ": skill " << card->skillID;
    }
    for (const auto& [id, task] : account->tasks.tasklist)
      EXPECT_TRUE(sheets.find<TaskRow>(id)) << name << ": task " << id;
    for (const auto& monster : account->map.monsters)
      EXPECT_TRUE(sheets.find<MonsterRow>(monster->monsterID)) << name << ": monster " << monster->monsterID;
  }
  // Comes last, when every file has been loaded and any slip in it could be noted.
  EXPECT_THAT(server.accounts.slips, testing::IsEmpty());
}

TEST_F(PracticeTest, NoAccountHoldsWhatItCannotUse) {
  // Whole division picks out the hundreds: 1200 to 1299 give 12 and 1600 to 1699 give 16, and both
  // are refused, while 1501 gives 15 and passes.
  const auto isUsable = [](int itemID) {
    return itemID / 100 != 12 && itemID / 100 != 16;
  };  // consumables, card packs
  for (const std::string& name : accountFiles()) {
    SCOPED_TRACE(name);
    const auto account = server.accounts.find(name);
    for (const auto& [place, item] : account->warehouse.itemProps) EXPECT_PRED1(isUsable, item->itemID);
    // Attachments follow the same rule as the warehouse, since they too are goods the account
    // holds.
    for (const auto& mail : account->mails.mailList)
      for (const RewardItem& attachment : mail->fujians) EXPECT_PRED1(isUsable, attachment.itemID);
    for (const auto& [id, profession] : account->professions.arms)
      EXPECT_TRUE(id <= practice::kLastRaisableProfession || profession->armPices == 0) << "shards of " << id;
  }
  for (const JieSuoRow& feature : server.sheets.rows<JieSuoRow>())
    EXPECT_GT(server.accounts.find("linhai")->map.toMapID, feature.mapID)
        << feature.name << " is closed to linhai";
}

TEST_F(PracticeTest, EvenANewAccountHasAllThatScreensCountOn) {
  const auto account = server.accounts.find("xinren");
  EXPECT_EQ(account->role.payFlags.teuqans.size(), 9u);
  EXPECT_EQ(account->professions.arms.size(), 12u);
  EXPECT_EQ(account->formations.allZhenxings.size(), 6u);
  EXPECT_EQ(account->guardians.familyGuards.size(), 9u);
  EXPECT_EQ(account->guardians.feiwuMap.size(), 6u);
  // There has to be one flag for each family level in the sheets, so a longer sheet asks for more
  // flags.
  EXPECT_EQ(account->road.getAwardFlags.size(), size_t(getFamilyMaxLev(server.sheets)));
  // Notes are keyed by the row's ID2, not by the monster's own ID, hence the lookup in between.
  for (const int monster : getAllMonsterID(server.sheets))
    EXPECT_TRUE(account->bestiary.monsterNotes.contains(server.sheets.find<MonsterRow>(monster)->ID2))
        << monster;
}

TEST_F(PracticeTest, ATypedNameNeverLeavesTheFolder) {
  // Taken as a path, this name would lead back to linhai, who is at level 12. Level 1 shows that a
  // fresh account was given instead.
  EXPECT_EQ(server.accounts.find("../accounts/linhai")->role.basicInfo.level, 1);
}

TEST_F(PracticeTest, ARepeatedRequestIsAnsweredTwice) {
  startAndAgree();
  int roles = 0;
  // Declared after roles and so destroyed before it, which keeps the handler's reference valid.
  const Subscription heard = command.add<RoleRecord>([&](const RoleRecord&) { ++roles; });
  // Must come before enterHub, because entering is what brings the role record that is counted.
  order("repeat 104");
  enterHub("linhai");
  EXPECT_EQ(roles, 2);
}

/// An order to the server, and a number of the client that it moves.
struct Moved {
  const char* order;
  // A function rather than a value, since the number is read once before the order and once after
  // it.
  std::function<int64_t()> number;
  int64_t from;
  int64_t to;
};

TEST_F(PracticeTest, OrdersMoveThePlayersData) {
  startAndAgree();
  enterHub("linhai");
  const auto& purse = playerdata.roleInfo.basicInfo;
  // Looked up on every use, so a step reads whichever hero is current by then.
  const auto hero = [] { return herodatamgr.currentHero(); };
  EXPECT_LE(hero()->base->curHP, hero()->getMaxHp());
  // The rows run in order and build on each other: "levelup" goes from 12 to 13, and "exp 5000"
  // starts from that 13. Adding or moving a row can therefore shift the numbers of later ones.
  // "wear" stays at 5 because the new piece takes the place of a worn one.
  const Moved moved[] = {
      {"gold -640", [&] { return purse.money; }, 38640, 38000},
      {"gems 40", [&] { return purse.yb; }, 1260, 1300},
      {"crystals 7", [&] { return purse.bs; }, 0, 7},
      {"levelup", [&] { return purse.level; }, 12, 13},
      {"exp 5000", [&] { return purse.level; }, 13, 15},
      {"item 1001 5", [&] { return bagdata.getItemNum(1001); }, 46, 51},
      {"item 22154", [&] { return bagdata.getItemNum(22154); }, 0, 1},
      {"heroexp 40", [&] { return hero()->base->curLevel; }, 6, 7},
      {"hp 20", [&] { return hero()->base->curHP; }, 71, 20},
      {"wear 21252", [&] { return hero()->base->equips.size(); }, 5, 5},
      {"buff 207 3", [&] { return herodatamgr.HeroBuffs.size(); }, 0, 1},
      {"task 3002", [&] { return playerdata.taskInfos.get(3002).targeteCurNum; }, 1, 2},
      {"mail hello", [&] { return playerdata.mailList.size(); }, 3, 4},
      {"say hello", [&] { return playerdata.chatMsgCache.size(); }, 0, 1},
  };
  for (const Moved& step : moved) {
    // Checking the start as well shows whether a wrong end comes from this order or from something
    // earlier.
    EXPECT_EQ(step.number(), step.from) << "before " << step.order;
    order(step.order);
    // Gives the server's message time to reach the client, whose data is what number reads.
    wait(0.1);
    EXPECT_EQ(step.number(), step.to) << "after " << step.order;
  }
}
