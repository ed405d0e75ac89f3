#pragma once

namespace platform {

/// Adds the folder of generated pictures, fonts, sounds and animations to the search list. Call it after all
/// other folders are set: real files come first.
void searchStandInArt();

}  // namespace platform
