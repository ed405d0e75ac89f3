/*
 * Keeps a few values in a map and mirrors them to a signed JSON file. Loading refills the map;
 * after that each change goes through save, which skips an equal value and otherwise writes the
 * whole map again. Getters look only at the map, but reading an unset flag stores it and so writes
 * too.
 */
#include "app/Data/UserDefault.h"

#include "app/ext/Command.h"
#include "config/Settings.h"
#include "platform/base/Log.h"
#include "platform/files/Json.h"
#include "platform/storage/Secret.h"
#include "platform/storage/Storage.h"

namespace app {

UserDefault userdefault;

namespace {

SignedFile settingsFile() {
  return {"data.txt", settings.settingsKey};
}

// An empty key stands for an unknown type; the callers then neither read nor store anything.
constexpr std::string_view soundKey(int type) {
  constexpr int kMusic = 1, kEffects = 2;
  if (type == kMusic) return "musicStop";
  if (type == kEffects) return "effectStop";
  return {};
}

}  // namespace

void UserDefault::init() {
  datas.clear();
  std::string stored;
  const auto result = settingsFile().load(stored);
  if (result == SignedFile::Result::Missing) return;  // the first start
  if (result == SignedFile::Result::Forged) return print("userdefault: another key has signed the settings");
  if (result != SignedFile::Result::Ok) return print("userdefault: can't load the settings");
  for (const auto& [key, value] : Json::parse(stored)) {
    if (value.isText()) datas[std::string(key)] = value.text();
    if (value.isNumber()) datas[std::string(key)] = int64_t(value.number());
  }
}

std::optional<std::string> UserDefault::getUserPsw() const {
  const auto sealed = stored<std::string>("psw");
  return sealed ? openSecret(*sealed) : std::nullopt;
}

// A stored password that can't be decrypted compares as different, so it is replaced.
void UserDefault::saveUserPsw(std::string_view password) {
  // Encrypting the same text twice gives two results, so the plain texts are compared.
  if (getUserPsw() == password) return;
  save("psw", sealSecret(password));
}

void UserDefault::saveUserAccount(int64_t roleId) {
  // Compared before the save overwrites the last id. On a first login there is no id, which counts
  // as different too.
  if (getUserAccount() != roleId) forgetFamily();
  save("accoutID", roleId);
}

void UserDefault::forgetFamily() {
  for (const char* key : {"curLayerID", "newHeroFlag", "bagNewFlag", "spouseNewFlag"}) save(key, 0);
}

int UserDefault::getSoundFlag(int type) {
  const auto key = soundKey(type);
  return key.empty() ? 0 : flag(key);
}

void UserDefault::saveSoundFlag(int type, int value) {
  if (const auto key = soundKey(type); !key.empty()) save(key, value);
}

int UserDefault::flag(std::string_view key) {
  if (!datas.contains(key)) save(key, 0);
  // A text under this key is left in place and reads as 0.
  return int(stored<int64_t>(key).value_or(0));
}

void UserDefault::save(std::string_view key, Value value) {
  const auto entry = datas.find(key);
  // The kind counts as well: the text "1" and the number 1 are different values.
  if (entry != datas.end() && entry->second == value) return;
  datas.insert_or_assign(std::string(key), std::move(value));
  command.noteChange();
  write();
}

void UserDefault::write() const {
  JsonWriter out;
  out.object();
  for (const auto& [key, value] : datas)
    std::visit([&, &name = key](const auto& stored) { out.add(name, stored); }, value);
  out.end();
  settingsFile().save(out.text());
}

}  // namespace app
