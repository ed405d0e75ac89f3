/*
 * Shows a small tip with a name and a description. Each `show` picks one of the free functions
 * below by kind; these build a `TipText` from config rows, and `open` puts it on screen. A missing
 * row gives an empty `TipText`, so the tip still opens, with the texts of its layout.
 */
#include "app/Dlgs/ComTipDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/BuffDisplay.h"
#include "app/Network/messages/Buffs.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// The hero strikes from hiding with his attack and what his equipment adds to that.
int hiddenStrike() {
  const auto hero = herodatamgr.currentHero();
  return hero ? hero->getToatl_att() + hero->GetEquipValAddByType(eEffect_Attribute::EFFECT_ADD_TOUXI_HURT)
              : 0;
}

/// What stands between the two pieces of a text; nothing for a form that has no such text.
std::optional<std::string> writtenValue(const SkBuffRow& row, const std::string& value) {
  // A value of 20 becomes "20%" as `Percent` and "20" as `Plain`. `Stacked` adds the sign only if
  // `value1` is 1, and `FromAttack` ignores the value and uses the hero's strike.
  switch (BuffDisplay(row.xianshi)) {
    case BuffDisplay::Percent:
      return value + "%";
    case BuffDisplay::Plain:
      return value;
    case BuffDisplay::Stacked:
      return row.value1 == 1 ? value + "%" : value;
    case BuffDisplay::FromAttack:
      return std::to_string(hiddenStrike());
    default:
      return {};
  }
}

}  // namespace

void ComTipDlg::show(Kind kind, int id) {
  // Any kind but `Talent` is treated as a profession.
  open(kind == Kind::Talent ? talentTip(id) : professionTip(id));
}

void ComTipDlg::show(Kind kind, const tagBuff& buff) {
  open(kind == Kind::HeroBuff ? heroBuffTip(buff) : cardSetBuffTip(buff));
}

void ComTipDlg::open(const TipText& text) {
  BaseSmallDlg::show();
  view_ = addLayout("ui/jinengshuoming.json");
  // A part that is not set leaves the layout's own text in place.
  if (text.name) view_->text("jinengming").set(*text.name);
  if (text.description) view_->text("miaoshu").set(*text.description);
  popIn(*view_, 0.2, 0.1);
}

void ComTipDlg::onTouchEvent(const Touch& touch) {
  // Only a touch outside "Panel_6" closes the tip. `view_` is set in `open`, so touches must not
  // arrive before it.
  if (!view_->panel("Panel_6").screenBox().contains(touch.point)) close();
}

TipText heroBuffTip(const tagBuff& shown) {
  const auto row = config.find<SkBuffRow>(shown.buffId);
  if (!row) return {};
  const Texts& pieces = row->buffHeroTipT;
  // The hero's own buff may be missing; the number taken from it is then left blank.
  const tagBuff* own = herodatamgr.getBuffById(shown.buffId);
  TipText tip{row->note, {}};
  // A room text takes precedence and is shown as it stands. Otherwise the number of pieces decides
  // how many values are set between them.
  if (!row->buffRoomTipT.empty()) {
    tip.description = row->buffRoomTipT.nth(1);
  } else if (pieces.size() == 1) {
    tip.description = pieces.nth(1);
  } else if (pieces.size() == 2) {
    const auto value = writtenValue(*row, own ? std::to_string(own->effectVal) : "");
    // Without a written value the description stays unset, and the tip shows only the name as its
    // own.
    if (value) tip.description = pieces.nth(1) + *value + pieces.nth(2);
  } else if (row->xianshi == BuffDisplay::Stacked) {
    // The first gap takes `buffCd` of the hero's buff, the second `effectVal` of the buff that was
    // passed in.
    const std::string rounds = own ? std::to_string(own->buffCd) : "";
    tip.description =
        pieces.nth(1) + rounds + pieces.nth(2) + std::to_string(shown.effectVal) + pieces.nth(3);
  }
  return tip;
}

TipText cardSetBuffTip(const tagBuff& shown) {
  const auto row = config.find<SkBuffRow>(shown.buffId);
  if (!row) return {};
  const Texts& pieces = row->buffHeroTipT;
  const std::string value = std::to_string(shown.effectVal);
  // Two pieces enclose the value: 20 with `value1` 1 reads "20%" between them. Any other count is
  // read as three pieces, with `buffCd` in the first gap and the value in the second.
  if (pieces.size() == 2)
    return {row->note, pieces.nth(1) + value + (row->value1 == 1 ? "%" : "") + pieces.nth(2)};
  return {row->note, pieces.nth(1) + std::to_string(shown.buffCd) + pieces.nth(2) + value + pieces.nth(3)};
}

TipText talentTip(int id) {
  const auto row = config.find<TianfuRow>(id);
  if (!row) return {};
  // `name1` holds the text before and after the number, parted by "|": "A|B" with a `link` of 5
  // gives "A5%B".
  const Texts parts = splitString(row->name1, "|");
  return {row->name, parts.nth(1) + row->link.text() + "%" + parts.nth(2)};
}

TipText professionTip(int id) {
  const auto row = config.find<ArmRow>(id);
  if (!row) return {};
  return {row->name, row->miaoshu};
}

}  // namespace app
