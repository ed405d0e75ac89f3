# Settings that are compiled into the client: addresses, keys, the login channel.
# Override any of them with -D; see docs/building.md.
set(LOGIN_CHANNEL "quicksdk" CACHE STRING "quicksdk, tapsdk, quickgame or nosdk")
set(MAIN_SERVER "127.0.0.1" CACHE STRING "The login server of the channels with a host login")
set(SECOND_SERVER "127.0.0.1" CACHE STRING "The login server of the channel nosdk")
set(DEV_SERVER "127.0.0.1" CACHE STRING "The login server of desktop builds: the practice server")
set(DEBUG_LEVEL 2 CACHE STRING "What the console shows: 0 nothing, 1 what goes wrong, 2 everything")
set(SHOW_FRAME_RATE 0 CACHE STRING "1: the window's title shows the frames a second")
set(CHAT_GROUP "000000000" CACHE STRING "The official chat group named in the maintenance notice")

option(STAND_IN_ART "The client searches its build folder for the stand-in art, after all others" ON)
if(STAND_IN_ART)
  set_source_files_properties(src/install/StandInArt.cpp PROPERTIES COMPILE_DEFINITIONS "STAND_IN_ART=\"${ART_FOLDER}/\"")
endif()

# Keys are never in the source. Without given keys a build generates some once, and all presets of the
# checkout share them, so that the practice server and the stored settings fit every build.
set(KEYS_FILE ${CMAKE_SOURCE_DIR}/build/keys.cmake)
if(NOT EXISTS ${KEYS_FILE})
  string(RANDOM LENGTH 33 signing_key)
  string(RANDOM LENGTH 7 settings_key)
  file(WRITE ${KEYS_FILE} "set(DRAWN_SIGNING_KEY ${signing_key})\nset(DRAWN_SETTINGS_KEY ${settings_key})\n")
endif()
include(${KEYS_FILE})
set(SIGNING_KEY "${DRAWN_SIGNING_KEY}" CACHE STRING "Shared with the gateway: signs the login")
set(SETTINGS_KEY "${DRAWN_SETTINGS_KEY}" CACHE STRING "Signs the settings file")

configure_file(${CMAKE_SOURCE_DIR}/src/config/BuildSettings.h.in ${CMAKE_BINARY_DIR}/generated/BuildSettings.h)
