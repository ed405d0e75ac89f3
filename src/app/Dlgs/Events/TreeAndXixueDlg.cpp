/*
 * Offers a choice on one of several panels of a shared layout, then plays the outcome that the
 * owner asks for. A table maps the panel kind to its widgets, so the same code fills and wires
 * them all. The handles hold the phase: while view_ exists a tap on the backdrop gives up, and
 * once a dream has replaced it the tap ends the dream. During the other outcomes neither exists,
 * and taps do nothing. The owner decides which outcome to play and awaits the returned task.
 */
#include "app/Dlgs/Events/TreeAndXixueDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kCampfireMusic = 103;
constexpr int kSlimeFedEffect = dbEID::ID_518;
constexpr int kMushroomEffect = dbEID::ID_517;
constexpr int kMonkeyEffect = dbEID::ID_523;
constexpr int kDreamEffect = dbEID::ID_522;
constexpr Vec2 kMonkeyPlace{360, 770};

/// The widgets of a panel.
struct PanelWidgets {
  EventPanel kind;
  // An empty name means that the panel has no such widget; the code that writes texts and wires
  // the kill button skips it.
  std::string_view panel, giveButton, giveText, killButton = {}, killText = {};
  std::vector<std::string_view> notes = {};  ///< for the notes of the choice, in their order
};

// clang-format off
const PanelWidgets kPanels[] = {
    {EventPanel::BloodSucker, "xixue",    "geixue",     "miaoshu1", "ganta",  "miaoshu2"},
    {EventPanel::TreePeople,  "shuri",    "geishuijin", "miaoshu3", "ganta2", "miaoshu4"},
    {EventPanel::BullHead,    "niutou",   "geika",      "miaoshu9", "ganta3", "miaoshu10"},
    {EventPanel::Slime,       "shilaimu", "weita",      {},         {}, {}, {"miaoshu6_1", "miaoshu6_2", "miaoshu6"}},
    {EventPanel::Mushroom,    "mogu",     "chita",      "miaoshu5", {}, {}, {"miaoshu5_1"}},
    {EventPanel::Monkey,      "houzi",    "fang",       {},         {}, {},
                              {"miaoshu7_1", "miaoshu7_2", "miaoshu7_3", "miaoshu7_4", "miaoshu7"}},
    {EventPanel::CardGift,    "songka",   "lingqu",     {}},
    {EventPanel::Campfire,    "gouhuo",   "shuijiao",   "miaoshu8"},
};
// clang-format on

const PanelWidgets* widgetsOf(EventPanel kind) {
  const auto found = std::ranges::find(kPanels, kind, &PanelWidgets::kind);
  return found == std::end(kPanels) ? nullptr : found;
}

/// The name that a code of the sheets or the server stands for.
struct Named {
  int code;
  std::string_view name;
};
constexpr Named kSlimes[] = {{3, "ruanni1"}, {4, "ruanni2"}, {5, "ruanni4"}};
constexpr Named kMushrooms[] = {{7, "zi"}, {8, "hong"}, {9, "bandian"}};
constexpr Named kDreams[] = {{70, "meimeng"}, {50, "chongpei"}, {30, "wumeng"}};

// Codes outside the table get the fallback name: slime variant 4 gives ruanni2, while 6 gives
// ruanni3.
std::string_view nameIn(std::span<const Named> table, int code, std::string_view otherwise) {
  const auto row = std::ranges::find(table, code, &Named::code);
  return row == table.end() ? otherwise : row->name;
}

std::string_view slimeFigure(int variant) {
  return nameIn(kSlimes, variant, "ruanni3");
}

/// The name of its picture and of the clip in which it is eaten.
std::string_view mushroomColour(int variant) {
  return nameIn(kMushrooms, variant, "lan");
}

std::string_view monkeyClip(FeedingGain getType, int getValue) {
  constexpr int kSmallPurse = 100;
  constexpr int kHardPenalty = 306;
  // Gold is split by amount: 100 still plays shaojiangli and 101 plays duojiangli. For other gains
  // only the value 306 selects dachengfa.
  if (getType == FeedingGain::Gold) return getValue > kSmallPurse ? "duojiangli" : "shaojiangli";
  return getValue == kHardPenalty ? "dachengfa" : "xiaochengfa";
}

/// A dream has three clips: this name with 1 for its opening, 2 for its loop and 3 for its end.
std::string_view dreamOf(int getNum) {
  return nameIn(kDreams, getNum, "emeng");
}

}  // namespace

