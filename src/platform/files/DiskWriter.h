#pragma once
#include <string>

namespace platform {

/// `writeFile` on another thread, so that no frame waits for the disk. Of several contents that wait for one
/// path only the last is written. A failure is a line on the console.
void writeFileLater(std::string path, std::string content);
/// Waits until all of that is on the disk. The end of the program does so by itself.
void finishWrites();

}  // namespace platform
