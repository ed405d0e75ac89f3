#pragma once

namespace app {

/// Adds the folder of generated pictures, fonts, sounds and animations to the search list. Call it after all
/// other folders are set: real files come first. A client that is built without stand-in art has none.
void searchStandInArt();

}  // namespace app
