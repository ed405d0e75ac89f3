#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Dlgs/Cards/CardHost.h"
#include "app/Dlgs/Cards/SetBonusPanel.h"
#include "platform/scene/Task.h"

namespace platform {
class Button;
}

namespace app {

class SkUnit1;

/// How the detail of a card comes up.
enum class CardEntrance { Plain, MergeToLevel2, MergeToLevel3 };

struct CardDetail {
  CardUse use = CardUse::View;
  Card card;
  int nindex = 0;      ///< the place of an offer, handed back when it is taken
  bool model = false;  ///< opened by the run's card pack: nothing is sold, and an offer takes one crystal
  CardEntrance entrance = CardEntrance::Plain;
};

/// A card at full size with its set bonuses and what can be done with it, over the whole screen. It is what
/// `SkCardDlg` shows, and the base of `SkCard`.
class CardPanel : public BaseSprite {
 public:
  using Call = std::function<void()>;

  /// `closed` is called by a tap beside the buttons, `acting` before the one action that the panel allows.
  CardPanel(const CardDetail& detail, Handle<CardHost> host, Call closed, Call acting = {});
  Task open();

 protected:
  static constexpr int kMergeEffect = dbEID::ID_278;

  virtual Task playMerge(std::string clip);
  virtual SkUnit1& addFace(Node& holder, const Card& card);
  virtual SetWording wording() const { return SetWording::InRun; }
  /// The tier of a set that the current hero's buffs show.
  virtual int heroTier(int set, int buffId) const;

 private:
  Node& showCard();
  void showSetBonuses();
  void showButtons();
  void showPackButtons();
  void showTakeButton();
  Button& offer(std::string_view name, std::function<void(CardHost&)> action);

  CardDetail detail_;
  Handle<CardHost> host_;
  Call closed_;
  Call acting_;
  Layout& view_;
  bool acted_ = false;
};

}  // namespace app
