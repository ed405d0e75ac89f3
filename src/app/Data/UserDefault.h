#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <variant>

#include "app/app.h"

namespace app {

/// The few values that the client remembers on the device between runs: the account, the sound switches,
/// some badges. Each change starts a write at once; storing what is there already writes nothing.
class UserDefault {
 public:
  /// Reads the settings file. A missing or forged one leaves the store empty.
  void init();

  std::optional<std::string> getUserName() const { return stored<std::string>("username"); }
  void saveUserName(std::string_view name) { save("username", std::string(name)); }
  /// Plain here, encrypted in the file. Nothing when this device can't decrypt it.
  std::optional<std::string> getUserPsw() const;
  void saveUserPsw(std::string_view password);
  /// The role id of the last successful login.
  std::optional<int64_t> getUserAccount() const { return stored<int64_t>("accoutID"); }
  /// Another account than the last one starts without what was noted for that.
  void saveUserAccount(int64_t roleId);
  /// Forgets what belongs to a family and not to the device: the noted floor and the badges of new things.
  void forgetFamily();

  /// 1: that kind of sound (see `SoundHelper::Type`) is switched off.
  int getSoundFlag(int type);
  void saveSoundFlag(int type, int flag);

  /// 0: there is a new notice. No screen reads or stores it.
  int getGongGaoFlag() { return flag("gongGaoFlag"); }
  void saveGongGaoFlag(int value) { save("gongGaoFlag", value); }

  int getTuisongFlag() { return flag("tuiSongFlag"); }
  void saveTuisongFlag(int value) { save("tuiSongFlag", value); }
  /// 1: the player has agreed to the terms.
  int getFirstLoginFlag() { return flag("firstLoginFlag"); }
  void saveFirstLoginFlag(int value) { save("firstLoginFlag", value); }
  int getBagNewFlag() { return flag("bagNewFlag"); }
  void saveBagNewFlag(int value) { save("bagNewFlag", value); }
  /// The highest floor noted for the path on the chapter map, not the floor of the run.
  int getCurLayer() { return flag("curLayerID"); }
  void saveCurLayer(int value) { save("curLayerID", value); }
  int getSpouseNewFlag() { return flag("spouseNewFlag"); }
  void saveSpouseNewFlag(int value) { save("spouseNewFlag", value); }
  int getNewHeroFlag() { return flag("newHeroFlag"); }
  void saveNewHeroFlag(int value) { save("newHeroFlag", value); }
  /// 1: enhancing spares equipment of high quality.
  int getQianghuaMatFlag() { return flag("qianghuaMatFlag"); }
  void saveQianghuaFlag(int value) { save("qianghuaMatFlag", value); }

  /// The chat. 1: one lane instead of five.
  int getWidthScreenTalkFlag() { return flag("widthScreenTalkFlag"); }
  void saveWidthScreenTalkFlag(int value) { save("widthScreenTalkFlag", value); }
  /// 1: its messages are hidden.
  int getDisableTalkScreenFlag() { return flag("disableTalkScreenFlag"); }
  void saveDisableTalkScreenFlag(int value) { save("disableTalkScreenFlag", value); }

  using Value = std::variant<int64_t, std::string>;
  std::map<std::string, Value, std::less<>> datas;

 private:
  /// Nothing, too, when a value of another kind has that key.
  template <class T>
  std::optional<T> stored(std::string_view key) const {
    const auto entry = datas.find(key);
    const T* value = entry == datas.end() ? nullptr : std::get_if<T>(&entry->second);
    return value ? std::optional(*value) : std::nullopt;
  }
  /// A flag that was never set is 0, and is stored as 0 when it is first read.
  int flag(std::string_view key);
  void save(std::string_view key, Value value);
  void write() const;
};

extern UserDefault userdefault;

}  // namespace app
