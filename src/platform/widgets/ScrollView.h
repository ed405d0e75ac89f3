#pragma once
#include "platform/widgets/Panel.h"

namespace platform {

/// A window on a taller content that follows the finger and springs back at its ends.
///
/// Put children into `content()`; they are placed from its lower-left corner, like everywhere.
class ScrollView : public Panel {
 public:
  explicit ScrollView(Vec2 size = {});

  /// While an action moves the content, the view neither clamps it nor springs back.
  Node& content();
  /// The content's height; lower than the view it stands at the top and still gives way to a drag.
  ScrollView& setContentHeight(double height);
  /// The content's place without animation: 0 shows its bottom, view height - content height its top.
  ScrollView& setOffset(double y);
  double offset() const;
  ScrollView& scrollToTop();
  ScrollView& scrollToBottom();
  ScrollView& setBounces(bool bounces);

 private:
  struct Motion;
  std::shared_ptr<Motion> motion_;
};

/// How cells stand in a list: in rows of `columns`, the first at the top left.
struct Grid {
  int columns = 1;
  Vec2 cell;
  Vec2 gap;
  Vec2 margin;  ///< left of the first column, above the first row

  double height(int count) const;
  /// The centre of a cell, counted from 0, in a content that is `contentHeight` high.
  Vec2 place(int index, double contentHeight) const;
};

/// A scroll view that places its cells by a grid, from the top down.
class ListView : public ScrollView {
 public:
  explicit ListView(Vec2 size = {}, Grid grid = {});

  ListView& setGrid(Grid grid);
  template <class T, class... Args>
  T& addCell(Args&&... args) {
    return addCell(make<T>(std::forward<Args>(args)...));
  }
  template <class T>
  T& addCell(NodePtr<T> cell) {
    T& it = *cell;
    place(std::move(cell));
    return it;
  }
  void clear();

 private:
  void place(NodePtr<> cell);
  Grid grid_;
};

}  // namespace platform
