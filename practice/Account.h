#pragma once
#include <memory>
#include <string>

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

/// All that the server knows about one player: the very messages that tell it to the client. An account file
/// has the same members under the same names; what it leaves out, the subjects complete.
struct Account {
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

}  // namespace practice
