#include "app/Dlgs/Lineups/LineupDlg.h"

#include "app/Base/Ask.h"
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
constexpr uint32_t kEverybody = 0;
/// In the order of the formations' ids.
constexpr std::string_view kFormationIcons[] = {"xionglu", "fenghua", "shizi", "qunlang", "feima", "haiyao"};

enum Edit { Nothing = 0, PutIn = 1, TakenOut = 2, AllTakenOut = 3 };

}  // namespace

Layout& LineupDlg::showLineup(LineupKind kind) {
  BaseDlg::show();
  kind_ = kind;
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui8UI.json");
  popIn(*view_);

  addFamilyBadge(view_->panel("jiazuhuizhang1_0"), herodatamgr.vahallaInfo.huizhangID);
  figures_ = {*view_, LineupFigures::Side::Own, Lineup(kind),
              kind == LineupKind::Defence ? kDefenderLift : 0};
  fillRoster();
  refresh();

  view_->button("xia").onClick([kind] { ask(EditLineup{kEverybody, int(kind)}); });
  view_->button("xuanz").onClick([kind] { openDlg<ZhenXingDlg>(Shade::None, kind); });
  tellStoryOn(view_->button("gushi"), Story::Lineup);
  closeOn(view_->button("fanhui"));
  listen<EditLineupResult>([this](const EditLineupResult& reply) { onLineupEdited(reply); },
                           ListenOrder::LaterScreens);
  listen<ChooseFormationResult>([this](const ChooseFormationResult&) { refresh(); },
                                ListenOrder::LaterScreens);
  return *view_;
}

void LineupDlg::fillRoster() {
  const auto& heroes = hallByPower();
  view_->widget("noHeroes").setVisible(heroes.empty());

  Panel& area = view_->panel("yuanlao");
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
  if (ask(EditLineup{card.vahallaInfo()->onlyID, int(kind_)})) tapped_.select(card);
}

void LineupDlg::onLineupEdited(const EditLineupResult& reply) {
  if (const auto* sent = pendingRequests.answered<EditLineup>(); sent && sent->kind != int(kind_)) return;
  switch (reply.result) {
    case Nothing:
      return;
    case PutIn:
      figures_.place(reply.toGrid, herodatamgr.getVahallaHeroData(reply.onlyID).get());
      break;
    case TakenOut:
      figures_.place(reply.toGrid, nullptr);
      break;
    case AllTakenOut:
      figures_.clear();
      break;
  }
  refresh();
}

void LineupDlg::refresh() {
  for (const auto& card : cards_) card->setOkSelect(figures_.holds(card->vahallaInfo()->onlyID));
  showStrength(*view_, zhenXingID(), Lineup(kind_).power());
}

void LineupDlg::showStrength(Layout& view, int zhenXingID, int64_t power) {
  showFormationIcon(view, zhenXingID);
  if (const auto row = config.find<ZhenXingRow>(zhenXingID)) view.text("zengyan_0_1").set(row->name);
  view.text("s1_0").set(power);
}

void LineupDlg::showFormationIcon(Layout& view, int zhenXingID, std::string_view suffix) {
  for (int id = 1; const std::string_view icon : kFormationIcons)
    view.widget(concat(icon, suffix)).setVisible(id++ == zhenXingID);
}

int LineupDlg::zhenXingID() const {
  const ArenaInfo& arena = herodatamgr.vahallaInfo;
  return kind_ == LineupKind::Defence ? arena.zhenxing : arena.zhenxing2;
}

}  // namespace app
