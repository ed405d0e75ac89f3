#pragma once

// Both do nothing where the allocator is not glibc's.
namespace platform {

/// By default the allocator moves blocks the size of a picture into its heap once some were freed, where
/// they leave holes.
void keepLargeBlocksOutOfTheHeap();
/// Gives the holes of the heap back to the system. It takes a few milliseconds.
void returnFreeMemory();

}  // namespace platform
