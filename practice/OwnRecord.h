#pragma once
#include "practice/ReadRecord.h"
#include "practice/Subject.h"

namespace practice {

/// Lets `account.own<Record>()` start from the account's file `file`.json, which holds the record's members.
template <class Record>
OwnRecord ownRecord(std::string_view file) {
  return {file, [](const Json& json, Account& account) {
            ReadRecord read;
            read(json, account.own<Record>());
            return read.slips;
          }};
}

}  // namespace practice
