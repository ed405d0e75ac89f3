#include "platform/update/Updater.h"

#include <filesystem>
#include <thread>
#include <utility>
#include <vector>

#include "platform/base/Guard.h"
#include "platform/base/Mailbox.h"
#include "platform/base/Timers.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"
#include "platform/update/Manifest.h"
#include "platform/update/Transfers.h"
#include "platform/update/UpdateFolder.h"

namespace platform {

/// The work runs on a thread of its own, which tells what happens; the client's thread picks that up
/// between frames.
struct Updater::Inner {
  using File = UpdateFolder::File;

  Inner(std::string localManifest, std::string storageFolder)
      : localManifest(std::move(localManifest)), folder(std::move(storageFolder)) {}
  ~Inner() {
    transfers.stop();
    if (worker.joinable()) worker.join();
  }

  // ---- On the client's thread.

  /// `work` returns the event that ends it; if it throws, that is `failure`.
  void start(std::function<UpdateEvent()> work, UpdateEvent failure) {
    if (worker.joinable()) worker.join();  // it has sent its last event and is about to end
    worker = std::thread([=, this] {
      try {
        tell(work());
      } catch (const std::exception&) {
        tell(failure);
      }
    });
  }

  void deliver() {
    for (const auto& [event, percent] : events.takeAll()) {
      if (event == UpdateEvent::Finished) files.refresh();
      const auto call = report;  // it may replace itself, or release the updater
      if (call && !released) guarded([&] { call(event, percent); });
    }
  }

  /// From either thread.
  void tell(UpdateEvent event, double percent = 0) { events.put({event, percent}); }

  // ---- On the worker's thread.

  /// Asks the server. Returns the event that ends the check.
  UpdateEvent findNewVersion() {
    const auto versionText = transfers.fetch(local.url + "version.manifest");
    if (!versionText) return UpdateEvent::ManifestNotFetched;
    const std::string version = Json::parse(*versionText)["version"].text();
    if (version.empty()) return UpdateEvent::ManifestUnreadable;
    tell(UpdateEvent::VersionFetched);
    if (!isNewer(version, local.version)) return UpdateEvent::UpToDate;

    const auto projectText = transfers.fetch(local.url + "project.manifest");
    if (!projectText) return UpdateEvent::ManifestNotFetched;
    auto published = Manifest::parse(*projectText);
    if (!published) return UpdateEvent::ManifestUnreadable;
    tell(UpdateEvent::ManifestFetched);
    if (!isNewer(published->version, local.version)) return UpdateEvent::UpToDate;

    remote = std::move(*published);
    remoteText = *projectText;
    return UpdateEvent::NewVersionFound;
  }

  UpdateEvent update() {
    tell(UpdateEvent::DownloadBegins);
    if (!folder.open()) return UpdateEvent::Failed;
    std::vector<File> wanted, missing;
    for (const auto& [path, digest] : remote.files) {
      if (currentDigest(path) == digest) continue;
      const File& file = wanted.emplace_back(path, digest);
      if (sha256OfFile(folder.waiting(file)) != digest) missing.push_back(file);
    }
    fetched = wanted.size() - missing.size();
    if (!fetch(missing, wanted.size())) return UpdateEvent::Failed;
    const std::string version = JsonWriter().object().add("version", remote.version).end().text();
    const bool installed = folder.install(wanted, remoteText, version);
    folder.discard();
    return installed ? UpdateEvent::Finished : UpdateEvent::Failed;
  }

  /// Of the file that the client shows. An interrupted update may have put it there after the local manifest
  /// was written, which only counts for what the package brought.
  std::string currentDigest(const std::string& path) const {
    if (std::string updated = folder.digestOf(path); !updated.empty()) return updated;
    const auto packaged = local.files.find(path);
    return packaged == local.files.end() ? "" : packaged->second;
  }

  /// Fetches files to where they wait. What an interrupted update left of one is continued; if that does
  /// not give the right file, it is fetched once more from its beginning.
  bool fetch(const std::vector<File>& wanted, size_t total) {
    std::vector<Transfers::Download> downloads;
    std::vector<bool> continues;
    for (const File& file : wanted) {
      const std::string waiting = folder.waiting(file);
      downloads.push_back({remote.url + Transfers::escape(file.path), waiting});
      continues.push_back(std::filesystem::exists(waiting));
    }
    std::vector<File> again;
    const bool allEnded = transfers.fetch(downloads, [&](size_t place, Transfers::Result result) {
      const std::string& waiting = downloads[place].path;
      if (sha256OfFile(waiting) == wanted[place].digest) {
        tell(UpdateEvent::FileFetched);
        tell(UpdateEvent::Progress, 100.0 * ++fetched / total);
        return true;
      }
      if (result == Transfers::Result::Unsaved) folder.discard();  // what waits would keep the disk full
      if (result == Transfers::Result::Unsaved || result == Transfers::Result::Broken) return false;
      std::filesystem::remove_all(waiting);
      if (continues[place]) again.push_back(wanted[place]);
      return bool(continues[place]);
    });
    return allEnded && (again.empty() || fetch(again, total));
  }

  const std::string localManifest;
  UpdateFolder folder;
  std::function<void(UpdateEvent, double)> report;
  bool released = false;
  Subscription everyFrame;

  Manifest local;
  Manifest remote;
  std::string remoteText;
  size_t fetched = 0;

  Mailbox<std::pair<UpdateEvent, double>> events;
  Transfers transfers;
  std::thread worker;
};

std::unique_ptr<Updater> Updater::create(std::string localManifest, std::string storageFolder) {
  auto inner = std::make_shared<Inner>(std::move(localManifest), std::move(storageFolder));
  if (!inner->folder.open()) return nullptr;
  inner->everyFrame = timers.every(0, [weak = std::weak_ptr(inner)] {
    if (const auto inner = weak.lock()) inner->deliver();
  });
  return std::unique_ptr<Updater>(new Updater(std::move(inner)));
}

Updater::Updater(std::shared_ptr<Inner> inner) : inner_(std::move(inner)) {}
Updater::~Updater() {
  inner_->released = true;
}

void Updater::onEvent(std::function<void(UpdateEvent, double)> report) {
  inner_->report = std::move(report);
}

void Updater::check() {
  const std::string text = files.read(inner_->localManifest);
  auto local = Manifest::parse(text);
  if (!local)
    return inner_->tell(text.empty() ? UpdateEvent::NoLocalManifest : UpdateEvent::ManifestUnreadable);
  inner_->tell(UpdateEvent::LocalManifestLoaded);
  inner_->start(
      [inner = inner_.get(), local = std::move(*local)] {
        inner->local = local;
        const UpdateEvent end = inner->findNewVersion();
        if (end == UpdateEvent::UpToDate) inner->folder.discard();
        return end;
      },
      UpdateEvent::ManifestUnreadable);
}

void Updater::download() {
  inner_->start([inner = inner_.get()] { return inner->update(); }, UpdateEvent::Failed);
}

}  // namespace platform
