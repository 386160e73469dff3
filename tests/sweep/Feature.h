#pragma once

#include "framework/Manifest.h"

namespace G::sweep {

// A folder with a Register function, and what the sources in and below it have added to the running client.
struct Feature {
  struct Notification {
    std::string name;
    BodyKind body;  // by all of its listeners, also those of other features
  };

  static const std::vector<std::string>& Folders();
  // The nearest of them above a source file; empty for one outside of the client.
  static std::string_view FolderOf(std::string_view file);

  explicit Feature(std::string folder);
  std::size_t Size() const { return notifications.size() + messages.size() + commands.size(); }

  std::string folder;
  std::vector<Notification> notifications;
  std::vector<int> messages, commands;
  std::vector<std::string> templates;
};

}  // namespace G::sweep
