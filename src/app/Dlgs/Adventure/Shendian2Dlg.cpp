/*
 * Shows the cards that the temple lends, the tries left and the state of the privilege, and starts
 * a run through RunStart. Two follows keep it current: one for the tries and the privilege, and
 * one that takes the list from lentCards and passes it to showCards.
 */
#include "app/Dlgs/Adventure/Shendian2Dlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kDescriptionText = 10;
constexpr size_t kCards = 9;
constexpr Vec2 kCardPlace{-12, 0};

/// Empty ones fill the places that are left.
std::vector<Card> lentCards() {
  std::vector<Card> cards;
  for (const auto& lent : playerdata.shendianGateInfo.shendianSkill)
    cards.push_back({lent->skillID, lent->skillLev});
  // The list has exactly nine entries, one for each place: three lent cards are followed by six
  // empty ones, and a longer list is cut. So showCards never looks for a place beyond ka9.
  cards.resize(kCards);
  return cards;
}

}  // namespace

void Shendian2Dlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/shilianshendianUI.json");
  popIn(view);

  view.text("miaoshu").set(config.localize(kDescriptionText));
  follow(*this, [&view] {
    const int tries = playerdata.shendianGateInfo.gateRecode;
    view.text("cishu").set("  ", tries);
    // With no tries left the start button goes, so no run can be asked for from here.
    view.button("kaishi").setVisible(tries != 0);
    // Without the privilege the player gets the button that leads to the privileges in the mall.
    view.showOnly(playerdata.IsHasTheTequan(PrivilegeId::TrialTemple) ? "tequanmiaoshu" : "tequan",
                  {"tequanmiaoshu", "tequan"});
  });
  follow(*this, lentCards, [this, &view](const std::vector<Card>& cards) { showCards(view, cards); });

  auto& runStart = add<RunStart>(RunMode::Temple);
  view.button("kaishi").onClick([&runStart] { runStart.request(kTempleMapId); });
  view.button("tequan").onClick([hub] { hub->open(HubPlace::MallPrivileges); });
  tellStoryOn(view.button("gushi"), Story::TrialTemple);
  closeOn(view.button("fanhui"));
}

void Shendian2Dlg::showCards(Layout& view, const std::vector<Card>& cards) {
  // The card is read from the cell at the moment of the tap.
  const auto OpenSkillCard = [this](CardCell& cell) {
    curDlg_.open<SkCardDlg>(Shade::None, CardDetail{CardUse::Loose, cell.card()});
  };
  // The places count from 1, so the first card goes into ka1 and the ninth into ka9.
  for (int place = 1; const Card& card : cards) {
    auto& cell = showIn<SkUnit>(view.widget(concat("ka", place++)), CardUse::Loose, card, OpenSkillCard);
    cell.setAnchor({0, 0}).setPosition(kCardPlace);
  }
}

}  // namespace app
