/*
 * Shows a hall hero as a card with bust, one number and duty marks. The constructor draws what
 * stays fixed, name and quality, and leaves the rest to updateVahalla, which owners can call again
 * after the records change. The optional arrID_ decides between an attribute and the hero's power,
 * and showsDuties_ decides whether a refresh touches the marks.
 */
#include "app/Dlgs/Portraits/VahallaUnit.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "platform/base/Concat.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

// A number without a quantity gives an empty caption.
std::string captionOf(int arrID) {
  const QuantityRow* row = guardedQuantity(arrID);
  return row ? concat(row->name, "：") : "";
}

}  // namespace

// The members are set in the order of their declaration: hero_ and view_ must come before figure_,
// which is built from both. The parameter has been moved from by then, so the code reads hero_.
VahallaUnit::VahallaUnit(std::shared_ptr<HallHero> hero, std::optional<int> arrID)
    : hero_(std::move(hero)),
      arrID_(arrID),
      view_(addLayout("ui/yuanlaohui7UI.json", "Panel_13")),
      figure_(addBust(view_.panel("moxing"), looksOf(*hero_))) {
  showNamePlate(view_, hero_->heroName, hero_->pinzhi);
  showQualityFrame(view_, "kuang", hero_->pinzhi);
  updateVahalla();
}

void VahallaUnit::updateVahalla() {
  // A null answer keeps the record held so far, so hero_ stays valid for the lines below.
  if (auto hero = herodatamgr.getVahallaHeroData(hero_->onlyID)) hero_ = std::move(hero);
  figure_.ChangeEquips(looksOf(*hero_));
  if (arrID_) view_.text("zhanli2").set(captionOf(*arrID_));
  view_.text("zhanli3").set(arrID_ ? HeroDataMgr::getVahallaTheArrVal(*hero_, *arrID_) : hero_->zhanli);
  if (!showsDuties_) return;
  showDefenceMark(view_, *hero_);
  showGuardMark(view_, *hero_);
}

void VahallaUnit::setunSelect(bool frameVisible) {
  view_.widget("xuankuang1").setVisible(frameVisible);
}

void VahallaUnit::setOkSelect(bool chosen) {
  view_.widget("ok").setVisible(chosen);
}

void VahallaUnit::setVahalla() {
  // The constructor has already drawn the marks, so they are hidden here, and the flag keeps later
  // refreshes from bringing them back.
  showsDuties_ = false;
  view_.hide("fangshou").hide("zhanwei");
}

}  // namespace app
