# Every id that the message structs name, so that the client can tell a message that nobody waits for from one
# that it doesn't know.
file(GLOB message_headers CONFIGURE_DEPENDS src/app/Network/messages/*.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${message_headers})
set(message_ids "")
foreach(header ${message_headers})
  file(STRINGS ${header} lines REGEX "constexpr int id = [0-9]+;")
  foreach(line ${lines})
    string(REGEX MATCH "[0-9]+" id ${line})
    list(APPEND message_ids ${id})
  endforeach()
endforeach()
list(SORT message_ids COMPARE NATURAL)
list(JOIN message_ids ", " message_ids)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/generated/MessageIds.h
     CONTENT "namespace app {\n\nconstexpr int kMessageIds[] = {@message_ids@};\n\n}  // namespace app\n" @ONLY)

# Every message as a type, for the random tester.
set(message_includes "")
set(message_types "")
foreach(header ${message_headers})
  get_filename_component(subject ${header} NAME_WE)
  string(APPEND message_includes "#include \"app/Network/messages/${subject}.h\"\n")
  set(codec_source ${CMAKE_SOURCE_DIR}/src/app/Network/codec/${subject}.cpp)
  if(EXISTS ${codec_source})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${codec_source})
    file(READ ${codec_source} codecs)
    string(REGEX MATCHALL "app::[A-Za-z0-9_]+" types "${codecs}")
    list(APPEND message_types ${types})
  endif()
endforeach()
list(JOIN message_types ", " message_types)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/generated/MessageTypes.h
     CONTENT "@message_includes@\ntemplate <template <class...> class List>\nusing AllMessages = List<@message_types@>;\n" @ONLY)
