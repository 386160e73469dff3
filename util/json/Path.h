#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace F::Utils::Path {

// One separator between two parts; an absolute part starts afresh.
std::string CombinePath(std::initializer_list<std::string_view> parts);
inline std::string CombinePath(std::string_view a, std::string_view b) { return CombinePath({a, b}); }

// The same as an address to download from: a local path gets "file:///" in front.
std::string GetRemotePath(std::initializer_list<std::string_view> parts);

// Removes a folder whose whole tree holds no file. What is in use or not allowed stays, and the answer is false.
bool RemoveEmptyDirectory(const std::string& name);

}  // namespace F::Utils::Path
