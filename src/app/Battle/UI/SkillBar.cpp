/*
 * Turns taps on the cards and the normal attack into requests to the server, and keeps the cards
 * in step with the deck. A tap registers an operation with the run's targeting, which calls back
 * with the chosen cell; the bar then checks the target, holds the input and sends. The map of
 * cells is filled from the player's deck, patched when the deck changes and built anew on a
 * rebuild. Operations point at the cards themselves, so a pending one has to be cancelled before
 * its card goes.
 */
#include "app/Battle/UI/SkillBar.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CardRooms/SkillResetCDDlg.h"
#include "app/Dlgs/RunCells/ComOperateGrid.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/base/Log.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kAllTargets = 0;
constexpr int kCellOrder = 2;
constexpr double kRecordsDelay = 0.4;  ///< lets the cards' own records arrive before new cells read them

constexpr int kMineSkill = 352;  ///< needs a cell

/// What a card that was aimed at a cell, or with `kNoGrid` at the whole screen, is sent with. Nothing if it
/// can't be cast there.
std::optional<int> targetOf(const SkillRow& skill, int grid, const RoomLink& room) {
  using enum SkillTargetType;
  const auto chosen = grid == kNoGrid ? std::nullopt : std::optional(grid);
  // A monster that is not shown never counts, so a card can't be cast on the strength of one the
  // player can't see.
  const auto monsterIs = [&](bool Occupant::* trait, int cell) {
    const auto monster = room.occupantAt(cell);
    return monster && monster->shown && (*monster).*trait;
  };
  const auto anyMonsterIs = [&](bool Occupant::* trait) {
    return std::ranges::any_of(allGrids(), [&](int cell) { return monsterIs(trait, cell); });
  };
  switch (SkillTargetType(skill.aim)) {
    case SKill_TARGET_Owner:
      return kHeroGrid;
    case SKill_TARGET_Owner_Or_Enemy:
    case SKill_TARGET_Specal_Sruface:
      // Balance needs a frozen monster somewhere on the board, not in the chosen cell.
      if (skill.id == SkillId::Balance && !anyMonsterIs(&Occupant::frozen)) return {};
      // Aimed at the whole screen, card 352 yields nothing and is not sent, while another card of
      // this case falls back to the hero's own cell.
      return skill.id == kMineSkill ? chosen : chosen.value_or(kHeroGrid);
    case Skill_TARGET_ENEMY_ALL:
    case SKill_TARGET_Random_NUM:
    case SKill_TARGET_JUMP_ALL:
      if (skill.id == SkillId::EchoOfLight || !anyMonsterIs(&Occupant::shown)) return {};
      // The chosen cell is dropped: a tap on cell 7 and one on the whole screen both send 0.
      return kAllTargets;
    default:
      // Unlike Balance, Ice Breaker looks for the frozen monster in the chosen cell itself.
      if (skill.id == SkillId::IceBreaker && !monsterIs(&Occupant::frozen, grid)) return {};
      return chosen;
  }
}

void fill(Node& box, Node& cell) {
  // Without a width the ratio below would divide by zero, so such a cell keeps its scale.
  if (cell.size().x <= 0) return;
  // The smaller ratio keeps the proportions and fits both sides: a 60 by 80 cell in a 120 by 100
  // box has ratios 2 and 1.25, so it grows to 75 by 100.
  cell.setOrder(kCellOrder)
      .setScale(std::min(box.size().x / cell.size().x, box.size().y / cell.size().y))
      .center();
}

}  // namespace

SkillBar::SkillBar(RunParts& run) : RunPart(run, "skillBar") {
  Panel& attackBox = run.ui->bottom().panel("jinengkuang10");
  operateCom_ = attackBox.add<ComOperateGrid>(run.ui->CurHero());
  operateCom_->onClick([this] { pressAttack(); });
  fill(attackBox, *operateCom_);
  run.ui->followHero(*this, [this](const HeroData& hero) { operateCom_->update(hero); });
  addCells();

  listen<SkillBarChanged>([this](const SkillBarChanged& push) { upDateOperateBox(push); },
                          ListenOrder::LaterScreens);
  listen<HeroCardEntriesChanged>([this](const HeroCardEntriesChanged& push) { onCmdUpSK(push); },
                                 ListenOrder::LaterScreens);
  // No card flies to the bar, and the dialog may be closed by then.
  const auto rebuild = [this](const auto&, const auto&) { initOperateBox(); };
  onAnswer<TakeParcelCard>(rebuild);
  onAnswer<LeaveCard>(rebuild);
}

void SkillBar::initOperateBox() {
  // Tells an update that is still waiting in upDateOperateBox that its push is out of date.
  ++rebuilds_;
  // Must come before the removal, since the callbacks of a pending operation hold a pointer to
  // their card.
  run_.targeting->cancel();
  for (auto& [place, card] : std::exchange(cells_, {})) card.remove();
  addCells();
}

void SkillBar::update_skcolor() {
  for (const auto& [place, card] : cells_) card->setNengLiangColor();
}

void SkillBar::update_skid(int skillID) {
  for (const auto& [place, card] : cells_)
    if (card->GetSkillID() == skillID) card->setNengLiangColor();
}

void SkillBar::update_skshow() {
  for (const auto& [place, card] : cells_) {
    card->setVisible(true);
    card->updateLevel();
  }
}

void SkillBar::addSeleckSkillCD() {
  std::vector<std::shared_ptr<SkillCardInfo>> cooling;
  // A broken card is left out even while its cooldown runs, and the dialog stays shut if no other
  // card is cooling.
  for (const auto& [place, card] : cells_)
    if (card->cdTime() > 0 && !card->breaks()) cooling.push_back(card->sInfo());
  if (!cooling.empty()) openDlg<SkillResetCDDlg>(Shade::None, cooling);
}

