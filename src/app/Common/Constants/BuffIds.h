#pragma once

namespace app {

/// Rows of the buff sheet that several parts of a run know by name.
struct BuffId {
  enum Row : int {
    Frozen = 202,
  };
};

}  // namespace app
