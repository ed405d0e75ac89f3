/*
 * Counts and prints the exception being handled; `reportError` must run inside a catch block,
 * since a bare `throw` elsewhere ends the program.
 */
#include "platform/base/Guard.h"

#include <exception>
#include <string>
#include <utility>

#include "platform/base/Log.h"
#include "platform/base/Trace.h"

namespace platform {

static int errors = 0;

static std::string currentMessage() {
  try {
    // A rethrow does not pass through `__cxa_throw`, so the recorded trace stays that of the first
    // throw.
    throw;
  } catch (const std::exception& error) {
    return error.what();
  } catch (...) {
    return "an error without a message";
  }
}

void reportError() {
  ++errors;
  const std::string rule(40, '-');
  print(rule);
  print("ERROR: " + currentMessage());
  for (const std::string& line : traceOfLastThrow()) print("  " + line);
  print(rule);
}

int takeErrorCount() {
  return std::exchange(errors, 0);
}

}  // namespace platform
