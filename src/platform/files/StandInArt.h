#pragma once

namespace platform {

/// Lets the client find the pictures, fonts, sounds and animations that the build drew in place of files
/// that nobody shipped. Call it after all other folders are set: real files come first.
void searchStandInArt();

}  // namespace platform
