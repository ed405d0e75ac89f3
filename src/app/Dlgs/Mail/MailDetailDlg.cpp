/*
 * Lays out one mail and reports the player's choice: the claim button answers with claim, the back
 * button with read. Text and attachments are set once from the mail passed in. The claimed mark
 * and the claim button follow playerdata instead, and without attachments neither is shown.
 */
#include "app/Dlgs/Mail/MailDetailDlg.h"

#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Network/messages/Mail.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kCellGap = 10;

/// A long text scrolls.
void showContent(Layout& view, std::string_view content) {
  ScrollView& letter = view.scroll("letter");
  Text& text = view.text("miaoshu");
  // The text takes the letter's width before its height is read below as the height of the
  // scrolled content.
  text.set(content).setFrame({letter.size().x, 0});
  text.setAnchor({0, 0}).setPosition({0, 0});
  letter.setContentHeight(text.size().y).scrollToTop();
}

/// Side by side from the left; too many become smaller.
void placeAttachments(Widget& holder, const std::vector<RewardItem>& attachments) {
  Node& row = holder.add<Node>().setPosition({0, holder.size().y / 2});
  double left = 0;
  // Taken by value, because the level is changed for display only.
  for (RewardItem attachment : attachments) {
    if (!isShards(attachment)) attachment.equipLevel = 1;
    ItemGrid& cell = row.add<ItemGrid>(attachment);
    cell.setAnchor({0, 0.5}).setPosition({left, 0});
    left += cell.size().x + kCellGap;
  }
  // The loop leaves one gap too many. Five cells of 100 end at 550, so the row is 540 wide, and a
  // holder of 450 scales it to 5/6.
  if (const double width = left - kCellGap; width > holder.size().x) row.setScale(holder.size().x / width);
}

}  // namespace

void MailDetailDlg::show(const MailInfo& mail, Callback read, Callback claim) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/youjianUI4.json");
  popIn(view);

  view.text("biaoti").set(mail.mailName);
  showContent(view, mail.content);
  const bool attached = !mail.fujians.empty();
  view.showOnly(attached ? "jiangli" : "noAttachments", {"jiangli", "noAttachments"});
  // The callback outlives this call, so it keeps the id and looks the mail up afresh instead of
  // holding the reference.
  follow(*this, [&view, attached, id = mail.mailID] {
    const auto held = playerdata.mail(id);
    // A mail that playerdata no longer holds counts as claimed, which hides the claim button.
    const bool claimed = !held || held->isLingqu == 1;
    view.widget("yilinqu").setVisible(attached && claimed);
    view.widget("zhidao").setVisible(attached && !claimed);
  });
  placeAttachments(view.widget("tubiao"), mail.fujians);

  view.button("zhidao").onClick([this, claim = std::move(claim)] { answer(claim); });
  view.button("fanhui").onClick([this, read = std::move(read)] { answer(read); });
}

}  // namespace app
