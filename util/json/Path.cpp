#include "util/json/Path.h"

#include <filesystem>

#include "util/Names.h"

namespace F::Utils::Path {

std::string CombinePath(std::initializer_list<std::string_view> parts) {
  std::filesystem::path path;
  for (const std::string_view part : parts) {
    if (!part.empty()) path /= part;
  }
  return path.string();
}

std::string GetRemotePath(std::initializer_list<std::string_view> parts) {
  const std::string path = CombinePath(parts);
  if (path.empty() || path.find("://") != std::string::npos) return path;
  return (path.front() == '/' ? "file://" : "file:///") + path;
}

bool RemoveEmptyDirectory(const std::string& name) {
  if (name.empty()) throw Fault("Directory name is invalid.");
  std::error_code error;
  std::filesystem::directory_iterator entries(name, error);
  if (error) return false;
  bool empty = true;
  for (const auto& entry : entries) {
    // A link to a folder is a file here: what it leads to belongs to somebody else.
    const bool folder = entry.symlink_status(error).type() == std::filesystem::file_type::directory;
    empty = folder && RemoveEmptyDirectory(entry.path().string()) && empty;
  }
  return empty && std::filesystem::remove(name, error);
}

}  // namespace F::Utils::Path
