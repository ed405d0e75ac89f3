/*
 * Records the call addresses at a throw and turns them into text only when a trace is asked for.
 * `__cxa_throw` stands in front of the runtime's function of that name, fills the thread's
 * `lastThrow` and passes the error on. `traceOfLastThrow` later looks up functions and lines for
 * these addresses. Each throw overwrites the record of the one before it on the same thread.
 */
#include "platform/base/Trace.h"

#include <cxxabi.h>

#include <cstdlib>

#include "platform/base/Concat.h"

namespace platform {

std::string readableName(const char* compiled) {
  char* const name = abi::__cxa_demangle(compiled, nullptr, nullptr, nullptr);
  // A name that can't be demangled stays as it is; `free` accepts the null.
  std::string text = name ? name : compiled;
  std::free(name);
  return text;
}

}  // namespace platform

#if __has_include(<backtrace.h>)
#include <backtrace.h>
#include <dlfcn.h>

#include <cstdint>

namespace platform {

/// The stack is unwound when an error is caught, so it is recorded at the throw.
struct Throw {
  // A fixed array, so that noting a call allocates nothing in the middle of a throw.
  static constexpr int kDeepest = 64;
  uintptr_t calls[kDeepest];
  int depth = 0;
};
static thread_local Throw lastThrow;

static void ignoreError(void*, const char*, int) {}

static backtrace_state* symbols() {
  // The null name lets the library find the running program itself; the 1 lets threads share the
  // state.
  static backtrace_state* state = backtrace_create_state(nullptr, 1, ignoreError, nullptr);
  return state;
}

static int noteCall(void*, uintptr_t call) {
  // A result other than 0 ends the walk, so only the 64 innermost calls are kept.
  if (lastThrow.depth == Throw::kDeepest) return 1;
  lastThrow.calls[lastThrow.depth++] = call;
  return 0;
}

// One address can lead to several calls of this, since inlined functions are reported, too.
static int describeCall(void* lines, uintptr_t, const char* fileName, int line, const char* function) {
  if (!fileName || !function) return 0;
  const std::string name = readableName(function);
  std::string_view file = fileName;
  const bool isPlumbing =
      name.starts_with("std::") || name.starts_with("__libc") || file.starts_with("/usr/");
  if (isPlumbing) return 0;
  // The compiler puts the build's folder in front: "./build/dev/./src/..." or "./build/dev/../../src/...".
  if (const size_t root = file.rfind("./"); root != file.npos) file.remove_prefix(root + 2);
  static_cast<std::vector<std::string>*>(lines)->push_back(concat(name, " (", file, ":", line, ")"));
  return 0;
}

std::vector<std::string> traceOfLastThrow() {
  std::vector<std::string> lines;
  for (int i = 0; i < lastThrow.depth; ++i) {
    backtrace_pcinfo(symbols(), lastThrow.calls[i], describeCall, ignoreError, &lines);
  }
  return lines;
}

}  // namespace platform

/// Wraps the runtime's throw to record the call stack.
extern "C" void __cxa_throw(void* error, std::type_info* type, void (*destroy)(void*)) {
  using Throw = void (*)(void*, std::type_info*, void (*)(void*));
  // `RTLD_NEXT` looks behind this definition; a plain lookup could find this function again and
  // recurse without end.
  static const auto next = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
  platform::lastThrow.depth = 0;
  // The 1 skips this wrapper, so the trace starts at the function that threw.
  backtrace_simple(platform::symbols(), 1, platform::noteCall, platform::ignoreError, nullptr);
  next(error, type, destroy);
  std::abort();
}

#else

namespace platform {
std::vector<std::string> traceOfLastThrow() {
  return {};
}
}  // namespace platform

#endif
