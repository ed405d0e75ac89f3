#pragma once

namespace app {

/// Rows of the text sheet that several screens show. A text that one screen shows is named there.
struct TextId {
  enum Row : int {
    TooFewHallHeroes = 37,  ///< to dismiss one
    PickUpTombstone = 550,
  };
};

}  // namespace app
