/*
 * Chooses the music of a run and controls how fast the stage plays. A track drawn at random serves
 * until ResumeMusic replaces it with that of the gate. The player's choice of speed lives in
 * bDouble_, apart from the speed in force, so ResetTimeScale(false) can slow the stage without
 * losing the choice.
 */
#include "app/Battle/UI/RunPace.h"

#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/PlayerData.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/base/Random.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kFirstTrack = 173;
constexpr int kLastTrack = 177;
constexpr int kTowerTrack = 179;
constexpr int kTempleTrack = 180;
constexpr int kChallengeTrack = 181;
// In spite of its name, the double speed is one and a half times the normal one.
constexpr double kDoubleSpeed = 1.5;
constexpr int kSpeedEffect = dbEID::ID_44;
constexpr int kSpeedEffectOrder = 10;
constexpr int kSpeedOpensAtGate = 10;

int musicOf(const MapRow& gate) {
  switch (MapKind(gate.leixing)) {
    case MapKind::Challenge:
      return kChallengeTrack;
    case MapKind::Temple:
      return kTempleTrack;
    case MapKind::Tower:
      return kTowerTrack;
    default:
      const auto chapter = config.find<CapterRow>(gate.zhangjieID);
      // A gate whose chapter has no row gets track 177.
      return chapter ? chapter->sound : kLastTrack;
  }
}

}  // namespace

RunPace::RunPace(RunParts& run) : RunPart(run, "pace"), curMusicID_(random(kFirstTrack, kLastTrack)) {
  run.ui->bottom().button("beisu").onClick([this] { onDoubleBtn(); });
}

void RunPace::ResumeMusic() {
  // Without a gate the current track is kept and played again.
  if (const auto gate = currentGate()) curMusicID_ = musicOf(*gate);
  soundhelper.simplePlaySound(curMusicID_, true);
}

void RunPace::playOpeningTrack() {
  soundhelper.simplePlaySound(curMusicID_, true);
}

void RunPace::ResetTimeScale(bool bScale) {
  // With bDouble_ set, false gives speed 1 while the button stays highlighted, and a later true
  // brings back 1.5.
  const bool fast = bScale && bDouble_;
  stage.setSpeed(fast ? kDoubleSpeed : 1);

  Layout& view = run_.ui->bottom();
  view.button("beisu").setHighlighted(bDouble_).setVisible(playerdata.pveMapInfo.toMapID >=
                                                           kSpeedOpensAtGate);
  // The effect follows the speed in force, and the test of the handle keeps repeated calls from
  // stacking it.
  if (!fast) doubleDisplay_.remove();
  if (fast && !doubleDisplay_)
    doubleDisplay_ = addEffect(view.panel("texiao2"), kSpeedEffect, {.order = kSpeedEffectOrder});
}

void RunPace::onDoubleBtn() {
  bDouble_ = !bDouble_;
  ResetTimeScale(true);
}

void RunPace::onCleanup() {
  // The speed belongs to the stage and would otherwise outlast the run.
  stage.setSpeed(1);
}

}  // namespace app
