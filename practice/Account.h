#pragma once
#include <map>
#include <memory>
#include <string>
#include <typeindex>

#include "app/Data/Lists.h"
#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Bloodline.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Hall.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Idle.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Mail.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Profession.h"
#include "app/Network/messages/Role.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/Shop.h"
#include "app/Network/messages/Spouse.h"
#include "app/Network/messages/Tasks.h"

namespace practice {

using namespace app;

/// The records that several subjects use: the messages that send them to the client. An account's files have
/// the same members under the same names; the subjects complete what they leave out.
struct SharedRecords {
  std::string name;
  std::string password;  ///< empty: any will do
  bool banned = false;

  RoleRecord role;
  HeroList heroes;
  ProfessionList professions;
  WarehouseRecord warehouse;
  ShopRecord shop;

  CurrentMap map;
  CurrentRunBars run;
  RunPackRecord runPack;

  SpouseRecord spouses;
  FamilyRoad road;
  OwnFamily family;
  HallRecord hall;
  FormationList formations;
  GuardiansAndHallAttrs guardians;
  BloodlineList bloodlines;

  MonsterNotes bestiary;
  TaskRecord tasks;
  AchievementList achievements;
  GiftAndSignInRecord gifts;
  IdleRecord idle;
  MailList mails;
};

/// All that the server knows about one player.
class Account : public SharedRecords {
 public:
  /// A record that one subject keeps for itself. It starts empty, or from a file: see `Subject::records`.
  template <class Record>
  Record& own() {
    auto& record = own_[typeid(Record)];
    if (!record) record = std::make_shared<Record>();
    return *static_cast<Record*>(record.get());
  }

  /// The current hero; null while the family has none.
  HeroInfo* hero() const { return heroes.heros.empty() ? nullptr : heroes.heros.begin()->second.get(); }
  /// Null for an unknown id.
  XuemaiInfo* bloodline(int id) { return findBy(bloodlines.allXuemais, &XuemaiInfo::id, id); }
  const XuemaiInfo* bloodline(int id) const { return findBy(bloodlines.allXuemais, &XuemaiInfo::id, id); }
  ZhenxingInfo* formation(int id) { return findBy(formations.allZhenxings, &ZhenxingInfo::id, id); }
  bool hasPrivilege(int id) const { return entry(role.payFlags.teuqans, id).isHasTheTequan != 0; }

 private:
  std::map<std::type_index, std::shared_ptr<void>> own_;
};

}  // namespace practice
