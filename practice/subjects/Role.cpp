#include "app/Common/Config/HeroTables.h"
#include "practice/Server.h"

namespace practice {

namespace {

constexpr size_t kPrivileges = 9;
/// More than there are help hints and tutorials.
constexpr size_t kFlags = 100;

void complete(Account& account, const Config&) {
  account.role.payFlags.teuqans.resize(kPrivileges);
  account.role.bootInfo.resize(kFlags);
  account.role.yindaoFlags.resize(kFlags);
}

void enter(Player& player) {
  player.tell(player.account->role);
}

void tellPurse(Player& player) {
  const RoleBasicInfo& info = player.account->role.basicInfo;
  player.tell(GoldAndCrystalsChanged{.bs = info.bs, .money = info.money, .tmpMoney = info.tmpMoney});
}

void tellLevel(Player& player, bool risen) {
  const RoleBasicInfo& info = player.account->role.basicInfo;
  player.tell(RoleLevelChanged{.lev = info.level,
                               .curExp = info.curExp,
                               .charmNum = info.charmNum,
                               .curTili = info.curTiliNum,
                               .curSd = info.curSdNum,
                               .buyTiliNum = info.curBuyTiliNum,
                               .isPlayLiveup = risen});
}

std::string earnGold(Player& player, Words& words) {
  auto& gold = player.account->role.basicInfo.money;
  gold += number(words, 100);
  tellPurse(player);
  return player.account->name + " has " + std::to_string(gold) + " gold";
}

std::string earnCrystals(Player& player, Words& words) {
  auto& crystals = player.account->role.basicInfo.bs;
  crystals += number(words, 10);
  tellPurse(player);
  return player.account->name + " has " + std::to_string(crystals) + " crystals";
}

std::string earnGems(Player& player, Words& words) {
  auto& gems = player.account->role.basicInfo.yb;
  gems += number(words, 100);
  player.tell(GemsChanged{gems});
  return player.account->name + " has " + std::to_string(gems) + " gems";
}

std::string earnExperience(Player& player, Words& words) {
  RoleBasicInfo& info = player.account->role.basicInfo;
  const int before = info.level;
  info.curExp += number(words, 100);
  const Config& sheets = player.server.sheets;
  for (auto row = sheets.getMain(info.level); row && info.level < sheets.getFamilyMaxLev();
       row = sheets.getMain(info.level)) {
    if (info.curExp < row->mainexp) break;
    info.curExp -= row->mainexp;
    ++info.level;
  }
  tellLevel(player, info.level > before);
  return "the family is at level " + std::to_string(info.level);
}

std::string levelUp(Player& player, Words&) {
  RoleBasicInfo& info = player.account->role.basicInfo;
  ++info.level;
  tellLevel(player, true);
  return "the family is at level " + std::to_string(info.level);
}

}  // namespace

Subject role() {
  return {
      .complete = complete,
      .enter = enter,
      .orders = {{"gold 500", "the player earns gold; with a minus he spends it", toPlayer(earnGold)},
                 {"gems 100", "the same with gems", toPlayer(earnGems)},
                 {"crystals 10", "the same with the crystals of a run", toPlayer(earnCrystals)},
                 {"exp 300", "the family earns experience, and rises with it", toPlayer(earnExperience)},
                 {"levelup", "the family rises by one level", toPlayer(levelUp)}},
  };
}

}  // namespace practice
