#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Mail/ChatText.h"
#include "platform/widgets/RichText.h"

namespace app {

class ChatLanes;

/// A fold-out bar for a screen's lower edge: an input line with emoticons, and the switches of the messages
/// that cross the screen. It is a component that no screen places.
class ChatBar : public BaseSprite {
 public:
  /// The bar only switches its buttons; its owner moves it, usually with `slide`.
  struct Owner {
    std::function<void()> OpenChatbar;
    std::function<void()> BackChatbar;
  };

  /// The messages cross `msgListRq`. The bar begins folded at the left edge of its parent.
  ChatBar(Owner father, Node& msgListRq, bool isMainUI);

  /// Moves the bar out into the screen, or back until only its handle shows.
  void slide(bool out);
  /// Stops taking messages before the bar itself goes.
  void CloseCharbar();

 private:
  void wireInput(bool isMainUI);
  void selectBiaoqing(int bqId);
  void showDraft();
  void send();

  void openEmoticons();
  void showEmoticons(bool open);
  void lower();
  void showFolded(bool folded);

  void wireSwitches();
  void applyWidth();
  void applyMute();

  Layout& view_;
  RichText& preview_;
  Handle<ChatLanes> lanes_;
  ChatDraft draft_;
  Running sliding_;
};

}  // namespace app
