#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Common/Config/Cells.h"
#include "app/Network/messages/Buffs.h"

namespace app {

struct SkBuffRow;

/// The icon of one buff on a monster's head, with its amount.
class MonsterBuffUnit : public BaseSprite {
 public:
  MonsterBuffUnit(const tagBuff& buff, Row<SkBuffRow> row);

  const tagBuff& buff() const { return buff_; }
  /// Shows a new amount, with a flash. False when it is the same as before.
  bool update_buffInfo(const tagBuff& buff);

 private:
  void writeAmount();
  void effecVal_change();
  void showBuffImgBig();

  Layout& view_;
  tagBuff buff_;
  Row<SkBuffRow> row_;
};

}  // namespace app
