/*
 * Fills the display around a monster: hit points, attack and counter numbers, armour, weakness,
 * intent bubble, buff row and notes. The constructor loads the layout and fills it from the
 * record, the turn and the targeting; afterwards other parts call the single update methods when
 * their values change. The methods read the current values themselves, so the record has to be
 * changed before they are called. The bubble and the buff row are only given a place here, and
 * their content comes from elsewhere.
 */
#include "app/Battle/Monster/MonsterHead.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/IntentBubble.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Monster.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kUnseenEffect = dbEID::ID_83;
constexpr int kWeaknessEffect = dbEID::ID_292;
constexpr int kKeyEffect = dbEID::ID_87;
constexpr double kPanelY = -Battle::CELL_SIZE / 2.0;
constexpr double kBossPanelY = -Battle::CELL_SIZE * 1.5 + 15;
constexpr double kDevouredWidth = 30;

// Only a note with the value 0 counts as unseen; a kind without a note does not.
bool isUnseen(const MonsterRow& row) {
  const int* note = playerdata.monsterNotes.find(row.ID2);
  return note && *note == 0;
}

}  // namespace

// Reads the monster's turn and targeting, and for a boss low on hit points its popups, so all of
// these must exist before the head is built.
MonsterHead::MonsterHead(Monster& monster)
    : monster_(monster), view_(add<Layout>(monster.IsBoss() ? "ui/bossUI.json" : "ui/monsterUI_0.json")) {
  setName("head");
  view_.setAnchor({0.5, 0}).setPosition({0, monster.IsBoss() ? kBossPanelY : kPanelY}).setTouchable(false);
  bubble_ = &view_.panel("paopao").add<IntentBubble>();
  bubble_->center();
  if (isUnseen(monster.cof()))
    addEffect(view_.panel("tishi"), kUnseenEffect);
  else
    view_.hide("tishi");
  updateAttackTexts();
  initHpTxt();
  initHudunTxt();
  updateKeZhiDun(monster.runParts().targeting->chosenSkill());
  // A hidden monster does not show yet what it has devoured; initTunshiShow has to be called again
  // once it is revealed.
  if (monster.IsShow()) initTunshiShow();
}

void MonsterHead::updateAttackTexts() {
  const MonsterStats stats = monster_.stats();
  const int damage = stats.getMonsterSkillHurt(monster_.turn().curAcSk_Id());
  // A skill that does no damage leaves the attack text blank, whereas the counter is written even
  // when it is 0.
  view_.text("gongjitxt").set(damage > 0 ? concat(damage) : "");
  view_.text("fanjitxt").set(stats.getTotal_Refun());
}

void MonsterHead::initHpTxt() {
  view_.text("hptxt").set(monster_.getMonsterInfo().curHP);
  if (monster_.IsBoss() && monster_.stats().isLowOnHp()) monster_.popups().addKBEffectOnMonster();
}

void MonsterHead::initHudunTxt() {
  const int armor = monster_.getMonsterInfo().curArmor;
  view_.panel("dun").setVisible(armor > 0);
  // The strip is set on each call because upDateHunDunTxt exchanges it for the time of its
  // animation.
  view_.digits("duntxt").setStrip("explorecommon/number/lv0-9.png", {16, 20}).set(armor);
}

void MonsterHead::upDateHunDunTxt() {
  initHudunTxt();
  view_.digits("duntxt").setStrip("explorecommon/number/numberChange/guaiwujian.png", {17, 24});
  Panel& box = view_.panel("dun");
  // Ends a pulse that is still running, so that two quick changes do not scale the panel against
  // each other. The new pulse takes 0.3 seconds, and its last step puts the plain digits back.
  box.stopActions();
  box.run(sequence(scaleTo(0.1, 1.5, Ease::ExpoOut), scaleTo(0.2, 1), call([this] { initHudunTxt(); })));
}

void MonsterHead::updateKeZhiDun(const SkillRow* skill) {
  const auto hero = herodatamgr.currentHero();
  // Without a current hero nothing counts as a weakness. The weakness effect and the panel "xue"
  // exclude each other, so exactly one of them is shown.
  const bool weak = hero && monster_.cof().ruodian.contains(hero->GetAttackType(skill));
  view_.panel("xue").setVisible(!weak);
  Panel& place = view_.panel("beikezhi");
  place.removeChildren();
  if (weak) addEffect(place, kWeaknessEffect, {.clip = "beikezhi", .at = Vec2{20, 20}});
}

void MonsterHead::setNewTishi() {
  view_.panel("tishi").setVisible(false).removeChildren();
  if (!isUnseen(monster_.cof())) return;
  const int kind = monster_.cof().ID2;
  // The note must be set before the loop: the calls for the other monsters of this kind then find
  // it seen, clear their own mark and return. This ends the recursion and keeps the message to one
  // for each kind.
  playerdata.monsterNotes.set(kind, 1);
  client.sendMsg(MarkMonsterSeen{kind});
  for (Monster* other : monster_.runParts().team->monsters())
    if (other->cof().ID2 == kind) other->head().setNewTishi();
}

void MonsterHead::initBaoXiangShow(bool shown) {
  Widget* place = view_.find("yaoshi");
  if (!place) return;
  place->removeChildren();
  if (shown)
    addEffect(*place, kKeyEffect, {.clip = "yaoshi_chuxian"}).playThen("yaoshi_chuxian", "yaoshi_chixu");
}

void MonsterHead::initTunshiShow() {
  Panel& box = view_.panel("tunshi");
  const auto element = config.find<MazeElementRow>(monster_.getMonsterInfo().eatItemId);
  box.setVisible(bool(element));
  // The picture is added only while the panel is empty, so repeated calls do not stack images.
  // Without a table row for the devoured item the panel is just hidden.
  if (!element || !box.children().empty()) return;
  Image& icon = addPicture(box, element->DevourImgId);
  if (!icon.empty()) icon.fitWidth(kDevouredWidth).setPosition({18.5, 15});
}

Node& MonsterHead::buffRow() const {
  return view_.panel("buff");
}

}  // namespace app
