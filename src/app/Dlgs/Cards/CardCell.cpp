#include "app/Dlgs/Cards/CardCell.h"

#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Controls/CardBack.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// By the count, from 1.
constexpr std::string_view kMergeBadges[] = {"kehecheng2", "kehecheng1", "kehecheng3"};
/// What tells which card it is. The first four are frames: they have the colour of the card's type, and are
/// wider than its back.
constexpr std::string_view kDetails[] = {"Panel_78", "Panel_15",      "ZD",      "BD",
                                         "mingzi",   "jinengleixing", "ZDdiban", "BDdiban",
                                         "tubiao",   "shuxing",       "xing",    "bufanji"};

}  // namespace

void CardCell::showEmptySlot() {
  use_ = CardUse::Empty;
  addLayout("ui/jinengdibanUI.json");
}

Layout& CardCell::addFace(std::string_view file, Tap tap) {
  face_ = addLayout(file);
  if (tap) onClick([this, tap = std::move(tap)] { tap(*this); }).setSwallowsTouches(false);
  return *face_;
}

void CardCell::showMarks() {
  setYiZhuangBeiFlag(card_.skillPos > 0);
  if (use_ == CardUse::Pack && card_.skillPos < 0) setMark("mingzi", false);
  if (use_ != CardUse::Offer) return;
  if (const auto price = cardPrice(card_.skillID)) face_->text("shuliang").set(*price);
}

void CardCell::setSelectFlag(bool visible) {
  setMark("xuankuang", visible);
}

void CardCell::setNewFlag(bool visible) {
  isNew_ = visible && use_ == CardUse::Pack;
  setMark("new", isNew_);
}

void CardCell::setYiZhuangBeiFlag(bool visible) {
  if (use_ == CardUse::Pack) setMark("yizhuangbei", visible);
}

void CardCell::updateInfo(const Card& card) {
  card_ = card;
  setYiZhuangBeiFlag(card.skillPos > 0);
}

void CardCell::setKeHeChengFlag(int count) {
  if (use_ != CardUse::Offer || count < 0 || count > std::ssize(kMergeBadges)) return;
  for (int badge = 1; const auto name : kMergeBadges) setMark(name, badge++ == count);
}

void CardCell::setBaoshiFlag(bool visible) {
  if (use_ == CardUse::Offer) setMark("baoshi", visible);
}

void CardCell::layFaceDown() {
  setPlayerVisible(false);
  app::layFaceDown(*this);
}

Task CardCell::turnFaceUp() {
  if (face_) face_->setVisible(false);
  return app::turnFaceUp(*this, [this] {
    if (face_) face_->setVisible(true);
    setPlayerVisible(true);
  });
}

void CardCell::setMark(std::string_view name, bool visible) {
  if (Widget* mark = face_ ? face_->find(name) : nullptr) mark->setVisible(visible);
}

void CardCell::setPlayerVisible(bool visible) {
  if (visible) {
    for (const Handle<Node>& detail : std::exchange(covered_, {})) detail->setVisible(true);
    return;
  }
  for (const auto name : kDetails) {
    Widget* detail = face_ ? face_->find(name) : nullptr;
    if (detail && detail->visible()) covered_.emplace_back(detail->setVisible(false));
  }
}

}  // namespace app
