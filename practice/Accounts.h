#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "practice/Account.h"
#include "practice/Subject.h"

namespace practice {

/// The accounts by name. Each comes from its folder, or, for a name that nobody has used yet, from the folder
/// of new accounts. It then lives in memory, until somebody changes one of its files.
class Accounts {
 public:
  Accounts(const std::vector<Subject>& subjects, const Config& sheets)
      : subjects_(subjects), sheets_(sheets) {}

  std::shared_ptr<Account> find(const std::string& name);
  /// What the files read so far have wrong: names that no record has, texts where a number belongs.
  std::vector<std::string> slips;

 private:
  struct Entry {
    std::shared_ptr<Account> account;
    std::filesystem::file_time_type written;
  };
  void read(const std::filesystem::path& file, Account& account);

  const std::vector<Subject>& subjects_;
  const Config& sheets_;
  std::map<std::string, Entry, std::less<>> known_;
};

}  // namespace practice
