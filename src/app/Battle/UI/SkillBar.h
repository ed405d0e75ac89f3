#pragma once
#include <map>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

class ComOperateGrid;
class SkGrid;
struct HeroCardEntriesChanged;
struct SkillBarChanged;

/// The hero's nine cards and the normal attack. A tap on one starts the choice of a target; the bar then
/// sends the hero's action.
class SkillBar : public RunPart {
 public:
  static constexpr int kPlaces = 9;

  explicit SkillBar(RunParts& run);

  /// Ends the pending operation and builds the cards anew from the run's deck.
  void initOperateBox();
  /// Every card redraws its energy cost.
  void update_skcolor();
  /// The cards of one skill redraw their energy cost.
  void update_skid(int skillID);
  /// Shows every card, also one that waits for its flight, and redraws its level.
  void update_skshow();
  /// Offers to reset the cooldown of a card, if one is cooling.
  void addSeleckSkillCD();
  /// Sends the follow-up attack of a skill.
  void addAttack(int skillID, int grid);

  /// What a tap on the card at a place, or on the normal attack, does.
  void pressCard(int place);
  void pressAttack();

  /// The card at a place from 1 to 9, or nothing.
  SkGrid* cell(int place) const;
  ComOperateGrid& operateCom() const;
  /// The box of a place from 1 to 9, or nothing.
  Node* box(int place) const;
  /// The box of the card that came last, once; nothing when it was taken.
  Node* takeDesOperateBox();

 private:
  void addCells();
  SkGrid* addCell(int place, int skillID);
  Task upDateOperateBox(SkillBarChanged push);
  void onCmdUpSK(const HeroCardEntriesChanged& push);
  void castCard(SkGrid& card, int grid);
  /// Whether the card can be cast. A tip tells of a cooldown or a lack of energy.
  bool check_ifSpell(const SkGrid& card);
  void attack(int grid);
  void act(int target, int skill);

  std::map<int, Handle<SkGrid>> cells_;  ///< by place
  Handle<ComOperateGrid> operateCom_;
  Handle<Node> desOperateBox_;
  int rebuilds_ = 0;  ///< each also shows the changes that still wait
};

}  // namespace app
