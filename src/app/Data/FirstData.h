#pragma once
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Profession.h"
#include "app/Network/messages/Role.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/Shop.h"
#include "app/Network/messages/Spouse.h"

// How the player's data come to life: `playerdata`, `herodatamgr`, `armdatamgr`, `bagdata`,
// `unlockTianfuMgr`.
namespace app {

/// From now on the data follow every push, ahead of all screens. A second call does nothing.
void initData();

/// Forgets everything about the last account, the selected map too. Call it as soon as a login has been
/// accepted, before the first scene is chosen and before anything of the new account arrives.
void clearAccountData();

// Each of the twelve first replies, once the data sheets are loaded. The heroes are there already: they build
// themselves when their reply arrives.
void applyFirst(const CurrentMap& reply);
void applyFirst(const ProfessionList& reply);
void applyFirst(const HeroList& reply);
void applyFirst(const WarehouseRecord& reply);
void applyFirst(const RoleRecord& reply);
void applyFirst(const CurrentRunBars& reply);
void applyFirst(const EndlessMode& reply);
void applyFirst(const MonsterNotes& reply);
void applyFirst(const ShopRecord& reply);
void applyFirst(const SpouseRecord& reply);
void applyFirst(const FamilyRoad& reply);
void applyFirst(const OwnFamily& reply);

}  // namespace app
