#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/Lists.h"
#include "platform/base/Clock.h"
#include "platform/text/Utf8.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Hero.h"
#include "practice/Server.h"

// The family's name and badge, and its first hero.
namespace practice {

namespace {

using enum RoleReNameResult;

constexpr size_t kLongestName = 6;
constexpr std::string_view kSymbols = R"(!"#$%&'()*+,-./:;<=>?@[\]^_`{|}~)";
constexpr std::string_view kForbiddenWord = "管理员";
/// A sword and a cloak. The warehouse starts with the cloak's twin: it suits every profession, and "equip the
/// best" leaves it there for the lesson in enhancing.
constexpr int kFirstOutfit[] = {21112, 21511};
/// No screen lets a hero choose a profession, although the card pack urges one without it to do so.
constexpr int kFirstProfession = 1;
constexpr int kNoProfession = -1;
/// Of a warrior: hit points, attack, magic, counter, shield and its recovery.
constexpr std::initializer_list<int> kFirstAptitudes{5, 4, 1, 2, 3, 1};

RoleReNameResult judgeName(const std::string& name) {
  if (name.empty()) return NameNoneError;
  if (name.starts_with(' ')) return NameSpaceError;
  if (name.find_first_of(kSymbols) != std::string::npos) return NameCharError;
  if (name.size() == 1) return NameShortError;
  if (toLetters(name).size() > kLongestName) return NameLongError;
  return name.find(kForbiddenWord) == std::string::npos ? Success : NameError;
}

void takeNameAndBadge(Player& player, const std::string& name, int badge) {
  Account& account = *player.account;
  account.role.nickName = account.hall.vahallaInfo.nickName = name;
  if (player.sheets().find<HuizhangRow>(badge))
    account.role.huizhangID = account.hall.vahallaInfo.huizhangID = badge;
  tellLineups(player);
}

void found(Player& player, const FoundFamily& form, int profession) {
  Account& account = *player.account;
  takeNameAndBadge(player, form.familyName, form.huizhangID);
  account.role.timeStamp = now();
  account.role.heroDai = 1;
  setEntry(account.role.bootInfo, 1, 1);

  const auto hero = std::make_shared<HeroInfo>(HeroInfo{.heroID = form.sex == 1 ? 1 : 2,
                                                        .heroName = form.heroName,
                                                        .heroArm = profession,
                                                        .pinzhi = 1,
                                                        .liveupPoints = kFirstAptitudes,
                                                        .xingzuoXues = {1, 103},
                                                        .avatars = form.avatars});
  completeOnlyID(hero->onlyID);
  teachProfessionSkills(*hero, account, player.sheets());
  for (const int piece : kFirstOutfit) hero->equips.push_back(asWorn(*makeItem(piece, 1, player.sheets())));
  hero->curHP = statsOf(*hero, account, player.sheets()).maxHp;
  account.heroes.heros[hero->onlyID] = hero;

  player.publish(HeroSucceeded{hero->pinzhi});
  player.tell(account.heroes);
  player.tell(GenerationChanged{account.role.heroDai});
}

void onFound(Player& player, const FoundFamily& request) {
  const RoleRecord& role = player.account->role;
  const RoleReNameResult result = player.account->hero() ? NameRepeatError : judgeName(request.familyName);
  if (result == Success) found(player, request, kFirstProfession);
  player.tell(FoundFamilyResult{result, request.familyName, role.huizhangID, role.timeStamp});
}

/// The badge is taken even when the name is not.
void onSaveName(Player& player, const SaveFamilyName& request) {
  const std::string old = player.account->role.nickName;
  const RoleReNameResult result = request.name == old ? Success : judgeName(request.name);
  takeNameAndBadge(player, result == Success ? request.name : old, request.huizhangID);
  player.tell(SaveFamilyNameResult{result, request.name});
}

std::string foundAtOnce(Player& player, Words&) {
  Account& account = *player.account;
  if (account.hero()) return account.name + " has a hero already";
  found(player, {account.role.nickName, "阿海", 1, {1, 11, 21, 31}, 1}, kNoProfession);
  player.tell(account.role);
  return account.name + " has a first hero";
}

const Registration subject({
    .name = "founding",
    .answers = {answer(onFound), answer(onSaveName)},
    .orders = {{"found", "a new family skips the form and gets a hero without a profession",
                toPlayer(foundAtOnce)}},
});

}  // namespace

}  // namespace practice
