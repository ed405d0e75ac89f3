/*
 * Checks that OrderedMap keeps its keys in order of arrival, and compares it with std::map over
 * thousands of random steps.
 */
#include "platform/base/OrderedMap.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

using platform::OrderedMap;

TEST(OrderedMap, KeepsTheOrderOfArrival) {
  OrderedMap<int, char> map{{5, 'a'}, {2, 'b'}, {9, 'c'}};
  // A new value leaves the key in its place; only erasing and setting it again moves it to the
  // end.
  map.set(2, 'd');
  map.erase(5);
  map.set(5, 'e');
  EXPECT_EQ(map, (OrderedMap<int, char>{{2, 'd'}, {9, 'c'}, {5, 'e'}}));
}

TEST(OrderedMap, FindsWhatAMapFindsWhateverTheOrder) {
  std::mt19937 random(1);
  // Ten keys are often overwritten and erased, while 3000 let the map grow large.
  for (int largest : {10, 3000}) {
    OrderedMap<int, int> tested;
    std::map<int, int> wanted;
    for (int step = 0; step < 5000; ++step) {
      const int key = int(random() % unsigned(largest));
      if (random() % 4 == 0) {
        tested.erase(key);
        wanted.erase(key);
      } else {
        tested.set(key, step);
        wanted[key] = step;
      }
      const int asked = int(random() % unsigned(largest));
      ASSERT_EQ(tested.contains(asked), wanted.contains(asked));
      ASSERT_EQ(tested.size(), wanted.size());
    }
    for (auto [key, value] : wanted) ASSERT_EQ(tested.get(key), value);
  }
}
