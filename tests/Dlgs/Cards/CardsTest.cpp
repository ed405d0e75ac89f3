/*
 * Lays card cells, the full card face, the detail, the merge views and the card grid on a bare
 * scene and checks which named widgets are visible for a given card and use. Host takes the part
 * of the screen around a detail: it answers from plain fields and writes each request down as
 * text, so a test sets the fields, taps and compares the texts. The rules for set bonuses and for
 * room in the deck are called directly, without widgets. Expected texts, prices and tiers depend
 * on the sheets the fixture loads from tests/Dlgs/Cards/.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/CardGrid.h"
#include "app/Dlgs/Cards/SetBonus.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Dlgs/Cards/TianfuUnit.h"
#include "platform/widgets/Button.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;
using Names = std::vector<std::string>;

namespace {

constexpr int kSlash = 301, kShield = 302, kPassive = 303, kTrigger = 304, kUnknown = 987654;

struct Host : Node, CardHost {
  // The same answer for whatever skill is asked; a test sets room before it opens the detail.
  DeckRoom CanZhuangBeiSkillBar(int) const override { return room; }
  // Only 514 has a tier here, 2. Where the hero's own buff says something else, this shows which
  // of the two a detail has used.
  int getKazuBuffById(int buffId) const override { return buffId == 514 ? 2 : 0; }
  int curTabIndex() const override { return page; }
  void SendZhuangBeiSkill(const Card& card) override { calls.push_back(concat("equip ", card.onlyID)); }
  void SendXieXiaSkill(const Card& card) override { calls.push_back(concat("unequip ", card.onlyID)); }
  void SendSellSkill(const Card& card) override { calls.push_back(concat("sell ", card.onlyID)); }
  void SendDuiHuanSkill(int place, int skillID) override {
    calls.push_back(concat("take ", place, " ", skillID));
  }
  void sendGiveToSkill(const Card& card) override { calls.push_back(concat("give ", card.onlyID)); }

  DeckRoom room = DeckRoom::Free;
  int page = 2;
  Names calls;
};

// Searches depth first in child order and starts with the node itself, so the outermost match on
// the first branch wins. The result is nullptr if there is none, and callers here dereference it
// unchecked.
template <class Kind>
Kind* firstBelow(Node& node) {
  if (auto* it = dynamic_cast<Kind*>(&node)) return it;
  for (Node* child : node.children())
    if (Kind* it = firstBelow<Kind>(*child)) return it;
  return nullptr;
}

class CardsTest : public GameTest {
 protected:
  CardsTest() : GameTest({.sheets = "tests/Dlgs/Cards/"}) {}

  /// Makes it the only thing on the table.
  template <class Cell, class... Args>
  Cell& lay(Args&&... args) {
    // Widgets are looked up by name, so an earlier cell left here could answer in place of the new
    // one.
    table.removeChildren();
    Cell& cell = table.add<Cell>(std::forward<Args>(args)...);
    cell.center();
    return cell;
  }
  // The result keeps the order of names, so expected lists have to follow that order too.
  Names seenOf(const Names& names) {
    Names seen;
    std::ranges::copy_if(names, std::back_inserter(seen), [this](const auto& name) { return sees(name); });
    return seen;
  }
  BaseDlg& openDetail(const CardDetail& detail) {
    // closed goes on counting over several details; a test that compares it sets it back to 0
    // first.
    BaseDlg& dlg = slot.open<SkCardDlg>(Shade::None, detail, host).onClosed([this] { ++closed; });
    wait(0.3);
    return dlg;
  }

  Node& table = stage.scene().add<Node>().setSize(stage.size());
  Host& host = stage.scene().add<Host>();
  DlgSlot slot;
  int closed = 0;
};

}  // namespace

TEST_F(CardsTest, ASmallCardShowsTheMarksOfItsSkillAndItsUse) {
  const Names marks{"Panel_23", "ZD",     "BD",     "ZD_pinji2",   "BD_pinji3", "xingji1", "bufanji",
                    "posui",    "wuxian", "mingzi", "yizhuangbei", "zhangshu4", "zhiyesuo"};
  // Each row names the marks that must be seen, and all others in marks must be hidden. In the
  // draw pile 4 copies show zhangshu4 but 5 do not, and an unknown skill looks like an empty cell.
  const struct {
    CardUse use;
    Card card;
    Names seen;
    std::string cost = {};
  } cases[] = {
      {CardUse::View, {kSlash, 2}, {"ZD", "ZD_pinji2", "xingji1", "mingzi"}, "4"},
      {CardUse::Deck, {kShield, 1, 3}, {"ZD", "xingji1", "bufanji", "posui", "mingzi"}, "X"},
      {CardUse::Pack, {kPassive, 1, 100}, {"BD", "BD_pinji3", "mingzi", "yizhuangbei"}},
      {CardUse::Pack, {kTrigger, 1, -1}, {}},
      {CardUse::DrawPile, {.skillID = kTrigger, .skillNum = 4}, {"mingzi", "zhangshu4"}},
      {CardUse::DrawPile, {.skillID = kTrigger, .skillNum = 5}, {"mingzi"}},
      {CardUse::Library, {.skillID = kSlash, .skillStar = 5}, {"mingzi", "zhiyesuo"}},
      {CardUse::Empty, {kSlash}, {"Panel_23"}},
      {CardUse::Pack, {kUnknown}, {"Panel_23"}},
  };
  for (const auto& it : cases) {
    // Works only while it is a reference into cases: the distance from the start of the array is
    // the row number.
    SCOPED_TRACE(&it - cases);
    int taps = 0;
    lay<SkUnit>(it.use, it.card, [&](CardCell&) { ++taps; });
    EXPECT_EQ(seenOf(marks), it.seen);
    if (!it.cost.empty()) EXPECT_EQ(textOf("shuzhi"), it.cost);
    driver.tap(stage.center());
    // Panel_23 is the empty cell, which takes no tap; the others report exactly one.
    EXPECT_EQ(taps, sees("Panel_23") ? 0 : 1);
  }
}

TEST_F(CardsTest, AnOfferShowsOneMergeBadgeAtMost) {
  CardCell& offer = lay<SkUnit>(CardUse::Offer, Card{kSlash});
  // Count and badge do not share their numbers: 1 shows kehecheng2, 2 shows kehecheng1, and 3 and
  // 4 show kehecheng3. The 0 comes last, so it must also take the badge of the step before away.
  const std::pair<int, Names> steps[] = {
      {1, {"kehecheng2"}}, {2, {"kehecheng1"}}, {3, {"kehecheng3"}}, {4, {"kehecheng3"}}, {0, {}}};
  for (const auto& [count, seen] : steps) {
    offer.setKeHeChengFlag(count);
    // No expected list contains "new", so an offer must not show that mark even when the flag is
    // set.
    offer.setNewFlag(true);
    EXPECT_EQ(seenOf({"kehecheng1", "kehecheng2", "kehecheng3", "new"}), seen);
  }
}

TEST_F(CardsTest, ACardThatWasFaceDownIsAsItWasAfterItsTurn) {
  const Names details{"tubiao", "mingzi", "xing1", "bufanji", "baoshi"};
  // The deck shows fewer details than an offer does. A turn that simply made everything visible
  // would pass for neither, as bufanji is missing from both lists.
  for (const auto& [use, seen] : {std::pair{CardUse::Offer, Names{"tubiao", "mingzi", "xing1", "baoshi"}},
                                  std::pair{CardUse::Deck, Names{"tubiao", "xing1"}}}) {
    CardCell& cell = lay<TianfuUnit>(use, Card{kSlash, 4});
    EXPECT_EQ(seenOf(details), seen);
    cell.layFaceDown();
    EXPECT_FALSE(sees("tubiao") || sees("mingzi"));
    const Task turning = cell.turnFaceUp();
    EXPECT_TRUE(driver.waitFor([&] { return turning.whole(); }));
    EXPECT_EQ(seenOf(details), seen);
    EXPECT_EQ(cell.children().size(), 1u) << "no back stays";
  }
}

TEST_F(CardsTest, FaceDownCardsOfAllTypesLookAlike) {
  // Compares whole pictures, so any trace of the type on the back or around it would count as a
  // difference.
  const auto faceDown = [this](int skillID) {
    lay<TianfuUnit>(CardUse::Pack, Card{skillID}).layFaceDown();
    wait(0.1);
    return driver.capture().rgba;
  };
  const auto active = faceDown(kSlash);
  // Written with == inside EXPECT_TRUE, so a failure prints the skill and not two full pictures.
  for (const int skillID : {kPassive, kTrigger}) EXPECT_TRUE(faceDown(skillID) == active) << skillID;
}

TEST_F(CardsTest, TheFullFaceFollowsTypeAndLevel) {
  // posui, z6 and z5 are expected for kShield at level 3 alone, and an unknown skill must leave
  // every mark hidden.
  const Names marks{"zi4_1", "zi4_1_0", "xingji1", "posui", "wuxian", "z2", "z6", "z7", "z4", "z5"};
  const std::pair<Card, Names> cases[] = {
      {{kSlash}, {"zi4_1", "xingji1", "z2", "z4"}},
      {{kShield, 3}, {"zi4_1", "xingji1", "posui", "z6", "z5"}},
      {{kPassive}, {"z4"}},
      {{kTrigger}, {"xingji1", "wuxian", "z7", "z4"}},
      {{kUnknown}, {}},
  };
  for (const auto& [card, seen] : cases) {
    lay<SkUnit1>(card);
    EXPECT_EQ(seenOf(marks), seen) << card.skillID;
  }
}

TEST_F(CardsTest, TheDetailOffersWhatItsHostAllows) {
  const Names buttons{"xiexia", "zhuangbei", "Image_9", "chushou", "duihuan", "huode", "xuanze", "quxiao"};
  // One card in three states, told apart by the third value. Not being 0 does not yet make it
  // worn: 4 can be taken off, while 100 is still offered for equipping.
  const Card loose{kSlash, 1, 0, 77}, worn{kSlash, 1, 4, 77}, ofProfession{kSlash, 1, 100, 77};
  const struct {
    CardDetail detail;
    Names seen;
    Names calls;  ///< after a tap on the first
    DeckRoom room = DeckRoom::Free;
    int page = 2;
  } cases[] = {
      {{CardUse::Pack, worn}, {"xiexia", "chushou"}, {"unequip 77"}},
      {{CardUse::Pack, ofProfession}, {"zhuangbei", "chushou"}, {"equip 77"}},
      {{CardUse::Pack, loose}, {"chushou"}, {"sell 77"}, DeckRoom::Full},
      {{CardUse::Pack, loose, 0, true}, {"Image_9"}, {}, DeckRoom::SkillInDeck},
      {{CardUse::Pack, worn, 0, true}, {}, {}, DeckRoom::Free, 1},
      {{CardUse::Deck, worn}, {"xiexia"}, {"unequip 77"}},
      {{CardUse::Pick, loose, 3}, {"huode"}, {"take 3 301"}},
      {{CardUse::GiveAway, loose}, {"xuanze", "quxiao"}, {"give 77"}},
      {{CardUse::Library, loose}, {}, {}},
  };
  for (const auto& it : cases) {
    SCOPED_TRACE(&it - cases);
    host.room = it.room;
    host.page = it.page;
    host.calls.clear();
    closed = 0;
    openDetail(it.detail);
    ASSERT_EQ(seenOf(buttons), it.seen);
    // Where no request is expected, the tap goes beside the card and dismisses the detail, even if
    // a widget such as Image_9 is shown.
    it.calls.empty() ? driver.tap(Vec2{20, 20}) : tap(it.seen.front());
    EXPECT_EQ(host.calls, it.calls);
    // The detail is gone either way, but the callback runs only on a dismissal; after a button
    // that sent its request, closed stays 0.
    EXPECT_EQ(closed, it.calls.empty() ? 1 : 0);
    EXPECT_FALSE(slot);
  }
}

TEST_F(CardsTest, AnOfferCanBeTakenWithEnoughCrystals) {
  // The amounts lie on both sides of each price: kSlash costs 5, so 4 is too little, and its model
  // costs 1, so 0 is too little.
  const struct {
    int skillID;
    bool model;
    int crystals;
    bool usable;
  } cases[] = {{kSlash, false, 5, true},
               {kSlash, false, 4, false},
               {kSlash, true, 1, true},
               {kSlash, true, 0, false},
               {kPassive, false, 99, false}};  // the last has no price
  for (const auto& it : cases) {
    playerdata.roleInfo.basicInfo.bs = it.crystals;
    Layout& view = *firstBelow<Layout>(openDetail({CardUse::Offer, {it.skillID}, 1, it.model}));
    const Button& button = view.button(it.model ? "huode" : "duihuan");
    EXPECT_TRUE(button.visible());
    EXPECT_EQ(button.enabled(), it.usable) << &it - cases;
  }
}

TEST_F(CardsTest, TheReachedTierComesFromTheHostOrFromTheHerosBuff) {
  // In the deck the host's tier 2 decides and turns shuoming3 green, although the hero's 35 would
  // give shuoming4, as the third row shows. For a view the hero's value is matched: 1 gives
  // shuoming2, 35 gives shuoming4, and 7 fits no tier.
  const struct {
    CardUse use;
    int effectVal;
    Names green;
  } cases[] = {{CardUse::Deck, 35, {"shuoming3"}},
               {CardUse::View, 1, {"shuoming2"}},
               {CardUse::View, 35, {"shuoming4"}},
               {CardUse::View, 7, {}}};
  for (const auto& it : cases) {
    herodatamgr.HeroBuffs = {{.buffId = 514, .effectVal = it.effectVal}};
    // The inner call finds the detail's layout, the outer one the layout inside its panel teshu;
    // the lines are read from there.
    Layout& panel = *firstBelow<Layout>(firstBelow<Layout>(openDetail({it.use, {kSlash}}))->panel("teshu"));
    Names green;
    for (const char* line :
         {"shuoming2", "shuoming3", "shuoming4", "shuoming2_2", "shuoming3_2", "shuoming4_2"})
      if (panel.text(line).style().color == Color{0, 255, 0}) green.push_back(line);
    EXPECT_EQ(green, it.green) << &it - cases;
  }
  EXPECT_EQ(textOf("shuoming3"), "6 张火：火伤害提高20%");
  EXPECT_EQ(textOf("shuoming4_2"), "8 张战斗：攻击提高15点");
}

TEST_F(CardsTest, SetsCountKindsAndDamageTypesApart) {
  std::vector deck(5, kSlash);
  // The five kSlash and three kShield make 8 for set 501, and the five kSlash count again for 514.
  // kPassive and kUnknown add to neither.
  deck.insert(deck.end(), {kShield, kShield, kShield, kPassive, kUnknown});
  EXPECT_THAT(setBonuses(deck), ElementsAre(FieldsAre(501, 8, 15), FieldsAre(514, 5, 10)));
  // The other tiers leave the counts alone and change one value: 8 cards of 501 now give 10
  // instead of 15.
  EXPECT_THAT(setBonuses(deck, kBeforeRunTiers), ElementsAre(FieldsAre(501, 8, 10), FieldsAre(514, 5, 10)));
  EXPECT_THAT(setBonuses(std::vector{kSlash, kSlash}), IsEmpty());
}

TEST_F(CardsTest, AMergeIsPresentedLevelByLevel) {
  // Level 3 takes two views, xing2 and then xing3, and the task is whole only after the second is
  // dismissed.
  const Task views = showMergeViews(table, kSlash, 3);
  // A tap beside the panel does nothing yet; the merge has to be started on Panel_15 itself. Later
  // such a tap is what leads on.
  driver.tap(Vec2{20, 20});
  EXPECT_FALSE(sees("xing2"));
  tap("Panel_15");
  EXPECT_TRUE(sees("xing2"));
  wait(3);
  EXPECT_FALSE(sees("leixingtxt2")) << "a merge shows no set bonuses";
  driver.tap(Vec2{20, 20});
  waitFor("xing3");
  EXPECT_TRUE(views.active());
  driver.tap(Vec2{20, 20});
  EXPECT_TRUE(views.whole());

  showMergeViews(table, kSlash, 2);
  table.remove();
  wait(0.1);
  EXPECT_EQ(openDialogs(), 0) << "the view goes with the screen that shows it";
}

TEST_F(CardsTest, AGridFillsItsRowsAndMarksWhatIsNew) {
  int taps = 0;
  CardGrid& grid = lay<CardGrid>(Vec2{CardGrid::kWidth, 400}, CardUse::Pack, [&](CardCell&) { ++taps; });
  std::vector<Card> pack{{kSlash, 1, 0, 1}};
  grid.show(pack);
  // A single card still gives 12 cells, three rows of four. With 13 cards a fourth row is begun
  // and filled up, which makes 16.
  EXPECT_EQ(grid.content().children().size(), 12u);
  for (uint32_t id = 2; id <= 13; ++id) pack.push_back({kShield, 1, 0, id});
  grid.update(pack);
  EXPECT_EQ(grid.content().children().size(), 16u);
  grid.cellOf(2)->setNewFlag(false);
  // show() marks nothing, so card 1 is not new, while update() marks what was added. Repeating it
  // with the same cards must not bring back the mark just removed from card 2, nor drop that of
  // card 3.
  grid.update(pack);
  EXPECT_TRUE(!grid.cellOf(1)->isNew() && !grid.cellOf(2)->isNew() && grid.cellOf(3)->isNew());

  const double top = grid.offset();
  const Vec2 onCard = grid.cellOf(5)->screenBox().center();
  // The drag starts on a card: it has to scroll the grid and must not count as a tap on that card.
  driver.drag(onCard, onCard + Vec2{0, 150});
  EXPECT_GT(grid.offset(), top);
  EXPECT_EQ(taps, 0);
}

TEST_F(CardsTest, TheDeckTakesEachLearnedSkillOnce) {
  auto& deck = playerdata.pveMapInfo.skillBar;
  deck.clear();
  deck[1] = std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = kSlash});
  auto& learned = herodatamgr.currentHero()->base->zhuanJingInfo;
  learned = {deck[1]};
  EXPECT_EQ(roomInDeck(kSlash), DeckRoom::SkillInDeck);
  // The deck holds just one skill, yet the answer is Full while kShield is not learned; adding it
  // to learned is all that makes it Free.
  EXPECT_EQ(roomInDeck(kShield), DeckRoom::Full);
  learned.push_back(std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = kShield}));
  EXPECT_EQ(roomInDeck(kShield), DeckRoom::Free);
}
