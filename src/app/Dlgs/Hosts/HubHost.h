#pragma once
#include <optional>

#include "app/app.h"
#include "platform/scene/Handle.h"

namespace app {

/// The tabs and features of the hub that a dialog can send the player to.
enum class HubPlace {
  TerritoryTab,
  HeroTab,
  AdventureTab,
  ChallengeTab,
  Tasks,
  TrialTrack,
  Achievements,
  SignIn,
  Warehouse,
  FamilyPage,
  HallRoster,
  Leaderboards,
  Mail,
  HeroSheet,
  Professions,
  FamilyHall,
  TrainingCamp,
  TrialTemple,
  DailyRealm,
  Tower,
  Arena,
  Bestiary,
  HelpBook,
  StrategyGuide,
  Shop,      ///< behind its lock
  GoldShop,  ///< this tab and the next open without it
  GemShop,
  MallGifts,
  MallDraws,
  MallPrivileges,
  FirstGift,
  HeroFund,
  FamilyFund,
  BuyGold,
  Settings,
  GameStory,
  Chat,
};

/// Where the button of a task leads, by the `type1` of its row.
HubPlace gotoUI(int type);

/// What an open dialog may ask of the hub. What follows a dialog's closing is the hub's own `onClosed`.
class HubHost {
 public:
  virtual ~HubHost() = default;

  /// Does what the hub's own button does, with its locks; the dialog in the hub's slot gives way.
  virtual void open(HubPlace place) = 0;
  /// Closes the dialog in the slot and takes over: a full warehouse, a due tutorial, else `goTo`.
  virtual void TtyOpenStudy(std::optional<HubPlace> goTo) = 0;
  /// Whether the warehouse is full. If it is, the player is asked to clear it.
  virtual bool cheakBagIsFull() = 0;
  /// Shows a pending level-up of the family over a dialog.
  virtual void TryLiveup(Node& over) = 0;

  /// Gold and gems read as they do now until `updateUserMoney`, while some of them still fly there.
  virtual void holdUserMoney() = 0;
  virtual void updateUserMoney() = 0;
  virtual void ResumeMusic() = 0;

  /// The gem counter, for what flies there.
  virtual Node& gemTxt() = 0;
  /// The mask over the hub's bars, for the spotlight of a page that lies below them.
  virtual Node& zhezhao() = 0;
};

}  // namespace app
