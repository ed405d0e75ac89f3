#pragma once
#include <string_view>

namespace app {

class HeroData;
struct MazeElementRow;

/// What a tap on an object comes to, by the object's kind and by what the hero has already.
struct PickUp {
  std::string_view refusal = {};  ///< the key of a tip; the object is then left alone
  bool asksServer = true;
  bool showsName = false;
};

/// Sends nothing: it only decides.
PickUp IsTouchedElementSendMsg(const MazeElementRow& object, const HeroData& hero);

}  // namespace app
