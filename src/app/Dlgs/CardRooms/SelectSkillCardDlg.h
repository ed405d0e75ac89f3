#pragma once
#include <span>

#include "app/Dlgs/CardRooms/OfferCard.h"
#include "app/Dlgs/Cards/CardHost.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// Lays the offers of a card room over the board, of which the player takes one.
class SelectSkillCardDlg : public RoomDialog, public CardHost {
 public:
  using RoomDialog::RoomDialog;

  /// With `isRandom` the offers are shown, shuffled, and one is taken blind. Otherwise they are turned up.
  void show(Handle<RoomHost> host, OfferKind kind, bool isRandom);

  void startXipai() override;
  void CloseDlg() override;
  void SendDuiHuanSkill(int nindex, int skillID) override;

 private:
  enum class Phase {
    Looking,    ///< a tap describes a card
    Busy,       ///< taps are ignored
    Blind,      ///< after the shuffle: a tap takes a card
    Asking,     ///< for the picked card
    Refused,    ///< a blind pick could not be paid or stored: a tap on it asks again
    Finishing,  ///< it closes itself
  };
  /// Where a card may lie, and the cell of the board below.
  struct Place {
    std::string_view widget;
    int grid;
  };
  /// The card of an offer, and which of the places it lies on.
  struct Lying {
    Handle<OfferCard> card;
    int place = 0;
  };

  std::span<const Place> places() const;
  Widget& widgetAt(int place) const;
  void layOut(const std::vector<RoomOffer>& offers);
  Task shuffle();
  Task turnAllUp();

  // Offers count from 0 here.
  void onCardTapped(int offer);
  void select(std::optional<int> offer);
  Task describe(int offer, bool mayTake);
  Task pickBlind(int offer);
  void askFor(int offer);
  void onTakeCard(const TakeCardResult& reply);
  void onPickOffer(const PickOfferResult& reply);
  void refuse(bool mayAskAgain);
  Task present();
  Task reveal();
  Task finish();
  void leave();

  Handle<RoomHost> host_;
  Handle<Layout> view_;
  bool isRandom_ = false;
  Phase phase_ = Phase::Looking;
  std::vector<Lying> cards_;  ///< by offer
  int picked_ = 0;
  DlgSlot detail_{*this};
};

}  // namespace app
