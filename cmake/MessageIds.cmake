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
