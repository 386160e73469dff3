#pragma once

namespace engine {

// Whole files. Names that come from outside are joined with Inside, so that they can't leave their folder.
class Files {
 public:
  // Raises on an empty name, an absolute one and one with "..".
  static std::string Inside(std::string_view folder, std::string_view name);
  // None when it can't be read.
  static std::optional<std::string> Read(const std::string& path);
  // Makes the folders on the way. The old content stays until the new one is complete.
  static void Write(const std::string& path, std::string_view bytes, bool onlyForOwner = false);
};

}  // namespace engine
