#pragma once
#include "app/Base/BaseLayer.h"
#include "platform/widgets/Layout.h"

namespace app {

class HeroFigure;

/// The hub's second page: the current hero with his name and main numbers. It follows the server's pushes.
class HeroPage : public BaseLayer {
 public:
  HeroPage();

  Layout& view() { return view_; }
  /// Dresses the figure in what the hero wears now.
  void ChangeEquips();

 private:
  void addCommand() override;
  void DisplayRole();
  void showNumbers();

  Layout& view_;
  Handle<HeroFigure> heroDisplay_;
};

}  // namespace app
