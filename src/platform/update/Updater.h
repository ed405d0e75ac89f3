#pragma once
#include <functional>
#include <memory>
#include <string>

namespace platform {

/// What an update reports; the numbers are those of the update service's events.
enum class UpdateEvent : int {
  NoLocalManifest = 0,
  ManifestNotFetched = 1,
  ManifestUnreadable = 2,
  NewVersionFound = 3,
  UpToDate = 4,
  Progress = 5,  ///< the only one with a percentage: the share of the files that are fetched
  FileFetched = 6,
  Failed = 7,  ///< the next update goes on from here
  Finished = 8,
  UpdateFailed = 9,      ///< never from this updater
  NotDecompressed = 10,  ///< never from this updater
  LocalManifestLoaded = 11,
  VersionFetched = 12,
  ManifestFetched = 13,
  DownloadBegins = 14,
  NotInitialised = 15,    ///< never from this updater
  LocalFileMissing = 16,  ///< never from this updater
};

/// Brings the client's files up to date from a manifest: fetches the ones that differ, checks each
/// file's digest before it replaces anything, and never writes outside its storage folder.
/// docs/updates.md describes the manifests.
class Updater {
 public:
  /// Nothing when the storage folder can't be written, or while another copy of the client updates it. The
  /// local manifest is looked up like any file.
  static std::unique_ptr<Updater> create(std::string localManifest, std::string storageFolder);
  /// May be called from inside an event. No event comes afterwards.
  ~Updater();

  /// Events come between frames, on the client's thread.
  void onEvent(std::function<void(UpdateEvent event, double percent)> report);
  /// Ends in NewVersionFound, UpToDate or a failure.
  void check();
  /// After NewVersionFound. Ends in Finished or Failed.
  void download();

 private:
  struct Inner;
  explicit Updater(std::shared_ptr<Inner> inner);
  std::shared_ptr<Inner> inner_;
};

}  // namespace platform
