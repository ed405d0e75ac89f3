/*
 * Writes lines to stderr, filtered by an atomic level that may change while other threads print.
 */
#include "platform/base/Log.h"

#include <atomic>
#include <cstdio>

namespace platform {

static std::atomic<int> verbosity = 2;

void print(std::string_view line) {
  // The length is passed along because a `string_view` need not end in a null character.
  if (verbosity > 0) std::fprintf(stderr, "%.*s\n", int(line.size()), line.data());
}

void printDetail(std::string_view line) {
  if (verbosity > 1) print(line);
}

void setVerbosity(int level) {
  verbosity = level;
}

}  // namespace platform
