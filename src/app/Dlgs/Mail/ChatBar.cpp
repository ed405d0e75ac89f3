/*
 * Joins a text field, a draft and the message lanes into one bar. The draft holds the message that
 * is sent; the field supplies the key events, and the preview draws the draft in place of the
 * field's text. Keys and emoticon taps change the draft and then call showDraft. Width and mute
 * are kept in userdefault, and the apply methods read them back after each change. The bar itself
 * moves sideways, while only view_ inside it moves up and down.
 */
#include "app/Dlgs/Mail/ChatBar.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Mail/BiaoqiangUnit.h"
#include "app/Dlgs/Mail/ChatLanes.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Chat.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/TextField.h"

namespace app {

namespace {

constexpr std::string_view kField = "TextField_11";
/// Stands in the field for an emoticon, so that one deletion removes it.
constexpr char kPlaceholder = 's';

constexpr double kPreviewWidth = 452;
constexpr double kHandleWidth = 60;
constexpr double kSlideSeconds = 0.1;
// How far view_ rises while the field is open; isMainUI chooses between the two.
constexpr double kAboveKeyboardInHub = 405;
constexpr double kAboveKeyboardInRun = 530;
constexpr int kWideLanes = 5;

// These values are saved through userdefault, so renumbering them would change what a saved choice
// means.
enum Width { Wide = 0, Narrow = 1 };

TextStyle previewStyle() {
  return {.size = 24, .color = {255, 254, 222}};
}

}  // namespace

ChatBar::ChatBar(Owner father, Node& msgListRq, bool isMainUI)
    : view_(addLayout("ui/liaotianUI.json")),
      preview_(view_.add<RichText>(previewStyle(), kPreviewWidth)),
      lanes_(add<ChatLanes>(msgListRq)) {
  // A bar 700 wide starts at x = -640, so that its last 60 show as the handle.
  setAnchor({0, 0}).setPosition({kHandleWidth - size().x, 0});
  view_.setAnchor({0, 0});
  for (const int id : getAllBiaoqing(config))
    view_.list("bq").addCell<BiaoqiangUnit>(id).onTap([this, id] { selectBiaoqing(id); });
  // The lanes start with a count of zero; this call gives the messages their first lane.
  applyWidth();
  applyMute();
  showFolded(true);
  lower();

  wireInput(isMainUI);
  wireSwitches();
  view_.button("liaotian").onClick([this, open = std::move(father.OpenChatbar)] {
    showFolded(false);
    open();
  });
  view_.button("fanhui").onClick([this, back = std::move(father.BackChatbar)] {
    lower();
    showFolded(true);
    back();
  });
}

void ChatBar::slide(bool out) {
  // Ends a slide under way, so that two moves never pull at the bar together. The new one starts
  // from where it stands.
  sliding_.stop();
  sliding_ = run(moveTo(kSlideSeconds, {out ? 0 : kHandleWidth - size().x, position().y}));
}

void ChatBar::CloseCharbar() {
  // Labels already crossing are children of the area, not of the lanes, and run to their end.
  if (lanes_) lanes_->stopActions();
}

// ---- Composing

void ChatBar::wireInput(bool isMainUI) {
  TextField& field = view_.field(kField);
  preview_.setAnchor({0, 0}).setPosition(view_.placeOf(view_.widget("yulan"), {0, 0})).setName("preview");
  const auto opened = [this, isMainUI] {
    view_.setPosition({0, isMainUI ? kAboveKeyboardInHub : kAboveKeyboardInRun});
    showEmoticons(false);
  };
  const auto closed = [this] {
    // The field also closes when the emoticons open. The bar must stay up then, so it drops only
    // if their panel is hidden.
    if (!view_.widget("biaoqingkuang").visible()) lower();
  };
  const auto inserted = [this](std::string_view letters) {
    draft_.type(letters);
    showDraft();
  };
  const auto deleted = [this](std::string_view) {
    draft_.eraseLast();
    showDraft();
  };
  field.on({.opened = opened, .closed = closed, .inserted = inserted, .deleted = deleted});
  view_.button("biaoqing").onClick([this] { openEmoticons(); });
  view_.button("fasong").onClick([this] { send(); });
}

void ChatBar::selectBiaoqing(int bqId) {
  draft_.addEmoticon(bqId);
  TextField& field = view_.field(kField);
  // The draft's entry for emoticon 12 has eight characters, but the field gets one. Both therefore
  // lose one entry per deletion.
  field.set(field.get() + kPlaceholder);
  showDraft();
}

/// The preview takes the place of the field's own text.
void ChatBar::showDraft() {
  const std::string text = draft_.text();
  preview_.setRuns(chatRuns(text, previewStyle()));
  TextStyle own = previewStyle();
  // Transparent letters keep the field's text from showing through the preview. An empty draft
  // gives the field its own colour back.
  if (!text.empty()) own.color.a = 0;
  view_.field(kField).setStyle(own);
}

void ChatBar::send() {
  // The exchange empties the draft as its text is taken, so showDraft below clears the preview
  // too.
  client.sendMsg(SendChat{std::exchange(draft_, {}).text()});
  view_.field(kField).set("");
  showDraft();
}

// ---- Heights

void ChatBar::openEmoticons() {
  // Shown before the field closes, so that the closed handler finds the panel visible and leaves
  // the bar up.
  showEmoticons(true);
  view_.field(kField).close();
  view_.setPosition({0, view_.widget("bq").size().y});
}

void ChatBar::showEmoticons(bool open) {
  view_.widget("biaoqingkuang").setVisible(open);
  view_.button("biaoqing").setEnabled(!open);
}

void ChatBar::lower() {
  view_.field(kField).close();
  view_.setPosition({0, 0});
  showEmoticons(false);
}

void ChatBar::showFolded(bool folded) {
  // The mute switch can be reached only while the bar is unfolded.
  view_.showOnly(folded ? "liaotian" : "jinzhi", {"liaotian", "jinzhi"});
}

// ---- Switches

void ChatBar::wireSwitches() {
  for (const Width width : {Wide, Narrow}) {
    view_.button(width == Wide ? "kuiandu1" : "kuiandu2").onClick([this, width] {
      userdefault.saveWidthScreenTalkFlag(width);
      applyWidth();
      lower();
    });
  }
  view_.button("jinzhi").onClick([this] {
    // Flips the flag: 0 is saved as true, any other value as false.
    userdefault.saveDisableTalkScreenFlag(userdefault.getDisableTalkScreenFlag() == 0);
    applyMute();
    lower();
  });
}

void ChatBar::applyWidth() {
  const bool wide = userdefault.getWidthScreenTalkFlag() == Wide;
  // The visible button is the one that leads to the other width: in Wide it is "kuiandu2", whose
  // handler saves Narrow.
  view_.showOnly(wide ? "kuiandu2" : "kuiandu1", {"kuiandu1", "kuiandu2"});
  lanes_->setLanes(wide ? kWideLanes : 1);
  // Widening lets all five lanes take a message at once, even the one whose message is still
  // crossing.
  if (wide) lanes_->freeLanes();
}

void ChatBar::applyMute() {
  const bool muted = userdefault.getDisableTalkScreenFlag() != 0;
  view_.button("jinzhi").setHighlighted(muted);
  lanes_->setMuted(muted);
}

}  // namespace app
