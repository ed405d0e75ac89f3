#pragma once
#include "app/Dlgs/Cards/CardPanel.h"

namespace app {

/// The detail of a card as a sprite, which its creator places and removes: with its own backdrop, one row for
/// the card's figure, and the sets as they count before a run. No screen opens it.
class SkCard : public CardPanel {
 public:
  SkCard(const CardDetail& detail, Handle<CardHost> host, Call closed);

 private:
  Task playMerge(std::string clip) override;
  SkUnit1& addFace(Node& holder, const Card& card) override;
  SetWording wording() const override { return SetWording::BeforeRun; }
  int heroTier(int set, int buffId) const override;
};

}  // namespace app
