#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "practice/Account.h"

namespace practice {

/// The accounts by name. Each comes from its file, or, for a name that nobody has used yet, from the file of
/// new accounts. It then lives in memory, until somebody changes the file.
class Accounts {
 public:
  explicit Accounts(std::string folder = "practice/accounts/") : folder_(std::move(folder)) {}

  std::shared_ptr<Account> find(const std::string& name);
  /// Fills in what a file leaves out.
  std::function<void(Account&)> complete;
  /// What the files read so far have wrong: names that no record has, texts where a number belongs.
  std::vector<std::string> slips;

 private:
  struct Entry {
    std::shared_ptr<Account> account;
    std::filesystem::file_time_type written;
  };
  std::filesystem::path fileOf(std::string_view name) const;
  std::shared_ptr<Account> read(const std::filesystem::path& file);

  std::string folder_;
  std::map<std::string, Entry, std::less<>> known_;
};

}  // namespace practice
