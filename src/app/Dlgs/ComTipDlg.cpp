#include "app/Dlgs/ComTipDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Network/messages/Buffs.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// How the value of a buff is written between the two pieces of its text (`xianshi`).
enum ValueForm { Percent = 1, Plain = 2, PercentOrPlain = 3, FromAttack = 5 };

/// The hero strikes from hiding with his attack and what his equipment adds to that.
int hiddenStrike() {
  const auto heros = herodatamgr.getAllHeroData();
  if (heros.empty()) return 0;
  return heros.front()->getToatl_att() +
         heros.front()->GetEquipValAddByType(eEffect_Attribute::EFFECT_ADD_TOUXI_HURT);
}

}  // namespace

void ComTipDlg::show(Kind curFlag, int id) {
  open(curFlag == Kind::Talent ? talentTip(id) : professionTip(id));
}

void ComTipDlg::show(Kind curFlag, const tagBuff& sInfo, BuffTipOwner* Eui) {
  Eui_ = Eui;
  open(curFlag == Kind::HeroBuff ? heroBuffTip(sInfo) : cardSetBuffTip(sInfo));
}

void ComTipDlg::open(const TipText& text) {
  BaseSmallDlg::show();
  Layout& view = add<Layout>("ui/jinengshuoming.json");
  view.center();
  view_ = view;
  if (text.known) view.text("jinengming").set(text.name);
  if (text.describes) view.text("miaoshu").set(text.description);
  view.setScale(0.2);
  view.run(scaleTo(0.1, 1));
}

void ComTipDlg::onTouchEvent(const Touch& touch) {
  if (view_->panel("Panel_6").screenBox().contains(touch.point)) return;
  coverDi.remove();
  if (Eui_) Eui_->onBuffTipClosed();
  remove();
}

TipText heroBuffTip(const tagBuff& shown) {
  auto row = config.getTheSkBuff(shown.buffId);
  if (!row) return {};
  TipText tip{true, row->note, {}, true};
  const Texts& pieces = row->buffHeroTipT;
  const auto own = herodatamgr.getBuffById(shown.buffId);
  const std::string value = own ? std::to_string(own->effectVal) : std::string();
  auto between = [&](const std::string& middle) { tip.description = pieces.nth(1) + middle + pieces.nth(2); };

  if (!row->buffRoomTipT.empty()) {
    tip.description = row->buffRoomTipT.nth(1);
  } else if (pieces.size() == 1) {
    tip.description = pieces.nth(1);
  } else if (pieces.size() == 2) {
    switch (int(row->xianshi)) {
      case Percent:
        between(value + "%");
        break;
      case Plain:
        between(value);
        break;
      case PercentOrPlain:
        between(row->value1 == 1 ? value + "%" : value);
        break;
      case FromAttack:
        between(std::to_string(hiddenStrike()));
        break;
      default:
        tip.describes = false;
    }
  } else if (row->xianshi == PercentOrPlain) {
    between(own ? std::to_string(own->buffCd) : std::string());
    tip.description += std::to_string(shown.effectVal) + pieces.nth(3);
  } else {
    tip.describes = false;
  }
  return tip;
}

TipText cardSetBuffTip(const tagBuff& shown) {
  auto row = config.getTheSkBuff(shown.buffId);
  if (!row) return {};
  const Texts& pieces = row->buffHeroTipT;
  const std::string value = std::to_string(shown.effectVal);
  if (pieces.size() == 2) {
    return {true, row->note, pieces.nth(1) + value + (row->value1 == 1 ? "%" : "") + pieces.nth(2), true};
  }
  return {true, row->note,
          pieces.nth(1) + std::to_string(shown.buffCd) + pieces.nth(2) + value + pieces.nth(3), true};
}

TipText talentTip(int id) {
  auto row = config.getTianfuArr(id);
  if (!row) return {};
  const Texts parts = Config::splitString(row->name1, "|");
  return {true, row->name, parts.nth(1) + row->link.text() + "%" + parts.nth(2), true};
}

TipText professionTip(int id) {
  auto row = config.getArmConf(id);
  if (!row) return {};
  return {true, row->name, row->miaoshu, true};
}

}  // namespace app
