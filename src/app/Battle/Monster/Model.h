#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Battle/Shared/Waiters.h"
#include "app/Common/Config/Cells.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace platform {
class Effect;
}

namespace app {

struct ModelRow;

/// A monster's body, with its shadow and foot mark. The body plays one animation at a time. Whoever waits for
/// an animation that is replaced goes on when the replacing one ends. Nothing replaces the death.
class Model : public Node {
 public:
  /// The kinds of `addMonterType_effect`.
  static constexpr int kEliteMark = MonsterRank::Elite;
  static constexpr int kBossMark = MonsterRank::Boss;  ///< no mark, and no shadow from now on
  static constexpr int kTargetMark = 4;                ///< the monster to be killed next

  /// `id`: a row of the model table. The foot mark is drawn over the monster's head display, so it goes
  /// into `owner`.
  Model(Node& owner, int id);

  /// Back to its own colours, and to the idle loop unless an animation is under way.
  void initModel();
  /// Takes the body of another row of the model table.
  void changeModle(int id);
  /// Grey, until `initModel` or the end of an animation.
  void changeDack();
  /// True shows the body and false hides it, in spite of the name. A body that is built later follows.
  void setArmatureHid(bool shown);
  /// Shows or hides shadow and foot mark. Without them the body plays its disguise.
  void changeState(bool shown);
  /// Replaces the foot mark; a kind without a look leaves none.
  void addMonterType_effect(int kind);
  void removeMonterType_effect();

  /// One pass of an animation, "gongji" without a name, then the idle loop.
  Task playAction(std::string_view name);
  /// The same, for a caller that does not wait.
  void showAction(std::string_view name);
  /// The last animation. Those who wait for an earlier one go on at once.
  Task playDeath(std::string_view name);
  /// Whether somebody waits for the animation under way.
  bool isAwaited() const { return !waiters_.empty(); }

  int mId() const { return mId_; }
  /// How far the body stands above the lower edge of its cell.
  double uiPosY() const;
  /// What the body plays.
  const std::string& animation() const { return animation_; }
  bool isGrey() const;
  /// The animation of the foot mark; empty without one.
  std::string_view footMark() const;

 private:
  void buildBody();
  void loop(std::string_view name);
  void playOnce(std::string_view name, std::function<void()> done);
  void finishAction();

  Node& owner_;
  int mId_ = 0;
  Row<ModelRow> modelCof_;
  Handle<Effect> body_;
  Handle<Node> shadow_;
  Handle<Node> footMark_;
  std::string animation_;
  bool bodyShown_ = true;
  bool acting_ = false;  ///< a single pass is playing
  bool dying_ = false;
  Waiters waiters_;
};

}  // namespace app
