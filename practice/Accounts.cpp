/*
 * Builds an account from a folder of JSON files when its name is first asked for, and hands out
 * the same object afterwards. find() picks the folder, reads its files, fills in name and id, and
 * lets the subjects complete the rest. When files in an account's own folder get a new latest
 * write time, it builds a new object; pointers handed out earlier keep the old one.
 */
#include "practice/Accounts.h"

#include <algorithm>

#include "platform/base/Log.h"
#include "platform/files/Disk.h"
#include "practice/ReadRecord.h"

namespace practice {

namespace {

namespace fs = std::filesystem;

constexpr std::string_view kAccounts = "practice/accounts";
constexpr std::string_view kNewAccount = "new-account";
constexpr uint32_t kFirstRoleID = 90000;

/// The name was typed by a player, so it is compared with the folders that are there and never made into a
/// path.
fs::path folderOf(std::string_view name) {
  // With an error code, a missing directory yields no entries instead of an exception.
  std::error_code none;
  for (const auto& folder : fs::directory_iterator(kAccounts, none))
    if (folder.path().filename() == name) return folder.path();
  return {};
}

std::vector<fs::path> filesIn(const fs::path& folder) {
  std::vector<fs::path> found;
  std::error_code none;
  for (const auto& file : fs::directory_iterator(folder, none))
    if (file.path().extension() == ".json") found.push_back(file.path());
  // Directory entries come in no set order; sorting makes each load read them alike.
  std::ranges::sort(found);
  return found;
}

fs::file_time_type lastWritten(const std::vector<fs::path>& paths) {
  auto last = fs::file_time_type::min();
  std::error_code none;
  for (const fs::path& file : paths) last = std::max(last, fs::last_write_time(file, none));
  return last;
}

std::vector<std::string> readShared(const Json& json, Account& account) {
  ReadRecord read;
  read(json, static_cast<SharedRecords&>(account));
  return read.slips;
}

}  // namespace

void Accounts::read(const fs::path& file, Account& account) {
  // A file whose stem no subject claims holds shared records.
  auto reader = readShared;
  for (const Subject& subject : subjects_)
    for (const OwnRecord& record : subject.records)
      if (file.stem() == record.file) reader = record.read;
  for (const std::string& slip : reader(Json::parse(readFile(file.string()).value_or("")), account)) {
    slips.push_back(file.string() + ": " + slip);
    print("practice: " + slips.back());
  }
}

std::shared_ptr<Account> Accounts::find(const std::string& name) {
  const fs::path own = folderOf(name);
  const auto paths = filesIn(own.empty() ? folderOf(kNewAccount) : own);
  const auto written = lastWritten(paths);
  Entry& entry = known_[name];
  // A name without its own folder keeps its account even if the template changes.
  if (entry.account && (own.empty() || entry.written == written)) return entry.account;

  entry = {std::make_shared<Account>(), written};
  Account& account = *entry.account;
  for (const fs::path& file : paths) read(file, account);
  account.name = name;
  if (account.role.nickName.empty()) account.role.nickName = name;
  // The entry is already in known_, so the first name gets 90001.
  if (account.role.roleID == 0) account.role.roleID = kFirstRoleID + uint32_t(known_.size());
  for (const Subject& subject : subjects_)
    if (subject.complete) subject.complete(account, sheets_);
  return entry.account;
}

}  // namespace practice
