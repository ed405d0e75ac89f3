#include "app/Dlgs/Adventure/Shendian2Dlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kDescriptionText = 10;
constexpr size_t kCards = 9;
constexpr Vec2 kCardPlace{-12, 0};

}  // namespace

void Shendian2Dlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/shilianshendianUI.json");
  popIn(view);

  const int tries = playerdata.shendianGateInfo.gateRecode;
  view.text("cishu").set("  ", tries);
  view.text("miaoshu").set(config.localize(kDescriptionText));
  view.showOnly(playerdata.IsHasTheTequan(PrivilegeId::TrialTemple) ? "tequanmiaoshu" : "tequan",
                {"tequanmiaoshu", "tequan"});
  showCards(view);

  auto& runStart = add<RunStart>(RunMode::Temple);
  view.button("kaishi").setVisible(tries != 0).onClick([&runStart] { runStart.request(kTempleMapId); });
  view.button("tequan").onClick([hub] { hub->open(HubPlace::MallPrivileges); });
  tellStoryOn(view.button("gushi"), Story::TrialTemple);
  closeOn(view.button("fanhui"));
}

void Shendian2Dlg::showCards(Layout& view) {
  const auto OpenSkillCard = [this](CardCell& cell) {
    curDlg_.open<SkCardDlg>(Shade::None, CardDetail{CardUse::Loose, cell.card()});
  };
  const auto& lent = playerdata.shendianGateInfo.shendianSkill;
  for (size_t i = 0; i < kCards; ++i) {
    const Card card = i < lent.size() ? Card{lent[i]->skillID, lent[i]->skillLev} : Card{};
    auto& cell = view.widget(concat("ka", i + 1)).add<SkUnit>(CardUse::Loose, card, OpenSkillCard);
    cell.setAnchor({0, 0}).setPosition(kCardPlace);
  }
}

}  // namespace app
