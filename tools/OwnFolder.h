#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

#include "platform/files/DiskWriter.h"
#include "platform/files/Files.h"

/// A folder that nobody else uses, in which the client writes as long as this lives: it is on a fresh device.
class OwnFolder {
 public:
  OwnFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "client-XXXXXX").string();
    path_ = std::string(mkdtemp(name.data())) + "/";
    platform::files.setWritableFolder(path_);
  }
  ~OwnFolder() {
    platform::finishWrites();
    std::filesystem::remove_all(path_);
  }
  OwnFolder(const OwnFolder&) = delete;

  std::string operator/(const std::string& name) const { return path_ + name; }
  const std::string& path() const { return path_; }

 private:
  std::string path_;
};
