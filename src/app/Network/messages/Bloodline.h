/*
 * Declares the messages that list bloodlines, report a change to one, draw one and raise its
 * level. Requests name their answer through Reply, while the list and the change carry whole
 * XuemaiInfo entries.
 */
#pragma once
#include "app/Network/messages/Message.h"

// Bloodlines: drawing them and raising their level.
namespace app {

/// A bloodline.
struct XuemaiInfo {
  int id = 0;
  int lev = 0;  ///< 0: not owned
  int pieceNum = 0;
};

struct BloodlineList {
  static constexpr int id = 2851;
  std::vector<XuemaiInfo> allXuemais;
};

struct BloodlineChanged {
  static constexpr int id = 2856;
  XuemaiInfo oneXuemaiInfo;
};

// Reply also forward-declares the result in namespace app, so the definition below must stay in
// this namespace.
struct DrawBloodline {
  static constexpr int id = 2852;
  using Reply = struct DrawBloodlineResult;
  int flag = 1;
};

struct DrawBloodlineResult {
  static constexpr int id = 2853;
  int result = kAbsent;
  int xuemaiID = 0;
};

/// Also unlocks.
struct LevelUpBloodline {
  static constexpr int id = 2854;
  using Reply = struct LevelUpBloodlineResult;
  int xuemaiID = 0;
};

// Holds neither the bloodline nor its new level; here only BloodlineList and BloodlineChanged
// carry a level.
struct LevelUpBloodlineResult {
  static constexpr int id = 2855;
  int result = kAbsent;
};

}  // namespace app
