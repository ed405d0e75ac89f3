/*
 * Runs the line-up editor around the data in herodatamgr. A tap on a card or a button only sends a
 * request; the figures, ticks, formation and power are redrawn by refresh from the current data.
 * The cards are made by fillRoster, and refresh updates them in place. Derived dialogs call
 * showLineup first and then adapt the layout it returns.
 */
#include "app/Dlgs/Lineups/LineupDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Lineups/ZhenXingDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Grid kRosterGrid{.columns = 4, .cell = {144, 180}, .gap = {25, 2}};
constexpr double kDefenderLift = 10;
// Goes out in place of a hero's id. It cannot be mistaken for one, since Lineup reads 0 as an
// empty slot.
constexpr uint32_t kEverybody = 0;
/// In the order of the formations' ids.
constexpr std::string_view kFormationIcons[] = {"xionglu", "fenghua", "shizi", "qunlang", "feima", "haiyao"};

}  // namespace

Layout& LineupDlg::showLineup(LineupKind kind) {
  BaseDlg::show();
  kind_ = kind;
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui8UI.json");
  popIn(*view_);

  addFamilyBadge(view_->panel("jiazuhuizhang1_0"), herodatamgr.vahallaInfo.huizhangID);
  // The lift applies to the defence alone; other kinds stand on the lower edge.
  figures_ = {*view_, LineupFigures::Side::Own, Lineup(kind),
              kind == LineupKind::Defence ? kDefenderLift : 0};
  // Set up before the follower of refresh, which goes through the cards that fillRoster makes.
  follow(*this, hallMembers, [this](const auto&) { fillRoster(); });

  view_->button("xia").onClick([this] { edit(kEverybody); });
  view_->button("xuanz").onClick([kind] { openDlg<ZhenXingDlg>(Shade::None, kind); });
  tellStoryOn(view_->button("gushi"), Story::Lineup);
  closeOn(view_->button("fanhui"));
  follow(*this, [this] { refresh(); });
  return *view_;
}

void LineupDlg::fillRoster() {
  // The order by power is settled here. refresh does not sort, so a card keeps its place when its
  // hero's power changes.
  const auto& heroes = hallByPower();
  view_->widget("noHeroes").setVisible(heroes.empty());

  Panel& area = view_->panel("yuanlao");
  area.removeChildren();
  // The handles go together with their cards, so that refresh does not meet those just removed.
  cards_.clear();
  auto& list = area.add<ListView>(area.size(), kRosterGrid);
  list.setName("roster").center();
  for (const auto& hero : heroes) {
    auto& card = list.addCell<VahallaUnit>(hero);
    card.setVahalla();
    card.onTap([this, &card] { selectAChild(card); });
    cards_.push_back(card);
  }
}

void LineupDlg::selectAChild(VahallaUnit& card) {
  // The card is marked as tapped only if the request was accepted; a refused one leaves the
  // selection as it was.
  if (edit(card.vahallaInfo()->onlyID)) tapped_.select(card);
}

/// Not while a fight is being decided: its playback shows the line-up.
bool LineupDlg::edit(uint32_t onlyID) {
  // The check for a pending fight comes first, so that during one no request is sent at all.
  return !pendingRequests.has<StartArenaFight>() && ask(EditLineup{onlyID, kind_});
}

void LineupDlg::refresh() {
  const Lineup lineup(kind_);
  // Must come before the loop: holds answers from the figures placed here, and would otherwise
  // tick the cards by the previous line-up.
  figures_.show(lineup);
  for (const auto& card : cards_) {
    card->updateVahalla();
    card->setOkSelect(figures_.holds(card->vahallaInfo()->onlyID));
  }
  showStrength(*view_, zhenXingID(), lineup.power());
}

void LineupDlg::showStrength(Layout& view, int zhenXingID, int64_t power) {
  showFormationIcon(view, zhenXingID);
  // Without a row for the formation the label keeps its former text.
  if (const auto row = config.find<ZhenXingRow>(zhenXingID)) view.text("zengyan_0_1").set(row->name);
  view.text("s1_0").set(power);
}

void LineupDlg::showFormationIcon(Layout& view, int zhenXingID, std::string_view suffix) {
  // Ids count from 1, so formation 3 shows "shizi" and hides the other five. An id outside 1 to 6,
  // such as 0, hides them all.
  for (int id = 1; const std::string_view icon : kFormationIcons)
    view.widget(concat(icon, suffix)).setVisible(id++ == zhenXingID);
}

int LineupDlg::zhenXingID() const {
  // The two kinds keep separate formations, so choosing one for the attack leaves that of the
  // defence alone.
  const ArenaInfo& arena = herodatamgr.vahallaInfo;
  return kind_ == LineupKind::Defence ? arena.zhenxing : arena.zhenxing2;
}

}  // namespace app
