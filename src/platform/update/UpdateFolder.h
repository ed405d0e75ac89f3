#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace platform {

/// The folder that updates land in. New files wait in a staging folder until all are there and checked.
class UpdateFolder {
 public:
  static constexpr std::string_view kStaging = ".update";

  struct File {
    std::string path;
    std::string digest;
  };

  /// `path` ends in "/".
  explicit UpdateFolder(std::string path);
  ~UpdateFolder();
  UpdateFolder(const UpdateFolder&) = delete;
  /// Keeps other copies of the client out as long as this lives. False where one is at work already, or where
  /// nothing can be written.
  bool open();

  /// Where a new file waits. The name contains the digest, so what an interrupted update left is used only
  /// for the very same file.
  std::string waiting(const File& file) const;
  /// Of the installed file; empty if there is none.
  std::string digestOf(const std::string& file) const;

  /// Moves the waiting files to their places, then the two manifests. If one of them cannot be placed, all
  /// are moved back and the old version is restored.
  bool install(std::vector<File> files, std::string_view project, std::string_view version) const;
  /// Removes all that waits.
  void discard() const;
  /// Removes an update that is not newer than the package, whose files it would hide. One that was stopped
  /// before it had a version goes, too; what waits stays for the next attempt.
  void clearUnlessNewer(std::string_view packagedVersion);

 private:
  bool lock();
  bool place(const File& file) const;
  void takeBack(const File& file) const;
  /// Where the file that a new one replaces is kept until the update is through.
  std::string backup(const File& file) const;

  std::string path_;
  std::string staging_;
  int lock_ = -1;  ///< the open folder, which stays locked until it is closed
};

}  // namespace platform