void TreeAndXixueDlg::show(EventChoice choice) {
  choice_ = std::move(choice);
  BaseDlg::show();
  const PanelWidgets* widgets = widgetsOf(choice_.panel);
  // A kind without a table row gives up before anything is built. The lookup in showTexts() relies
  // on this, as it dereferences the pointer without a test.
  if (!widgets) return answer(choice_.onGiveUp);
  backdrop_ = addBackdrop();
  backdrop_->show("dianji");
  view_ = addLayout("ui/shijianUI.json");
  view_->show(widgets->panel);
  showTexts();
  showFigure();
  popIn(*view_);
  if (choice_.panel == EventPanel::Campfire) soundhelper.simplePlaySound(kCampfireMusic, true);

  backdrop_->onClick([this] { onBackdrop(); });
  giveBtn_ = view_->button(widgets->giveButton);
  giveBtn_->onClick([this] { give(); });
  // The kill button is wired only if the panel has one and the owner supplied an action.
  if (!widgets->killButton.empty() && choice_.onKill)
    view_->button(widgets->killButton).onClick(choice_.onKill);
}

void TreeAndXixueDlg::showTexts() {
  const auto write = [this](std::string_view widget, int textID) {
    // Text id 0 means no text, so the widget keeps what the layout gave it.
    if (!widget.empty() && textID != 0) view_->text(widget).set(config.localize(textID));
  };
  const PanelWidgets& widgets = *widgetsOf(choice_.panel);
  write(widgets.giveText, choice_.giveTextID);
  write(widgets.killText, choice_.killTextID);
  // Notes are counted from 1 and matched to the widgets by order; for the slime, note 3 goes to
  // miaoshu6.
  for (int note = 1; const std::string_view widget : widgets.notes) write(widget, choice_.notes.nth(note++));
}

void TreeAndXixueDlg::showFigure() {
  if (choice_.panel == EventPanel::Slime) view_->show(slimeFigure(choice_.variant));
  if (choice_.panel == EventPanel::Mushroom) view_->show(mushroomColour(choice_.variant));
}

void TreeAndXixueDlg::give() {
  // One gift at a time. A mushroom is no gift, and the server refuses a second bite.
  if (choice_.panel != EventPanel::Mushroom) setNoClick(false);
  // The button was locked before this call, so the owner may unlock it from within onGive. Nothing
  // else here unlocks it: to allow another gift, the owner calls setNoClick(true).
  if (choice_.onGive) choice_.onGive();
}

void TreeAndXixueDlg::onBackdrop() {
  if (view_) return answer(choice_.onGiveUp);
  // The closing clip runs first, and its end calls wakeUp_, which completes the task from
  // PlayGouhuoEffect().
  if (dream_) dream_->playOnce(dreamClip_ + "3", wakeUp_);
}

// The value goes straight to setUsable(), so true makes the button usable, in spite of the
// method's name.
void TreeAndXixueDlg::setNoClick(bool enabled) {
  if (giveBtn_) giveBtn_->setUsable(enabled);
}

void TreeAndXixueDlg::PlayHungrEff() {
  // The reply may come when the panel is gone, and the lines below need view_ and the give button.
  if (!view_ || choice_.panel != EventPanel::Slime) return;
  if (const auto option = config.find<RoomXuanxiangRow>(choice_.variant)) {
    auto cost = make<Layout>("ui/baoshipiaoziUI.json");
    // The cost is shown as a loss: a first value of 5 pops up as -5.
    cost->text("Label_3").set(-option->huafeiVals.nth(1));
    popUp(*view_, std::move(cost), view_->placeOf(*giveBtn_), kNumberPop);
  }
  playEffect(view_->widget("texiao"), kSlimeFedEffect);
}

void TreeAndXixueDlg::takePanelAway() {
  view_.remove();
  backdrop_->hide("dianji");
}

Task TreeAndXixueDlg::PlayEatEffect() {
  takePanelAway();
  // The clip has the same name as the picture shown before, so the mushroom that is eaten has the
  // colour of the one offered.
  return playEffect(*backdrop_, kMushroomEffect, {.clip = mushroomColour(choice_.variant)});
}

Task TreeAndXixueDlg::PlayMonkeyEffect(FeedingGain getType, int getValue) {
  takePanelAway();
  return playEffect(*backdrop_, kMonkeyEffect, {.clip = monkeyClip(getType, getValue), .at = kMonkeyPlace});
}

Task TreeAndXixueDlg::PlayGouhuoEffect(int getNum) {
  // Removing the panel switches onBackdrop() to the dream. The dianji widget is left visible,
  // unlike in takePanelAway(), because this outcome waits for a tap.
  view_.remove();
  dream_.remove();
  // For 70 the clips are meimeng1, meimeng2 and meimeng3; a number outside the table gives the
  // emeng clips.
  dreamClip_ = dreamOf(getNum);
  dream_ = addEffect(*backdrop_, kDreamEffect);
  dream_->playThen(dreamClip_ + "1", dreamClip_ + "2");
  Task dreamt;
  // The task has no end of its own. Its completion callback is kept in wakeUp_ until the player
  // taps.
  wakeUp_ = dreamt.done();
  return dreamt;
}

}  // namespace app
