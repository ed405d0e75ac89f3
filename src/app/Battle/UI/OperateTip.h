#pragma once
#include <functional>
#include <string_view>

#include "app/app.h"

namespace platform {
class Widget;
}

namespace app {

class PveAdventureUI;
class SkGrid;
struct SkillRow;

/// The panel that describes the chosen card or attack while it waits for its target. It lies over the top
/// bar, so that the board, the hint and the other cards stay in sight.
class OperateTip {
 public:
  OperateTip(PveAdventureUI& ui, std::function<void()> tapped);

  void showAttack(const SkillRow& skill);
  void showCard(const SkGrid& card);
  void hide();

 private:
  void show(const SkillRow& skill, int level);
  void showCost(std::string_view cost, bool payable);
  void showBuffWord(int buffID);

  PveAdventureUI& ui_;
  Widget& panel_;
};

}  // namespace app
