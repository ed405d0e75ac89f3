/*
 * Collects the subjects that register themselves while the program starts, sorts them for a server
 * and finds what two of them claim.
 */
#include "practice/Subject.h"

#include <algorithm>
#include <map>

namespace practice {

namespace {

// A static inside a function exists from the first call on, whichever file registers first.
std::vector<Subject>& registered() {
  static std::vector<Subject> subjects;
  return subjects;
}

}  // namespace

Registration::Registration(Subject subject) {
  registered().push_back(std::move(subject));
}

// Sorting makes the order independent of that in which the files register.
std::vector<Subject> allSubjects() {
  std::vector<Subject> subjects = registered();
  std::ranges::sort(subjects, {},
                    [](const Subject& subject) { return std::pair(subject.rank, subject.name); });
  return subjects;
}

std::vector<std::string> conflicts(const std::vector<Subject>& subjects) {
  std::vector<std::string> found;
  std::map<std::string, std::string> owners;
  for (const Subject& subject : subjects) {
    // The kind is part of the key, so a request can't clash with an order. The first claimant
    // stays the owner, and a third is reported against him.
    const auto claim = [&](const std::string& what) {
      const auto [owner, isNew] = owners.emplace(what, subject.name);
      if (!isNew)
        found.push_back(what + " is claimed by " + owner->second + " and " + std::string(subject.name));
    };
    for (const Answer& answer : subject.answers) claim("request " + std::to_string(answer.id));
    for (const Order& order : subject.orders) claim("order " + std::string(order.name()));
    for (const OwnRecord& record : subject.records) claim("file " + std::string(record.file));
  }
  return found;
}

}  // namespace practice
