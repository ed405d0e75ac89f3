#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Controls/Selection.h"
#include "platform/scene/Task.h"

namespace app {

/// What the small cells of a card share: the marks that their screen switches, the tap, and lying face down.
/// A mark that a cell does not have is ignored.
class CardCell : public BaseSprite {
 public:
  using Tap = std::function<void(CardCell&)>;
  static constexpr Vec2 kSize{136, 158};

  const Card& card() const { return card_; }
  /// `CardUse::Empty` for a slot without a card.
  CardUse use() const { return use_; }
  bool isNew() const { return isNew_; }

  void setSelectFlag(bool visible);
  void setNewFlag(bool visible);          ///< in the pack
  void setYiZhuangBeiFlag(bool visible);  ///< in the pack: the card is in the deck
  /// Takes the card's new record. Only the mark of the deck follows it.
  void updateInfo(const Card& card);
  /// Of an offer: what the pack holds of it. 0 to 2 copies of level 1, or 3 for only copies of level 2.
  void setKeHeChengFlag(int count);
  void setBaoshiFlag(bool visible);  ///< of an offer: its price

  /// Covers the card with its back. Rarity and cost stay below that.
  void layFaceDown();
  /// Turns it face up, and ends when it has flashed.
  Task turnFaceUp();

 protected:
  CardCell(CardUse use, const Card& card) : use_(use), card_(card) {}

  void showEmptySlot();
  /// Brings the layout of a face and reports its taps, which a list below gets too.
  Layout& addFace(std::string_view file, Tap tap);
  /// The marks of the pack and of an offer as they start.
  void showMarks();

 private:
  void setMark(std::string_view name, bool visible);
  void setPlayerVisible(bool visible);

  CardUse use_;
  Card card_;
  bool isNew_ = false;
  Handle<Layout> face_;
  std::vector<Handle<Node>> covered_;  ///< what lying face down has hidden
};

using CardSelection = Selection<CardCell, &CardCell::setSelectFlag>;

}  // namespace app
