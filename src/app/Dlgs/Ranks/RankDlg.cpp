/*
 * Shows several leaderboards in one layout by turning each kind of record into an `Entry`, so that
 * paging and drawing do not depend on the message. `show` wires the controls and sends the
 * request; the reply fills `rankings_` in tab order, and selecting the first tab then draws the
 * page. Tab and pager both lead to `showPage`, which needs at least one ranking.
 */
#include "app/Dlgs/Ranks/RankDlg.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "app/Dlgs/Ranks/OtherFamilyInfo.h"
#include "app/Dlgs/Ranks/RankRequests.h"
#include "app/Dlgs/Ranks/RankRows.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kRows = 6;
// The layout numbers the own row 8, apart from the six rows of a page.
constexpr int kOwnSlot = 8;
constexpr int kFirstTab = 1, kWealthTab = 2;

std::string levelOf(const FamilyRankInfo& family) {
  return concat("等级:", family.roleLevel);
}

std::string wealthOf(const FamilyRankInfo& family) {
  return playerdata.getTheMoneyString(family.totoalMoney);
}

std::string layerOf(const FamilyRankInfo& family) {
  return concat(family.maxLayer, "层");
}

std::string powerOf(const HallRankInfo& family) {
  return concat("战力", family.zhanli);
}

}  // namespace

template <class Record>
RankDlg::Ranking::Ranking(const std::vector<Record>& records, const Record& ownRecord,
                          std::string (*valueOf)(const Record&)) {
  // Both record types share these members; only the value differs, so `valueOf` turns it into text
  // here, once per reply.
  const auto entryOf = [&](const Record& record) {
    return Entry{record.roleID, record.huizhangID, record.nickName, record.roleLevel, valueOf(record)};
  };
  for (const Record& record : records) entries.push_back(entryOf(record));
  own = entryOf(ownRecord);
}

void RankDlg::show(Board board) {
  BaseDlg::show();
  board_ = board;
  addBackdrop();
  view_ = addLayout("ui/paihangbang.json");
  popIn(*view_);
  view_->widget("tabs").setVisible(board == Board::Level);
  view_->widget("towerCaption").setVisible(board == Board::Tower);
  view_->widget("hallCaption").setVisible(board == Board::Hall);

  tabs_.wire(*view_, {{"dengji"}, {"caifu"}, {"cengji"}}, [this](int) {
    // Back to the first page, since the list of the new tab may have fewer pages.
    pager_.setPage(1);
    showPage();
  });
  // Until the reply comes there is no ranking for `showPage` to index, so tabs are refused.
  tabs_.allowIf([this](int) { return !rankings_.empty(); });
  pager_.wire(*view_, {.perPage = kRows}, [this] { showPage(); });
  backOn(view_->button("fanhui"));

  if (board == Board::Hall) {
    askHallRanks(*this, HallBoard::Power, [this](const HallRanks& reply) { onHallRanks(reply); });
  } else {
    // The board is cast by number, so `Level` and `Tower` must keep the values that `FamilyBoard`
    // gives them.
    askFamilyRanks(*this, FamilyBoard(board), [this](const FamilyRanks& reply) { onFamilyRanks(reply); });
  }
}

void RankDlg::onFamilyRanks(const FamilyRanks& reply) {
  rankings_.clear();
  // The order of adding is the order of the tabs. For `Level` the layers come third; for `Tower`
  // they are the only ranking and so stand under tab 1.
  if (board_ == Board::Level) {
    rankings_.emplace_back(reply.levelRanks, reply.ownerLevelRankInfo, levelOf);
    rankings_.emplace_back(reply.moneyRanks, reply.ownerMoneyRankInfo, wealthOf);
  }
  rankings_.emplace_back(reply.maxLayerRanks, reply.ownerMaxLayer, layerOf);
  tabs_.select(kFirstTab);
}

void RankDlg::onHallRanks(const HallRanks& reply) {
  rankings_ = {Ranking(reply.valhallaRanks, reply.valRankInfo, powerOf)};
  tabs_.select(kFirstTab);
}

void RankDlg::showPage() {
  const Ranking& ranking = rankings_[tabs_.current() - 1];
  // The count belongs to the chosen tab and is set before the page, the number of pages and the
  // first place are read from the pager.
  pager_.setCount(int(ranking.entries.size()));
  view_->text("shuzhi8_23").set(pager_.page(), "/", pager_.pages());
  showMedals(*view_, ranking.entries, pager_.page());
  for (int slot = 1; slot <= kRows; ++slot) {
    // `first()` is the number of entries before the page: on page 2 it is 6, so slot 1 shows place
    // 7.
    const int place = pager_.first() + slot;
    showRow(slot, place, listedAt(ranking.entries, place));
  }
  showOwnRow(ranking.own);
}

void RankDlg::showRow(int slot, int place, const Entry* entry) {
  // Rows are reused from page to page, so a slot without an entry must be blanked: with 8 entries,
  // page 2 fills two slots and clears four.
  showPlace(*view_, slot, entry ? place : 0);
  view_->text(concat("shuzhi", slot)).set(entry ? entry->value : "");
  // These marks count from 0: slot 1 has "jingbu_0", slot 6 has "jingbu_5", and "jingbu_6" is left
  // for the own row.
  view_->widget(concat("jingbu_", slot - 1)).setVisible(entry && tabs_.current() == kWealthTab);
  if (!entry) return clearFamily(*view_, slot);

  huizhangUnit& badge = showFamily(*view_, slot, entry->nickName, entry->huizhangID);
  // Rows of the hall show no level and open no profile.
  if (board_ == Board::Hall) return;
  // The entry is copied, as the pointer leads into `rankings_`, which a new reply would replace
  // before a later tap.
  badge.setLev(entry->roleLevel).onClick([family = *entry] {
    openDlg<OtherFamilyInfo>(Shade::None, family.roleID, family.huizhangID, family.nickName);
  });
}

void RankDlg::showOwnRow(const Entry& own) {
  const int place = int(own.roleID);
  showOwnPlace(*view_, kOwnSlot, place, "_0");
  // Place 0 means that the own family is not ranked: this text appears and the wealth mark stays
  // hidden.
  view_->widget("tengjiTXT9").setVisible(place == 0);
  view_->widget("jingbu_6").setVisible(place != 0 && tabs_.current() == kWealthTab);
  view_->text(concat("shuzhi", kOwnSlot)).set(own.value);
  showOwnFamily(*view_, kOwnSlot, board_ != Board::Hall);
}

}  // namespace app
