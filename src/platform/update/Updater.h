#pragma once
#include <functional>
#include <memory>
#include <string>

namespace platform {

/// What an update reports; the numbers are those of the update service's events.
enum class UpdateEvent : int;

/// Brings the client's files up to date from a manifest: fetches the ones that differ, checks each
/// file's digest before it replaces anything, and never writes outside its storage folder.
class Updater {
 public:
  /// Nothing when the local manifest can't be read or the folder can't be used.
  static std::unique_ptr<Updater> create(std::string_view localManifest, std::string storageFolder);
  ~Updater();

  void onEvent(std::function<void(UpdateEvent event, double percent)> report);
  void check();
  void download();
  /// Delivers what happened since the last frame; the stage calls it. No event comes after the updater is
  /// gone.
  void poll();

 private:
  Updater();
  struct Inner;
  std::shared_ptr<Inner> inner_;
};

}  // namespace platform
