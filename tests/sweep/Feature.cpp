/*
 * Finds the folders of the features on disk and sorts to each what the client has registered. The
 * list of folders is built once, at first use, and stays sorted for the search in FolderOf. A
 * Feature then walks the manifest and the claimed templates and keeps those whose source file
 * leads up to its own folder. The search begins in the working directory, so that has to be the
 * root of the sources.
 */
#include "tests/sweep/Feature.h"

#include "engine/core/Files.h"
#include "engine/scene/TemplateFile.h"

namespace G::sweep {

static std::vector<std::string> FindFolders() {
  std::set<std::string> folders;
  for (std::filesystem::recursive_directory_iterator entry("."), end; entry != end; ++entry) {
    const std::string name = entry->path().filename();
    if (name.starts_with('.') || name == "build" || name == "content" || name == "tests") {
      entry.disable_recursion_pending();
    } else if (name.starts_with("Register") && name.ends_with(".cpp")) {
      // Normalising drops the leading "./", so that the folder reads just as FolderOf spells it.
      // The set drops doubles and sorts.
      folders.insert(entry->path().parent_path().lexically_normal());
    }
  }
  return {folders.begin(), folders.end()};
}

// One listener that names a plain type speaks for those that take whatever comes.
static BodyKind BodyOf(const std::string& notification) {
  const auto& interests = Manifest::Current().interests;
  BodyKind body = BodyKind::Nothing;
  // The entries are sorted by notification, so those of one name stand together, and the highest
  // kind among them wins.
  for (auto one = interests.lower_bound({notification}); one != interests.end() && one->notification == notification;
       ++one) {
    body = std::max(body, one->body);
  }
  return body;
}

const std::vector<std::string>& Feature::Folders() {
  static const std::vector<std::string> folders = FindFolders();
  return folders;
}

std::string_view Feature::FolderOf(std::string_view file) {
  file.remove_prefix(file.find_first_not_of("./"));
  // Climbs one folder at a time, so the nearest wins: features/bag/ui/List.cpp ends at
  // features/bag if only that one registers.
  while (!file.empty() && !std::binary_search(Folders().begin(), Folders().end(), file)) {
    file = engine::Files::FolderOf(file);
  }
  return file;
}

Feature::Feature(std::string name) : folder(std::move(name)) {
  const Manifest& manifest = Manifest::Current();
  for (const auto& [notification, body, file] : manifest.interests) {
    // Equal names are neighbours, so a look at the last one kept is enough to avoid doubles.
    const bool known = !notifications.empty() && notifications.back().name == notification;
    if (!known && FolderOf(file) == folder) notifications.push_back({notification, BodyOf(notification)});
  }
  for (const auto& [id, file] : manifest.messages) {
    if (FolderOf(file) == folder) messages.push_back(id);
  }
  for (const auto& [id, file] : manifest.commands) {
    if (FolderOf(file) == folder) commands.push_back(id);
  }
  for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
    if (FolderOf(file) == folder) templates.push_back(path);
  }
}

}  // namespace G::sweep
