/*
 * Has glibc map blocks from 512 KiB up on their own, so that freeing one returns it to the system.
 */
#include "platform/base/Heap.h"

#include <cstdlib>
#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace platform {

void keepLargeBlocksOutOfTheHeap() {
#ifdef __GLIBC__
  constexpr int kLargeBlock = 512 << 10;
  // A fixed threshold also stops glibc from raising it when a mapped block is freed.
  mallopt(M_MMAP_THRESHOLD, kLargeBlock);
  mallopt(M_TRIM_THRESHOLD, 2 * kLargeBlock);
#endif
}

void returnFreeMemory() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}

}  // namespace platform
