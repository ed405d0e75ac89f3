# What keeps builds short: a compiler cache, a quick linker, precompiled headers and unity builds.

# Work trees side by side share one compiler cache, so no folder's name may get into a result: debuggers and
# traces find the sources from the root of the tree.
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER
      env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
      CCACHE_SLOPPINESS=time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

# Thin archives name their files instead of copying them.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

# CMake's own way to use a precompiled header hides a full path from the cache.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)

# Precompiles the standard library's usual headers for a target, and any further system headers that are named.
function(precompile_standard_headers target)
  set(headers <algorithm> <array> <chrono> <cmath> <coroutine> <functional> <map> <memory> <numeric> <optional>
              <ranges> <set> <source_location> <span> <sstream> <string> <string_view> <unordered_map> <utility>
              <variant> <vector> ${ARGN})
  target_precompile_headers(${target} PRIVATE ${headers})

  # A precompiled header contains its folder's name. The cache compares a checksum of its text instead.
  set(folder ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${target}.dir)
  list(TRANSFORM headers REPLACE "(.+)" "#include \\1\n")
  file(WRITE ${folder}/precompiled.h ${headers})
  execute_process(COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 -E -P -x c++ ${folder}/precompiled.h
                  OUTPUT_VARIABLE text COMMAND_ERROR_IS_FATAL ANY)
  string(SHA256 checksum "${text}")
  file(CONFIGURE OUTPUT ${folder}/cmake_pch.hxx.pch.sum CONTENT ${checksum})
endfunction()

# Compiles a target's files that match a pattern as one, for files that instantiate the same templates.
function(compile_together target group pattern)
  file(GLOB files CONFIGURE_DEPENDS ${pattern})
  set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  set_source_files_properties(${files} PROPERTIES UNITY_GROUP ${group})
endfunction()
