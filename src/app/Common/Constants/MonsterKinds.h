#pragma once
#include <iterator>
#include <string_view>

namespace app {

/// The name of a monster's kind, the column `stirps1`; empty for an unknown one.
constexpr std::string_view monsterKindName(int stirps) {
  constexpr std::string_view kKinds[] = {"植物", "异形", "动物", "不死"};
  return stirps >= 1 && stirps <= std::ssize(kKinds) ? kKinds[stirps - 1] : "";
}

}  // namespace app
