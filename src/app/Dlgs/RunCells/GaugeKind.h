#pragma once

namespace app {

/// The gauges that attacks fill, by the id of the buff that explains each.
enum class GaugeKind { Dodge = 250, Suppression = 251, Combo = 252, Crit = 253 };

}  // namespace app
