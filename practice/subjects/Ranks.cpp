/*
 * Answers requests for the leaderboards and for the profiles of single families. The family boards
 * are built from the account's rivals plus a row for the player, and each board is then ranked by
 * its own field. A profile comes from the account if the player asks for himself, and is worked
 * out from the rival's level and lineup otherwise.
 */
#include "app/Common/Config/MapTables.h"
#include "practice/Rivals.h"
#include "practice/Server.h"
#include "practice/run/rules/Modes.h"

// The leaderboards, and the profiles of the families on them.
namespace practice {

namespace {

constexpr size_t kHeroesInProfile = 3;

/// In the maze a gate counts as a layer.
int mazeLayerOf(const Player& player) {
  // The furthest gate isn't cleared yet, so it doesn't count: gate 12 gives 11 layers. The lower
  // bound keeps an unset gate of 0 from giving -1.
  return std::max(0, player.account->map.toMapID - 1);
}

void onAskFamilyRanks(Player& player, const AskFamilyRanks& request) {
  const bool tower = request.kind == FamilyBoard::Tower;
  std::vector<FamilyRankInfo> others;
  // One set of rows serves all three boards; only the last column depends on the kind asked for,
  // as floors of the tower or layers of the maze. The player's own row below must follow the same
  // choice, or the two would not compare.
  for (const Rival& rival : rivalsOf(*player.account))
    others.push_back({rival.roleID, rival.huizhangID, rival.nickName, rival.level, rival.gold,
                      tower ? rival.towerFloor : rival.mazeLayer});
  const RoleRecord& role = player.account->role;
  const FamilyRankInfo own{
      role.roleID,
      role.huizhangID,
      role.nickName,
      role.basicInfo.level,
      role.basicInfo.money,
      tower ? run::clearedFloors(player.account->map.pataGateInfo, player.sheets()) : mazeLayerOf(player)};

  // Each board has its own copy of the rivals, because each is ranked by a different field.
  FamilyRanks reply{.levelRanks = others, .moneyRanks = others, .maxLayerRanks = others};
  reply.ownerLevelRankInfo = rank(reply.levelRanks, own, &FamilyRankInfo::roleLevel);
  reply.ownerMoneyRankInfo = rank(reply.moneyRanks, own, &FamilyRankInfo::totoalMoney);
  reply.ownerMaxLayer = rank(reply.maxLayerRanks, own, &FamilyRankInfo::maxLayer);
  player.tell(reply);
}

void onAskHallRanks(Player& player, const AskHallRanks& request) {
  player.tell(request.kind == HallBoard::Arena ? ladderOf(*player.account) : hallBoardOf(*player.account));
}

/// The counters grow with the family's level, and add up as those of a real family do.
OtherFamily profileOf(const Rival& rival) {
  const int n = rival.level;
  // The ninth counter is the sum of the five after it. At level 10 those are 10, 5, 2, 1 and 0,
  // and the ninth is 18. Both sides use the same integer divisions, so the sum holds at levels
  // that don't divide evenly; change them together.
  OtherFamily profile{.countInfos = {9 * n, 6 * n, n, 2 * n, 140 * n, 120 * n, 15 * n, 5 * n,
                                     n + n / 2 + n / 4 + n / 8 + n / 16, n, n / 2, n / 4, n / 8, n / 16}};
  for (const auto& [onlyID, hero] : lineupOf(rival).vahallaHeroInfo) {
    if (profile.familyHeros.size() == kHeroesInProfile) break;
    // Only these fields are filled in; the rest of the hero keeps its defaults.
    profile.familyHeros.push_back(std::make_shared<HeroInfo>(HeroInfo{.onlyID = onlyID,
                                                                      .heroID = hero->heroID,
                                                                      .heroName = hero->heroName,
                                                                      .heroArm = hero->heroArm,
                                                                      .pinzhi = hero->pinzhi,
                                                                      .avatars = hero->avatars}));
  }
  return profile;
}

/// The player finds his own family on the boards, too.
void onAskOtherFamily(Player& player, const AskOtherFamily& request) {
  Account& account = *player.account;
  if (request.roleID == account.role.roleID)
    return player.tell(OtherFamily{account.family.countInfos, account.family.familyHeros});
  // An ID that belongs to no rival is answered with an empty profile.
  const Rival* rival = findRival(account, request.roleID);
  player.tell(rival ? profileOf(*rival) : OtherFamily{});
}

const Registration subject({
    .name = "ranks",
    .answers = {answer(onAskFamilyRanks), answer(onAskHallRanks), answer(onAskOtherFamily)},
});

}  // namespace

}  // namespace practice
