#pragma once
#include <time.h>

inline double milliseconds(clockid_t clock) {
  timespec time;
  clock_gettime(clock, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// What something took in milliseconds.
struct Cost {
  double clock = 0;
  double work = 0;  ///< of this thread alone: other programs and the graphics leave it as it is
};

template <class Work>
Cost measure(Work work) {
  const Cost start{milliseconds(CLOCK_MONOTONIC), milliseconds(CLOCK_THREAD_CPUTIME_ID)};
  work();
  return {milliseconds(CLOCK_MONOTONIC) - start.clock, milliseconds(CLOCK_THREAD_CPUTIME_ID) - start.work};
}
