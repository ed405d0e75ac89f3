#pragma once
#include "platform/scene/Node.h"

namespace platform {
class ListView;
}

/// Every feature of the engine on one screen, for a check by eye.
class Gallery : public platform::Scene {
 public:
  Gallery();

 private:
  void showHall(platform::Node& hall);
  void showWords(platform::Node& card);
  void showMasks(platform::Node& card);
  void showList(platform::ListView& list);
  void showActions(platform::Node& card);
  void showLooks(platform::Node& card);
};
