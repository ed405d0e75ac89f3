/*
 * Shows one buff as an icon with its amount and flashes both when the amount changes. The
 * constructor draws the first state without a flash; later changes come in through
 * update_buffInfo. That stores the new record first, because the drawing methods take no argument
 * and read buff_.
 */
#include "app/Dlgs/RunCells/MonsterBuffUnit.h"

#include <algorithm>
#include <cstdlib>

#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Dlgs/BuffDisplay.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kBuffsWithoutPercentSign[] = {64, 65, 66};
constexpr double kChangeSeconds = 0.3;

}  // namespace

MonsterBuffUnit::MonsterBuffUnit(const tagBuff& buff, Row<SkBuffRow> row)
    : view_(addLayout("ui/buff2.json")), buff_(buff), row_(std::move(row)) {
  setName(concat("buff", buff.buffId));
  showPicture(view_.panel("tubiao"), row_->picID1);
  writeAmount();
}

bool MonsterBuffUnit::update_buffInfo(const tagBuff& buff) {
  // Only the amount counts as a change: a record that differs just in other fields is dropped, and
  // buff_ keeps the old one.
  if (buff.effectVal == buff_.effectVal) return false;
  buff_ = buff;
  writeAmount();
  effecVal_change();
  showBuffImgBig();
  return true;
}

void MonsterBuffUnit::writeAmount() {
  Text& amount = view_.text("shuju");
  if (row_->xianshi == BuffDisplay::Plain) amount.set(buff_.effectVal);
  if (row_->xianshi == BuffDisplay::Percent) amount.set(buff_.effectVal, "%");
}

void MonsterBuffUnit::effecVal_change() {
  view_.hide("shuju");
  // The flash shows the magnitude, so -3 and 3 look alike. Widening to 64 bits comes before abs,
  // which would overflow on the lowest 32-bit value.
  auto& number = view_.panel("shuzi").add<Digits>("explorecommon/number/numberChange/juesejian.png",
                                                  Vec2{22, 29}, "/", std::abs(int64_t(buff_.effectVal)));
  // The sign goes by the buff's id here, but by the row's xianshi in writeAmount.
  if (!std::ranges::count(kBuffsWithoutPercentSign, buff_.buffId))
    number.add<Image>("explorecommon/baifen.png").setAnchor({1, 0}).setPosition({number.size().x + 25, 0});
  number.center().run(sequence(delay(kChangeSeconds), removeSelf()));
  // The text returns as the flash goes. For Plating it stays hidden after the first change.
  if (buff_.buffId != BuffId::Plating) after(kChangeSeconds, [this] { view_.show("shuju"); });
}

void MonsterBuffUnit::showBuffImgBig() {
  addPicture(view_.panel("tubiao"), row_->picID3).run(sequence(delay(kChangeSeconds), removeSelf()));
}

}  // namespace app
