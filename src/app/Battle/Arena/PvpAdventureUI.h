#pragma once
#include "app/Base/BaseLayer.h"
#include "app/Battle/Arena/FightScript.h"
#include "app/Dlgs/Lineups/LineupFigures.h"
#include "platform/scene/Task.h"

namespace platform {
class Bar;
class ListView;
class Text;
}  // namespace platform

namespace app {

/// Plays the arena fight of `herodatamgr.EmenyInfo` as a show, and opens its result. It takes no input.
class PvpAdventureUI : public BaseLayer {
 public:
  PvpAdventureUI();

 private:
  /// What the screen shows of one side.
  struct Team {
    LineupFigures figures;
    Handle<Bar> bar;
    Handle<Text> percent;

    void showLife(int life);
  };

  void onEnter() override;
  void ResumeMusic();
  Task play();
  Task playStrike(Strike strike);
  void log(const Strike& strike);

  std::vector<Strike> script_;
  Team player_;
  Team opponent_;
  Handle<ListView> log_;
};

}  // namespace app
