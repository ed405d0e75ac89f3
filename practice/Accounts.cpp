#include "practice/Accounts.h"

#include "platform/base/Log.h"
#include "platform/files/Disk.h"
#include "practice/ReadRecord.h"

namespace practice {

namespace {

constexpr std::string_view kNewAccount = "new-account";
constexpr uint32_t kFirstRoleID = 90000;

}  // namespace

std::shared_ptr<Account> Accounts::read(const std::filesystem::path& file) {
  auto account = std::make_shared<Account>();
  ReadRecord read;
  read(Json::parse(readFile(file.string()).value_or("")), *account);
  for (const std::string& slip : read.slips) {
    slips.push_back(file.string() + ": " + slip);
    print("practice: " + slips.back());
  }
  return account;
}

/// The name was typed by a player, so it is compared with the files that are there and never made into a
/// path.
std::filesystem::path Accounts::fileOf(std::string_view name) const {
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(folder_, none))
    if (file.path().extension() == ".json" && file.path().stem() == name) return file.path();
  return {};
}

std::shared_ptr<Account> Accounts::find(const std::string& name) {
  const auto own = fileOf(name);
  const auto file = own.empty() ? fileOf(kNewAccount) : own;
  std::error_code none;
  const auto written = std::filesystem::last_write_time(file, none);
  Entry& entry = known_[name];
  if (entry.account && (own.empty() || entry.written == written)) return entry.account;
  entry = {read(file), written};
  Account& account = *entry.account;
  account.name = name;
  if (account.role.nickName.empty()) account.role.nickName = name;
  if (account.role.roleID == 0) account.role.roleID = kFirstRoleID + uint32_t(known_.size());
  if (complete) complete(account);
  return entry.account;
}

}  // namespace practice
