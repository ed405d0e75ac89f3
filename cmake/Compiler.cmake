# The compiler, its warnings and its checks.

# g++ 12 destroys temporaries of a co_await expression twice and gives no warning. Phones are built with clang.
if(NOT CMAKE_CXX_COMPILER_ID MATCHES "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
  message(FATAL_ERROR "${CMAKE_CXX_COMPILER_ID} ${CMAKE_CXX_COMPILER_VERSION} is not safe for coroutines: use clang 19 or later.")
endif()

option(WARNINGS_AS_ERRORS "Stop the build at the first warning" OFF)
option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)
option(SANITIZE_THREADS "Build with the thread sanitizer" OFF)

add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
# The standard library of Debian 12 calls a deprecated function of its own in every stable sort.
add_compile_options(-Wno-deprecated-declarations)
if(WARNINGS_AS_ERRORS)
  add_compile_options(-Werror)
endif()

# The server may send any number. Signed arithmetic wraps, so a sum or product that overflows gives a wrong
# figure on the screen and no undefined behaviour.
add_compile_options(-fwrapv)

# Nobody replaces a function of the client from outside, so it may be inlined into its callers.
add_compile_options(-fno-semantic-interposition)

# Error traces need the full names of functions, which line tables alone leave out.
add_compile_options($<$<CONFIG:Debug>:-fdebug-info-for-profiling>)

if(SANITIZE)
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
endif()
if(SANITIZE_THREADS)
  add_compile_options(-fsanitize=thread -fno-omit-frame-pointer)
  add_link_options(-fsanitize=thread)
endif()
