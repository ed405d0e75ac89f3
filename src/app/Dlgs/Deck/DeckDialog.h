#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/CardGrid.h"
#include "app/Dlgs/Cards/SetBonus.h"
#include "app/Dlgs/Deck/OfferDeal.h"

namespace app {

/// What the card pack of a run and the deck before a run share: the pack, the nine slots of the deck with
/// their set bonuses, a deal of offers, and the detail of the chosen card with its buttons.
class DeckDialog : public BaseDlg, public CardHost {
 public:
  using BaseDlg::BaseDlg;

  DeckRoom CanZhuangBeiSkillBar(int skillID) const override { return roomInDeck(skillID); }
  int getKazuBuffById(int buffId) const override;
  void SendZhuangBeiSkill(const Card& card) override;
  void SendXieXiaSkill(const Card& card) override;
  void SendSellSkill(const Card& card) override;
  void SendDuiHuanSkill(int nindex, int skillID) override;

 protected:
  enum Page { OfferPage = 1, DeckPage = 2 };
  struct Form {
    std::string_view layout;
    CardFace face = CardFace::Skill;
    TierCounts tiers = kRunTiers;
  };

  /// Opens the dialog and fills pack, deck and set bonuses.
  void show(const Form& form);
  Layout& view() const { return *view_; }
  OfferDeal& offers() const { return *offers_; }

  /// A card was tapped.
  virtual void OpenSkillCard(CardCell& cell) = 0;
  /// A take or a sale was answered. What it changed in the pack is shown already, unless it brought a card.
  virtual void onTaken(const TakeCard& request, const TakeCardResult& reply) = 0;
  /// A card has gone into the deck or out of it.
  virtual void onDeckChanged() {}
  /// The skills that count towards set bonuses.
  virtual std::vector<int> countedSkills() const;
  /// The cell of an offer; by default with its price, and an empty one for skill 0.
  virtual CardCell* AddXuanKaDlg(Node& place, int skillID);

  /// Hears the replies to a request until `stopListening`.
  template <class Request>
  void hear(AnswerHandler<Request> handle, ListenOrder order = ListenOrder::Screens) {
    onAnswer<Request>(
        [this, handle = std::move(handle)](const Request& request, const typename Request::Reply& reply) {
          if (listens_) handle(request, reply);
        },
        order);
  }
  void stopListening() { listens_ = false; }

  CardCell& addCell(Node& holder, CardUse use, const Card& card);
  void InitkazuUI();      ///< the deck
  void InitKazuBuffUI();  ///< its set bonuses
  void UpdateItemList();  ///< the pack, and the merge marks that follow from it
  /// Replaces the deal by one of the run's offers in the slots "<prefix>1" and on. It shows nothing yet.
  OfferDeal& newDeal(std::string_view prefix, int slots);

  void select(CardCell& cell);
  /// Opens the detail of the selected card, if that is still there.
  void openDetail(bool model);
  /// Closes the detail, and takes the frame and the mark "new" off the selected card.
  void clearSelection();
  bool isDetailOpen() const { return bool(detail_); }

  /// Flies a card from the place of a taken offer to the pack, then presents the merges that it made.
  Task presentTake(TakeCardResult reply, Card flying);

 private:
  CardCell::Tap cardTap();
  void onEquipped(const EquipCardResult& reply);
  /// The pack after a sale, or after a change of the server's own.
  void showPackChange(TakeOutcome outcome);

  Form form_;
  Handle<Layout> view_;
  Handle<CardGrid> pack_;
  Handle<OfferDeal> offers_;
  Handle<CardCell> selected_;
  DlgSlot detail_{*this};
  DlgSlot bonusTip_{*this};
  bool flyCard_ = false;  ///< a take is being presented
  bool listens_ = true;
};

}  // namespace app