void SkillBar::addAttack(int skillID, int grid) {
  // The input is held before the message goes out, so the reply finds a hold of the follow-up kind
  // to release.
  run_.input->await(Awaited::FollowUp);
  client.sendMsg(FollowUpAttack{grid, skillID});
  run_.targeting->esc_endCurOperate();
}

void SkillBar::pressCard(int place) {
  SkGrid* card = cell(place);
  if (!card || card->isEmpty() || !run_.targeting->ifOperate()) return;
  soundhelper.simplePlayEffect(SoundId::TapSkill);
  // A second tap on the same card takes the choice back instead of starting it again.
  if (card->selected()) return run_.targeting->esc_endCurOperate();
  card->setSelected(true);
  // The operation gets the card, what to do with the chosen cell, and how to undo the selection
  // when it ends.
  run_.targeting->addCurOperateTipSkill(*card, {*card, [this, card](int grid) { castCard(*card, grid); },
                                                [card] { card->setSelected(false); }});
}

void SkillBar::pressAttack() {
  if (!run_.targeting->ifOperate()) return;
  ComOperateGrid& button = operateCom();
  if (button.selected()) return run_.targeting->esc_endCurOperate();
  button.setSelected(true);
  run_.targeting->addCurOperateTip(
      button, {button, [this](int grid) { attack(grid); }, [&button] { button.setSelected(false); }});
}

SkGrid* SkillBar::cell(int place) const {
  const auto found = cells_.find(place);
  return found == cells_.end() ? nullptr : found->second.get();
}

ComOperateGrid& SkillBar::operateCom() const {
  return *operateCom_;
}

Node* SkillBar::box(int place) const {
  // Place 10 is refused although a box of that name exists: it holds the normal attack.
  return place >= 1 && place <= kPlaces ? &run_.ui->bottom().panel(concat("jinengkuang", place)) : nullptr;
}

Node* SkillBar::takeDesOperateBox() {
  return std::exchange(desOperateBox_, {}).get();
}

void SkillBar::addCells() {
  // An empty entry of the deck leaves its place without a cell.
  for (const auto& [place, card] : playerdata.pveMapInfo.skillBar)
    if (card) addCell(place, card->skillID);
}

SkGrid* SkillBar::addCell(int place, int skillID) {
  Node* holder = box(place);
  if (!holder) {
    print(concat("the skill bar has no place ", place));
    return nullptr;
  }
  auto& card = holder->add<SkGrid>(place, skillID);
  // Captures the place, not the card, so a tap looks up whatever card stands there by then.
  card.onClick([this, place] { pressCard(place); });
  fill(*holder, card);
  // Replaces an entry without removing its card, so callers make sure that the place is free.
  cells_[place] = card;
  return &card;
}

/// A place that has a cell keeps it. A new cell waits, hidden, for the card that flies to it.
Task SkillBar::upDateOperateBox(SkillBarChanged push) {
  // Taken before the wait and compared after it. If initOperateBox ran meanwhile, the bar already
  // shows the newer deck, and this push must not touch it.
  const int rebuilds = rebuilds_;
  co_await seconds(kRecordsDelay);
  // A passive card may change his most energy.
  run_.status->updateNengLiang(false);
  if (rebuilds_ != rebuilds) co_return;

  for (auto& [place, card] : cells_) {
    if (push.skillCDs.contains(place)) continue;
    // The operation still points at this card, so it ends before the card is removed.
    if (card->selected()) run_.targeting->cancel();
    card.remove();
  }
  // The handles of removed cards now test as empty. Erasing them inside the loop above would break
  // its iteration.
  std::erase_if(cells_, [](const auto& entry) { return !entry.second; });

  for (const auto& [place, card] : push.skillCDs) {
    if (!card || cell(place)) continue;
    if (SkGrid* added = addCell(place, card->skillID)) {
      added->setVisible(false);
      // With several new cards, the box of the last one in the loop is the one kept for
      // takeDesOperateBox.
      desOperateBox_ = *box(place);
    }
  }
}

void SkillBar::onCmdUpSK(const HeroCardEntriesChanged& push) {
  for (const auto& changed : push.zjSks)
    for (const auto& [place, card] : cells_)
      if (changed && card->GetSkillID() == changed->skillID) card->updateCD();
}

void SkillBar::castCard(SkGrid& card, int grid) {
  card.add_SpellEffect();
  // Cooldown and cost are checked first; the target is only looked for if the card itself can be
  // cast.
  const auto target = check_ifSpell(card) ? targetOf(*card.sConf(), grid, *run_.room) : std::nullopt;
  if (!target) return run_.targeting->esc_endCurOperate();
  act(*target, card.place());
}

bool SkillBar::check_ifSpell(const SkGrid& card) {
  // A cooldown hides the lack of energy: a card that has both gets only the first tip.
  if (card.cdTime() > 0)
    run_.floaters->tip(card.breaks() ? RunTip::CardBroken : RunTip::CoolingDown);
  else if (!card.canBePaid())
    run_.floaters->tip(RunTip::CardTooDear);
  return card.canBeCast();
}

void SkillBar::attack(int grid) {
  // The normal attack needs a cell; a choice of the whole screen just ends the operation.
  if (grid == kNoGrid) return run_.targeting->esc_endCurOperate();
  operateCom_->PlayAttactTexiao();
  act(grid, kNormalAttack);
}

// For a card, `skill` is its place in the bar and not its skill ID: the card at place 3 cast on
// cell 7 sends 7 and 3. The hold comes before the message, as in addAttack.
void SkillBar::act(int target, int skill) {
  run_.input->await(Awaited::Action);
  client.sendMsg(HeroAction{target, skill});
  run_.targeting->esc_endCurOperate();
}

}  // namespace app
