#pragma once
#include "app/Battle/Shared/RunPart.h"

namespace app {

struct InheritedAttrsChanged;

/// Floats an attribute that the hero has gained over the board, and counts it. In the lake's room that spends
/// the lake.
class AttributeGains : public RunPart {
 public:
  explicit AttributeGains(RunParts& run);

 private:
  void onUpdateJichengAttr(const InheritedAttrsChanged& push);
};

}  // namespace app
