/*
 * Shows one guardian slot and sends its level-ups and changes of guardian. A GuardianSlot holds a
 * copy of the record, so the functions here build a new one from atrrID_ whenever they need
 * current values. One follow redraws level and figures; a second redraws the portrait only from
 * what looks() yields. Requests change nothing on their own: the new state comes back through the
 * player's data, and the answer to a level-up only clears raising_ and plays the effects.
 */
#include "app/Dlgs/Guardians/FamilyGuardDatail.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Dlgs/Guardians/GuardianSlot.h"
#include "app/Dlgs/Guardians/SlotEffect.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr LevelUpLook kCosts{.piecesPanel = "suipianTxt_1", .goldText = "jiaqian"};

/// The panel that shows the rule of a slot, with its texts.
struct RulePanel {
  // The fields after panel are widget names, so showValues can fill either layout with the same
  // code.
  std::string_view panel, name, source, percent, result;
};
constexpr RulePanel kCombatPanel{"Image_53", "shuzhi4", "shuzhi1", "shuzhi2", "shuzhi3"};
constexpr RulePanel kIdlePanel{"guaji", "shuzhi41", "shuzhi11", "shuzhi21", "shuzhi61"};

const RulePanel& panelOf(const GuardianSlot& slot) {
  return slot.isCombat() ? kCombatPanel : kIdlePanel;
}

}  // namespace

void FamilyGuardDatail::show(int atrrID) {
  BaseDlg::show();
  // Set ahead of the callbacks below, which all find their slot through it.
  atrrID_ = atrrID;
  addBackdrop();
  view_ = addLayout("ui/shouhubiangengUI.json");
  const GuardianSlot slot(atrrID);
  view_->show(panelOf(slot).panel).text(panelOf(slot).name).set(slot.name());
  follow(*this, [this] {
    showLevel(GuardianSlot(atrrID_));
    showValues(GuardianSlot(atrrID_));
  });
  follow(
      *this, [this] { return GuardianSlot(atrrID_).looks(); },
      [this](const auto&) { showGuardian(GuardianSlot(atrrID_)); });
  popIn(*view_);

  view_->button("shengji").onClick([this] { levelUp(); });
  for (const auto name : {"genghuan", "xuanze"}) view_->button(name).onClick([this] { chooseGuardian(); });
  backOn(view_->button("fanhui"));
  onAnswer<LevelUpGuardianSlot>([this](const auto& sent, const auto& reply) {
    // An answer for another slot must not clear raising_ or flash the figures of this one.
    if (reply.result == 0 && sent.slot == atrrID_) onLevelRose();
  });
}

void FamilyGuardDatail::showLevel(const GuardianSlot& slot) {
  view_->text("dengji").set(slot.record().lev);
  view_->text("miaoshu").setMarkup(slot.description());

  // At the highest level there is no cost row: "manji" replaces "xiayiji" and affordable stays
  // false.
  const auto cost = slot.stepCost();
  view_->showOnly(cost ? "xiayiji" : "manji", {"xiayiji", "manji"});
  bool affordable = false;
  if (cost) {
    const GuardianSlot next = slot.next();
    const double gain = next.flatBonus() - slot.flatBonus();
    view_->text("xiayiji_2").set("转化", next.percent(), "%");
    // The gain is the difference between two levels: 20 now and 25 next shows 5. Where the next
    // level adds nothing, the line is emptied rather than showing an increase of 0.
    view_->text("xiayiji_2_0").set(gain != 0 ? concat(slot.gift(), "增加", gain) : "");
    affordable = showStepCost(*view_, {slot.record().pieceNum, cost->suipian, cost->jinbi}, kCosts);
  } else {
    hideStepCost(*view_, kCosts);
  }
  view_->button("shengji").setUsable(affordable);
  // Comes after setUsable, so that a redraw during a request cannot give the button back just
  // because the next step is affordable.
  if (raising_) view_->button("shengji").setEnabled(false);
}

void FamilyGuardDatail::showValues(const GuardianSlot& slot) {
  const RulePanel& panel = panelOf(slot);
  view_->text(panel.source).set(slot.sourceValue());
  view_->text(panel.percent).set(slot.percent(), "%");
  if (slot.isCombat()) {
    view_->text(panel.result).set(slot.aptitude());
    view_->text("shuzhi5_0").set(slot.gift());
    view_->text("shuzhi6").set(slot.activeBonus());
  } else {
    // The percent sign is left out for an empty slot, which shows a bare 0.
    view_->text(panel.result).set(slot.idleBonus(), slot.guardian() ? "%" : "");
  }
}

void FamilyGuardDatail::showGuardian(const GuardianSlot& slot) {
  const auto& guardian = slot.guardian();
  view_->widget("juese").setVisible(guardian != nullptr);
  // The slot's own icon stands in for the portrait. Its widget is numbered by place(), not by the
  // slot number.
  view_->widget(concat("tubiao", slot.place())).setVisible(!guardian);
  view_->showOnly(guardian ? "genghuan" : "xuanze", {"genghuan", "xuanze"});
  // The old figure goes first, even when no new one follows; otherwise a replaced guardian would
  // stay beneath the next.
  view_->widget("juese_rongqi").removeChildren();
  if (guardian) showHeroStand(*view_, *guardian, looksOf(*guardian));
}

// A refusal leaves the button disabled until the dialog is opened again.
void FamilyGuardDatail::levelUp() {
  raising_ = ask(LevelUpGuardianSlot{atrrID_});
  // Redraws at once with raising_ set, so the button is disabled before the answer comes.
  showLevel(GuardianSlot(atrrID_));
}

void FamilyGuardDatail::onLevelRose() {
  raising_ = false;
  const GuardianSlot slot(atrrID_);
  const auto flash = [this](std::string_view text) { playSlotEffect(view_->text(text), "shengji"); };
  flash(panelOf(slot).percent);
  // The percentage belongs to the level and has flashed already. The remaining figures come from
  // the guardian, so an empty slot has no rise to show.
  if (!slot.guardian()) return;
  if (slot.isCombat()) flash("shuzhi6");
  flash(panelOf(slot).result);
}

void FamilyGuardDatail::chooseGuardian() {
  // The picker would mark the guardian who is being replaced, and answer with him.
  if (pendingRequests.has<SetGuardian>() || pendingRequests.has<GuardAllSlots>()) return;
  curDlg_.open<VahallaListDlg>(Shade::None, HallPick{.arrID = atrrID_,
                                                     .vahallaID = GuardianSlot(atrrID_).record().vahallaID,
                                                     .SelectVahallaFinished = [this](uint32_t onlyID) {
                                                       SelectVahallaFinished(onlyID);
                                                     }});
}

void FamilyGuardDatail::SelectVahallaFinished(uint32_t onlyID) {
  // Picking the guardian who already holds the slot sends nothing. The record is read anew, since
  // it may have changed while the picker was open.
  if (onlyID != GuardianSlot(atrrID_).record().vahallaID) ask(SetGuardian{atrrID_, onlyID});
}

}  // namespace app
