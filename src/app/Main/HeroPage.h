#pragma once
#include "app/Base/BaseLayer.h"
#include "platform/widgets/Layout.h"

namespace app {

class HeroFigure;

/// The hub's second page: the current hero with his name and main numbers.
class HeroPage : public BaseLayer {
 public:
  HeroPage();

  Layout& view() { return view_; }

 private:
  void showNumbers();

  Layout& view_;
  Handle<HeroFigure> heroDisplay_;
};

}  // namespace app
