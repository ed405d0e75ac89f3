#pragma once
#include "platform/widgets/Panel.h"

namespace platform {

struct Touch;

/// A view of a taller content that follows the finger and springs back at its ends.
///
/// Put children into `content()`; they are placed from its lower-left corner, like everywhere.
class ScrollView : public Panel {
 public:
  explicit ScrollView(Vec2 size = {});

  /// What scrolls. While an action moves it, the view neither clamps it nor springs back.
  Node& content();
  /// The content's height; content lower than the view stays at the top and can still be dragged.
  ScrollView& setContentHeight(double height);
  /// The content's place without animation: 0 shows its bottom, view height - content height its top.
  ScrollView& setOffset(double y);
  double offset() const;
  ScrollView& scrollToTop();
  /// Changes the offset, unless a finger holds the content.
  void scrollBy(double way);

  const Node& holder() const override { return content_ ? *content_.get() : static_cast<const Node&>(*this); }

 private:
  void begin(const Touch& touch);
  void drag(const Touch& touch);
  void release();
  void move(double seconds);
  void place(double y);
  double lowest() const;   ///< the offset that shows the top
  double highest() const;  ///< the offset that shows the bottom

  Handle<Node> content_;
  bool held_ = false;      ///< a finger is on the view
  bool dragging_ = false;  ///< and is dragging the content
  double grip_ = 0;        ///< the offset at the finger's start
  double gripPoint_ = 0;
  double placed_ = 0;  ///< where the view put the content last
  double lastSeen_ = 0;
  double speed_ = 0;  ///< units a second
  Running moving_;
};

}  // namespace platform
