/*
 * Leads from a first page to three lists and from their cells to the details. `showPage` is the
 * hub: it shows one page and refills its list, for monsters and cards by reselecting the first
 * filter, whose callback does the listing. A tap on a cell opens a monster's dialog, a card in the
 * slot or a note inside this dialog. Monsters and effects share one selection frame, so at most
 * one is marked at a time.
 */
#include "app/Dlgs/Bestiary/MonsterNoteDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Bestiary/EffectUnit.h"
#include "app/Dlgs/Bestiary/MonsterNoteUnit.h"
#include "app/Dlgs/Bestiary/MonsterTipsDlg.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kFirstPage = "shouye";
constexpr std::string_view kMonsterPage = "guaiwu";
constexpr std::string_view kCardPage = "ka";
constexpr std::string_view kEffectPage = "xiaoguo1";

// Shorter lists are filled up with empty cells to this number.
constexpr int kFewestMonsterPlaces = 24;
constexpr double kCardDetailDelay = 0.05;

/// The filters of the monster page, and whom each lists.
constexpr struct {
  const char* button;
  std::vector<int> (*ids)(const Config& sheets);
} kMonsterFilters[] = {
    {"quanbu", getAllMonsterID},
    {"putong", getAllCommonMonsterID},
    {"jingying", getAllJingyingMonsterID},
    {"boss", getAllBossMonsterID},
};

/// The filters of the card page, and the `jinengleixing` that each lists.
constexpr struct {
  const char* button;
  int kind;
} kCardFilters[] = {{"zhandou", 1},   {"fangyu", 2}, {"moneng", 5},
                    {"qiancheng", 6}, {"yingmi", 4}, {"shengcun", 3}};

// Keeps the order of the table, because the number that a tab reports is used as the index into
// that same table.
std::vector<Tabs::Tab> tabsOf(const auto& filters) {
  std::vector<Tabs::Tab> tabs;
  for (const auto& filter : filters) tabs.push_back({filter.button});
  return tabs;
}

}  // namespace

void MonsterNoteDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/tujian1.json");
  popIn(*view_);
  monsterFilters_.wire(*view_, tabsOf(kMonsterFilters), [this](int filter) { listMonsters(filter); });
  cardFilters_.wire(*view_, tabsOf(kCardFilters), [this](int filter) { listCards(filter); });

  view_->button("guai").onClick([this] { showPage(kMonsterPage); });
  view_->button("kapai").onClick([this] { showPage(kCardPage); });
  view_->button("xiaoguo").onClick([this] { showPage(kEffectPage); });
  tellStoryOn(view_->button("gushi"), Story::Bestiary);
  view_->button("fanhui").onClick([this] { onBackBtn(); });
}

void MonsterNoteDlg::showPage(std::string_view page) {
  view_->showOnly(page, {kFirstPage, kMonsterPage, kCardPage, kEffectPage});
  // Reselecting runs the filter's callback, which fills the list. Without it the page would open
  // with whatever it listed before, or empty at first.
  if (page == kMonsterPage) monsterFilters_.reselect(1);
  if (page == kCardPage) cardFilters_.reselect(1);
  if (page == kEffectPage) listEffects();
}

void MonsterNoteDlg::onBackBtn() {
  // Leaves the dialog only from the first page; from the others it goes back there.
  if (view_->widget(kFirstPage).visible()) return back();
  showPage(kFirstPage);
}

void MonsterNoteDlg::listMonsters(int filter) {
  ListView& list = view_->list("rongqi");
  list.clear();
  // Tabs count from 1 and the table from 0: filter 4 takes entry 3, the bosses.
  const std::vector<int> ids = kMonsterFilters[filter - 1].ids(config);
  for (const int id : ids) {
    MonsterNoteUnit& cell = list.addCell<MonsterNoteUnit>(*config.find<MonsterRow>(id));
    cell.onTap([this, &cell, id] {
      // A monster not yet seen gives only the sound, so that its page does not reveal it.
      if (cell.isSeen()) {
        select(cell.selectionFrame());
        openDlg<MonsterTipsDlg>(Shade::None, id);
      }
      soundhelper.simplePlayEffect(SoundId::TapCell);
    });
  }
  // With 5 monsters 19 empty cells follow; with 24 or more none do.
  for (int place = int(ids.size()); place < kFewestMonsterPlaces; ++place) list.addCell<Node>();
}

void MonsterNoteDlg::listCards(int filter) {
  ListView& list = view_->list("rongqi2");
  list.clear();
  // The tab gives a position and the table its kind: the third tab, `moneng`, lists kind 5.
  for (const int id : getSkillIDsByType(config, kCardFilters[filter - 1].kind))
    list.addCell<SkUnit>(CardUse::View, Card{id}, [this, id](CardCell&) { OpenSkillCard(id); });
}

void MonsterNoteDlg::listEffects() {
  ListView& list = view_->list("rongqi3");
  list.clear();
  for (const int id : getAllEffectIDs(config)) {
    const auto effect = config.find<TushuGuanRow>(id);
    EffectUnit& cell = list.addCell<EffectUnit>(*effect);
    // The cell is captured by reference, which holds because the handler belongs to the cell
    // itself.
    cell.onTap([this, &cell, effect] {
      select(cell.selectionFrame());
      showNote(*effect);
    });
  }
}

void MonsterNoteDlg::select(Node& frame) {
  // The cell of the last frame may have gone when its list was refilled, so the handle is tested
  // first.
  if (selectionFrame_) selectionFrame_->setVisible(false);
  selectionFrame_ = frame.setVisible(true);
}

void MonsterNoteDlg::OpenSkillCard(int skillID) {
  // The id is captured by value, as the card opens only after the delay. If two taps come within
  // it, the slot keeps the later card alone.
  after(kCardDetailDelay, [this, skillID] {
    cardDetail_.open<SkCardDlg>(Shade::Dark, CardDetail{CardUse::View, Card{skillID}});
  });
}

void MonsterNoteDlg::showNote(const TushuGuanRow& effect) {
  // Makes way for the new one, so that notes do not pile up.
  note_.remove();
  note_ = addLayout("ui/tujian7.json");
  // A fresh cell without a tap handler, so the picture in the note only shows the effect.
  note_->panel("tujian6").add<EffectUnit>(effect).center();
  note_->text("z1").set(effect.bufftip1);
  note_->text("z2").set(effect.bufftip);
  note_->button("guanbi").onClick([this] { note_.remove(); });
}

}  // namespace app
