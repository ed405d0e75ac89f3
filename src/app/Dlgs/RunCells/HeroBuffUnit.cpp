/*
 * Shows a buff's icon and value, and animates changes of that value. The stored `info_` is what a
 * tap reports and what the next update is compared with, so an update replaces it before anything
 * is drawn. How the value appears depends on the display kind of the buff's row, which is looked
 * up anew each time.
 */
#include "app/Dlgs/RunCells/HeroBuffUnit.h"

#include <cstdlib>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/BuffDisplay.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr const char* kChangeDigits = "ui/explorecommon/number/numberChange/juesejian.png";
constexpr Vec2 kChangeGlyph{22, 29};
constexpr int kNameOrder = 1000;

bool followsChanges(BuffDisplay display) {
  return display == BuffDisplay::Percent || display == BuffDisplay::Plain;
}

}  // namespace

HeroBuffUnit::HeroBuffUnit(const tagBuff& info, std::function<void(const tagBuff&)> tapped)
    : view_(addLayout("ui/buff.json")), info_(info) {
  setName(concat("heroBuff", info.buffId));
  if (const auto row = config.find<SkBuffRow>(info.buffId)) showPicture(view_.panel("tubiao"), row->picID);
  showValue();
  // Passes the stored info at the time of the tap, so the receiver gets the latest accepted value
  // and not the one from construction.
  onClick([this, tapped = std::move(tapped)] { tapped(info_); });
}

void HeroBuffUnit::update_buffInfo(const tagBuff& info) {
  if (info.effectVal == info_.effectVal) return;
  // Compared before `info_` is overwritten, since afterwards both values would be equal.
  const bool grew = info.effectVal > info_.effectVal;
  info_ = info;
  if (followsChanges(displayOfBuff(info.buffId))) {
    showValue();
    flashDigits();
  } else {
    view_.hide("shuju");
  }
  // Only a gain pops up the name: 3 to 5 does, 5 to 3 does not.
  if (grew) showBuffNameEffect();
}

void HeroBuffUnit::showBuffNameEffect() {
  const auto row = config.find<SkBuffRow>(info_.buffId);
  if (!row || row->effect1.absent()) return;
  addPicture(*this, row->effect1, kNameOrder)
      .setPosition({27, 50})
      .setScale(2)
      .run(sequence(scaleTo(0.1, 1), delay(0.8), together(moveBy(0.4, {0, 3}), fadeTo(0.4, 180)),
                    removeSelf()));
}

void HeroBuffUnit::showValue() {
  const BuffDisplay display = displayOfBuff(info_.buffId);
  const bool stacked = display == BuffDisplay::Stacked;
  // The row is read without a check because a buff without one has display kind 0 and never counts
  // as stacked.
  const bool percent =
      display == BuffDisplay::Percent || (stacked && config.find<SkBuffRow>(info_.buffId)->value1 == 1);
  view_.text("shuju").set(info_.effectVal, percent ? "%" : "").setVisible(stacked || followsChanges(display));
}

void HeroBuffUnit::flashDigits() {
  // Only the size of the value is flashed, not its sign. It is widened first because the lowest
  // 32-bit number has no positive counterpart in 32 bits.
  view_.panel("shuzi")
      .add<Digits>(kChangeDigits, kChangeGlyph, "/", std::abs(int64_t(info_.effectVal)))
      .setPosition({36, 16})
      .run(sequence(delay(0.3), removeSelf()));
}

}  // namespace app
