/*
 * Sets out skill cards as cells, as full faces, in a grid, dealt from a pile, and in their
 * dialogs. The first screens open a page and fill it with cards built from fixed skill ids. The
 * detail and merge screens work on the stage's scene instead. A detail dialog also needs a host to
 * ask about the deck, so a small sample host is put into the scene with it.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/CardGrid.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Dlgs/Cards/SkUnitBg.h"
#include "app/Dlgs/Cards/TianfuUnit.h"
#include "app/Dlgs/Controls/CardBack.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

constexpr int kSlash = 301, kFireball = 309, kMeteor = 315, kAllIn = 347, kMastery = 350, kPursuit = 308;
constexpr int kSling = 358, kBandage = 371, kWall = 251, kOfProfession = 201;

void showCells() {
  Page& page = Page::open();
  page.heading("SkUnit");
  page.show<SkUnit>("empty");
  page.show<SkUnit>("active", CardUse::View, Card{kSlash});
  page.show<SkUnit>("passive", CardUse::View, Card{kMastery, 2});
  page.show<SkUnit>("trigger", CardUse::View, Card{kPursuit, 3});
  page.show<SkUnit>("all energy", CardUse::View, Card{kAllIn}).setSelectFlag(true);
  page.show<SkUnit>("breaks, new", CardUse::Pack, Card{kBandage}).setNewFlag(true);
  page.show<SkUnit>("in the deck", CardUse::Pack, Card{kSling, 1, 3});
  page.show<SkUnit>("locked", CardUse::Library, Card{.skillID = kMeteor, .skillStar = 5});
  for (const int count : {1, 2, 3})
    page.show<SkUnit>(concat("merge ", count), CardUse::Offer, Card{kFireball}).setKeHeChengFlag(count);
  page.show<SkUnit>("pile", CardUse::DrawPile, Card{.skillID = kMeteor, .skillNum = 3});

  page.heading("TianfuUnit");
  page.show<TianfuUnit>("", CardUse::Offer, Card{kMeteor});
  page.show<TianfuUnit>("deck", CardUse::Deck, Card{kMastery, 2});
  page.show<TianfuUnit>("profession", CardUse::Deck, Card{kOfProfession, 1, kProfessionSlot});
  page.show<TianfuUnit>("face down", CardUse::Pack, Card{kPursuit}).layFaceDown();

  page.heading("SkUnitBg");
  // `tier` counts along with the skills: kSlash gets 1, kWall 2 and kFireball 3. Each background
  // then takes the matching card in its middle.
  for (int tier = 1; const int skill : {kSlash, kWall, kFireball})
    page.show<SkUnitBg>("", skill, tier++).add<SkUnit>(CardUse::Offer, Card{skill}).center();
}

void showFaces() {
  Page& page = Page::open();
  for (const Card card : {Card{kAllIn}, Card{kMastery, 3}, Card{kPursuit, 2}, Card{kBandage}}) {
    auto face = make<SkUnit1>(card);
    // Scaling has to come before the face is handed over, since `face` is empty once it has been
    // moved into the page.
    face->setScale(0.85);
    page.show("", std::move(face));
  }
}

void showGridAndDeal() {
  Page& page = Page::open();
  std::vector<Card> cards;
  for (const int skill : getSkillIDsByType(config, 1)) cards.push_back({skill});
  CardGrid& grid =
      page.show<CardGrid>("CardGrid", Vec2{CardGrid::kWidth, 620}, CardUse::Library, CardCell::Tap{});
  grid.show(cards);
  grid.slideIn();

  page.heading("dealCards");
  Deal deal{.pile = Vec2{60, 60}};
  for (int card = 0; card < 4; ++card) deal.places.emplace_back(page.place("", CardCell::kSize));
  // Both lists are copied into the callback because it may run after this function has returned.
  // The copy of the places has to be taken after the loop above has filled them. Cards 0 to 3 are
  // read here, so the type asked for above must have at least four skills.
  deal.showFace = [places = deal.places, cards](int card) {
    places[card]->add<SkUnit>(CardUse::Offer, cards[card]).center();
  };
  dealCards(page, deal);
}

// It is a node too, so that the scene can own it and it outlives the function that opens the
// dialog. Its answers are fixed: there is free room in the deck for whatever is asked about, and a
// buff's value depends on its id alone, so 4 gives 4 % 2 + 1 = 1 and 5 gives 2.
struct SampleHost : Node, CardHost {
  DeckRoom CanZhuangBeiSkillBar(int) const override { return DeckRoom::Free; }
  int getKazuBuffById(int buffId) const override { return buffId % 2 + 1; }
};

void showDetail(CardUse use, int skill) {
  openDlg<SkCardDlg>(Shade::Dark, CardDetail{use, {skill}}, stage.scene().add<SampleHost>());
}

const Screens kScreens{
    {"cards", showCells},
    {"card-faces", showFaces},
    {"card-grid", showGridAndDeal},
    {"card-pack", [] { showDetail(CardUse::Pack, kFireball); }},
    {"card-offer", [] { showDetail(CardUse::Offer, kWall); }},
    {"card-give", [] { showDetail(CardUse::GiveAway, kMastery); }},
    {"card-merge", [] { showMergeViews(stage.scene(), kSlash, 3); }},
};

}  // namespace

}  // namespace look
