/*
 * Fills the campfire's seats once, in the constructor: each gets a randomly drawn line, and those
 * with a hero also get a halo and a tinted figure.
 */
#include "app/Dlgs/Events/GouHuoLayer.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/Lists.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "platform/base/Random.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kSeats = 5;
constexpr int kChatterLines = 16;
constexpr double kFigureScale = 0.16;
constexpr Color kGhostly{80, 130, 170};

}  // namespace

GouHuoLayer::GouHuoLayer(const std::vector<std::shared_ptr<HeroInfo>>& fiveRoleInfos) {
  Layout& view = addLayout("ui/gouhuo.json");
  for (int seat = 1; seat <= kSeats; ++seat) {
    // Drawn separately for each seat, so two seats may say the same.
    if (const auto line = config.find<DuihuaRow>(random(1, kChatterLines)))
      view.text(concat("txt", seat)).set(line->chinese);
    const auto hero = entry(fiveRoleInfos, seat);
    // An empty seat keeps its line but gets neither halo nor figure.
    if (!hero) continue;
    view.show(concat("halo", seat));
    view.widget(concat("juese", seat))
        .add<HeroFigure>(wornLooksOf(*hero), kFigureScale, HeroFigure::Glow::On)
        .setTint(kGhostly)
        .dock({0.5, 0});
  }
}

}  // namespace app
