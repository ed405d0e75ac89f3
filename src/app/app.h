#pragma once

/// The game speaks the engine's words without a prefix.
namespace platform {}
namespace app {
using namespace platform;
}
