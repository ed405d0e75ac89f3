#pragma once
#include <string>

namespace platform {

/// `writeFile` on another thread, so that no frame waits for the disk. Of several contents that wait for one
/// path only the last is written. A failure is printed.
void writeFileLater(std::string path, std::string content);
/// Waits until all of that is on the disk. Also called at exit.
void finishWrites();

}  // namespace platform
