/*
 * Wraps a function that returns text in a job, which calls it only when the file is made and
 * throws if writing fails.
 */
#include "art/Jobs.h"

#include <fstream>
#include <stdexcept>

namespace art {

Job textJob(std::string file, std::string recipe, std::function<std::string()> write) {
  return {std::move(file), std::move(recipe), [write = std::move(write)](const std::string& path) {
            std::ofstream out(path);
            out << write() << '\n';
            if (!out.flush()) throw std::runtime_error("can't write " + path);
          }};
}

}  // namespace art
