/*
 * Joins outside names to a folder, reads a whole file into memory and replaces a file's content in
 * one step. Writing fills a numbered sibling file and renames it onto the target last, so a reader
 * meets either the old content or the complete new one. Reading reports failure as nullopt, while
 * the other two throw a Fault.
 */
#include "engine/core/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <fstream>

namespace engine {

std::string Files::Inside(std::string_view folder, std::string_view name) {
  const std::filesystem::path path(name);
  // Compares whole parts of the path, so "a..b" passes and "a/../b" doesn't.
  const bool leaves = std::ranges::find(path, "..") != path.end();
  if (name.empty() || leaves || path.is_absolute() || name.find('\0') != name.npos) {
    throw Fault(Fault::Kind::Format, "not a name inside a folder: \"" + std::string(name) + "\"");
  }
  return (std::filesystem::path(folder) / path).string();
}

std::optional<std::string> Files::Read(const std::string& path) {
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  const auto size = file.tellg();
  // On Linux a directory may open like a file, with a size that means nothing.
  if (!file || size < 0 || std::filesystem::is_directory(path)) return std::nullopt;
  std::string bytes(static_cast<std::size_t>(size), '\0');
  file.seekg(0);
  if (!file.read(bytes.data(), size)) return std::nullopt;
  return bytes;
}

void Files::Write(const std::string& path, std::string_view bytes, bool onlyForOwner) {
  static std::atomic<int> count = 0;
  const std::filesystem::path target(path), fresh(path + ".new" + std::to_string(++count));
  std::error_code error;
  std::filesystem::create_directories(target.parent_path(), error);
  // It has its rights from the start: whoever could open it once could go on reading.
  std::filesystem::remove(fresh, error);
  // O_EXCL fails on a name that exists, so these rights belong to a file made by this very call.
  const int made = open(fresh.c_str(), O_CREAT | O_EXCL | O_WRONLY | O_CLOEXEC, onlyForOwner ? 0600 : 0666);
  bool written = made >= 0 && close(made) == 0;
  if (written) {
    std::ofstream file(fresh, std::ios::binary);
    written = file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush().good();
  }
  error.clear();
  if (written) std::filesystem::rename(fresh, target, error);
  if (!written || error) {
    std::error_code ignored;
    std::filesystem::remove(fresh, ignored);
    throw Fault("can't write " + path);
  }
}

}  // namespace engine
