#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <vector>

namespace monkey {

/// How a message, or a member of one, lies on the wire.
struct Shape {
  enum Kind { Integer, Real, Text, List, Record };

  Kind kind;
  size_t bytes = 0;               ///< of a number
  std::vector<Shape> parts = {};  ///< a record's members, or a list's one item; a map is a list of pairs
};

struct MessageShape {
  std::string name;
  Shape shape;
};

/// All messages by their ids.
const std::map<int, MessageShape>& messageShapes();
inline const std::string& nameOf(int messageId) {
  return messageShapes().at(messageId).name;
}

}  // namespace monkey
