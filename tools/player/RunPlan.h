#pragma once

#include <cstdint>
#include <string>
#include <utility>

class Session;

namespace player {

/// The circumstances of one run, which all follow from its seed. An odd seed is a tour: a hero with high
/// health and low attack walks through a slice of all rooms with a slice of all cards and monsters, so that a
/// few tours meet every kind. An even seed plays a gate or a training as the server lays it out.
struct RunPlan {
  explicit RunPlan(uint32_t seed);
  /// No special circumstances: the player starts the run from the hub, and the seed only decides his taps.
  static RunPlan plain(uint32_t seed);

  /// Prepares the account of a session and starts the run at the server.
  void depart(Session& session) const;
  /// Called once in each room, when it has come to rest. Adds a slice of all monsters to the lairs of a tour.
  void furnish(Session& session) const;
  /// "gate 12, baihe, 2 messages a frame, 30 frames a second, double speed"
  std::string describe() const;

  uint32_t seed;
  std::string account;
  bool isTour = false;
  int gate = 0;              ///< 0 in a training, or if the hub chooses
  int training = 0;          ///< its room
  int messagesPerFrame = 0;  ///< 0: a burst arrives at once
  int framesPerSecond = 60;
  bool doubleSpeed = false;
  bool isHasty = false;  ///< he often taps as soon as the input is free, while the last exchange still plays
  bool isFrail = false;  ///< the hero is likely to die
  bool tightWarehouse = false;  ///< it is full after the first finds
  std::string variations;       ///< what the server sends as another might, by name (practice/Variations.h)

 private:
  RunPlan(uint32_t seed, std::string account) : seed(seed), account(std::move(account)) {}
};

}  // namespace player
