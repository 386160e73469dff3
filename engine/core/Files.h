#pragma once

namespace engine {

// Whole files. Names that come from outside are joined with Inside, so that they can't leave their folder.
class Files {
 public:
  // Raises on an empty name, an absolute one and one with "..".
  static std::string Inside(std::string_view folder, std::string_view name);
  // The last part of a path.
  static std::string_view NameOf(std::string_view path) { return path.substr(path.rfind('/') + 1); }
  // What stands before it; empty without a folder.
  static std::string_view FolderOf(std::string_view path) {
    const auto slash = path.rfind('/');
    return slash == path.npos ? "" : path.substr(0, slash);
  }
  // None when it can't be read.
  static std::optional<std::string> Read(const std::string& path);
  // Makes the folders on the way. The old content stays until the new one is complete.
  static void Write(const std::string& path, std::string_view bytes, bool onlyForOwner = false);
};

}  // namespace engine
