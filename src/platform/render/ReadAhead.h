#pragma once

namespace platform {

/// Another thread reads a picture as soon as it is loaded. A headless client turns that off: a picture is
/// then read when it is first drawn.
void readPicturesAhead(bool ahead);

}  // namespace platform
