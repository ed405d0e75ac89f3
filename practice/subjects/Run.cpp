#include "practice/Gear.h"
#include "practice/Server.h"

// The run through the maze, and how far the player has come in it.
namespace practice {

namespace {

constexpr int kWidth = 5;
constexpr int kHeight = 6;
constexpr size_t kTrainings = 6;
constexpr size_t kTempleCards = 9;
constexpr int kLowestFloor = 301;

void complete(Account& account, const Config&) {
  CurrentMap& map = account.map;
  map.width = kWidth;
  map.height = kHeight;
  map.mapGrids.resize(kWidth * kHeight);
  map.tiaozhanGateInfo.trianGateInfos.resize(kTrainings);
  auto& temple = map.shendianGateInfo.shendianSkill;
  while (temple.size() < kTempleCards) temple.push_back(std::make_shared<SkillCardInfo>());
  if (map.pataGateInfo.curGate == 0) map.pataGateInfo.curGate = kLowestFloor;
  for (auto& [place, card] : account.run.skillShortcutBars) {
    card->skillPos = place;
    completeOnlyID(card->onlyID);
  }
}

void enter(Player& player) {
  player.tell(player.account->map);
  player.tell(player.account->run);
  player.tell(EndlessMode{});
  if (player.account->map.mapID > 0) player.tell(player.account->runPack);
}

const Registration subject({
    .name = "run",
    .rank = 40,
    .complete = complete,
    .enter = enter,
});

}  // namespace

}  // namespace practice
