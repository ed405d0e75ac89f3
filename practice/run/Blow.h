#pragma once
#include "app/Common/Constants/RunResults.h"

namespace practice::run {

using namespace app;

struct Blow {
  int from = 0;
  int to = 0;
  int skill = 0;  ///< 0: there was no blow
  int damageType = 0;
  int hpLoss = 0;
  int shieldLoss = 0;  ///< of a monster: armour
  BlowLuck::Value crit = BlowLuck::None;
  BlowLuck::Value dodge = BlowLuck::None;
  bool onWeakness = false;
  int metBuff = 0;  ///< the immunity that stopped it, or the ice that it shattered
};

/// A blow, and what the struck side did about it.
struct Clash {
  Blow blow;
  Blow answer = {};
  bool suppressed = false;  ///< a full gauge kept the monster from answering
};

}  // namespace practice::run
