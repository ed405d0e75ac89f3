#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// A checkpoint of the tower, labelled with the floor on which a run from it starts.
class PataChipUint : public BaseSprite {
 public:
  explicit PataChipUint(int record);

  void setChosen(bool chosen);

 private:
  Layout& view_;
};

}  // namespace app
