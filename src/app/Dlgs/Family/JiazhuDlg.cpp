/*
 * Runs the family page: three tabs for road, profile and settings, each wired once in show. Name
 * and badge are edited as a draft, the name in the text field and the badge in huizhangID_, and
 * reach the server together through save. The answer ends in showSaved, which drops the draft and
 * reads playerdata again. Redeemed codes are answered here too, with a pop-up of their items.
 */
#include "app/Dlgs/Family/JiazhuDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Family/FamilyRoadTab.h"
#include "app/Dlgs/Family/NameTips.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "app/Dlgs/SettingParts.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Mall.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"

namespace app {

void JiazhuDlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  // Stored before wireSettings, whose music callback reads it at the time of the call.
  hub_ = std::move(hub);
  addBackdrop();
  view_ = addLayout("ui/jiazuUI.json");
  popIn(*view_);

  wireProfile();
  add<FamilyRoadTab>(view_->widget("zhilu"));
  wireSettings();
  tabs_.wire(*view_, {{"biaoqian1", "zhilu"}, {"biaoqian2", "ziliao"}, {"biaoqian3", "shezhi"}});
  tabs_.select(1);
  closeOn(view_->button("fanhui"));
  // The request goes out last, when wireProfile has already set up the listener for OwnFamily.
  client.sendMsg(AskOwnFamily{});
}

void JiazhuDlg::wireProfile() {
  showSaved();
  follow(*this, [] { return playerdata.roleInfo.basicInfo.level; }, [this](int) { showBadge(); });
  fillBadgePicker(view_->widget("huizhangkuang"), [this](int id) { selectAHuizhang(id); });
  view_->button("bianji").onClick([this] { editName(); });
  view_->button("quedin").onClick([this] { save(); });
  onAnswer<SaveFamilyName>([this](const auto&, const auto& reply) { onSaved(reply); });
  listen<OwnFamily>([this](const OwnFamily& reply) { showFamilyCounters(*view_, reply.countInfos); });
}

void JiazhuDlg::selectAHuizhang(int id) {
  // The badge already chosen is no change, so it does not bring up the save button.
  if (id == huizhangID_) return;
  huizhangID_ = id;
  showBadge();
  view_->show("quedin");
  view_->widget("xuanhuizhang").setVisible(false);
}

// Draws the badge from huizhangID_, which may be an unsaved choice, while the level comes from the
// player's record.
void JiazhuDlg::showBadge() {
  showIn<huizhangUnit>(view_->widget("huizhang"), huizhangID_)
      .setLev(playerdata.roleInfo.basicInfo.level)
      .onClick([this] { view_->show("xuanhuizhang"); });
}

void JiazhuDlg::showSaved() {
  huizhangID_ = playerdata.roleInfo.huizhangID;
  showBadge();
  view_->text("mingzi1").set(playerdata.roleInfo.nickName);
  // The field is emptied because save reads an empty field as an unchanged name.
  view_->field("mingzi").set("").close();
  view_->showOnly("mingzi1", {"mingzi1", "mingzi", "quedin"});
}

void JiazhuDlg::editName() {
  // The save button is left out of this list, so that one already shown for a new badge is not
  // hidden here.
  view_->showOnly("mingzi", {"mingzi1", "mingzi"});
  view_->show("quedin");
}

void JiazhuDlg::save() {
  const std::string& typed = view_->field("mingzi").get();
  // Name and badge travel in one request. With only a new badge chosen the field is empty, and the
  // saved name is sent along with the new id.
  ask(SaveFamilyName{typed.empty() ? playerdata.roleInfo.nickName : typed, huizhangID_});
}

void JiazhuDlg::onSaved(const SaveFamilyNameResult& reply) {
  if (reply.result == RoleReNameResult::Success)
    toast.say("保存家族信息成功");
  else
    showNameRefusal(reply.result, reply.newName);
  // Runs after a refusal as well, so the typed name and the chosen badge give way to the recorded
  // ones.
  showSaved();
}

void JiazhuDlg::wireSettings() {
  showAccountID(*view_);
  wireSoundSwitches(*view_, [this] {
    if (hub_) hub_->ResumeMusic();
  });

  TextField& code = view_->field("duihuanma");
  view_->button("bianji_0").onClick([&code] { code.set(""); });
  view_->button("quedin_0").onClick([&code] { ask(RedeemCode{code.get()}); });
  onAnswer<RedeemCode>([this](const auto&, const auto& reply) {
    if (checkRedeemed(reply)) DisMijingItems(reply.items, *this);
  });
}

}  // namespace app
