#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A chest. A tap opens it, except in the rooms whose puzzle it is part of: they open it themselves.
class TerrainBaoxiang : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  enum class Opening { Plain = 1, Trapped = 2 };

  void addCurEffect() override;
  void custom() override;
  void addOpenEffect() override;

  /// Opens and leaves.
  Task openBaoxiang(Opening opening);
  /// Opens and stays, spent.
  void openBigBaoxiang();
  /// Opens and stays, empty; once.
  Task openEmptyBaoxiang();

  // What a kill in the ordered-kill room shows on its chest: wrong, unlocked, one step done.
  void addBaoxiangErrSp() { flash("suo"); }
  void addBaoxiangOKSp() { flash("kaisuo"); }
  void addBaoxiangChangeSp() { flash("kaisuo2"); }
  /// Shows how many kills are left; nothing for 0 or less.
  void addNumberEffect(int count);
  void removeNumberEffect() { numberDisplay_.remove(); }

 private:
  bool waitsForResult() const;
  void flash(std::string_view clip);

  bool isEmpty_ = false;
  Handle<Node> errDisplay_;
  Handle<Node> numberDisplay_;
};

}  // namespace app
