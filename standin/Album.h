#pragma once

#include <string>

namespace engine {
class SceneNode;
}

// A folder of pictures of the screen.
class Album {
 public:
  explicit Album(std::string folder);  // raises when it can't be written to

  void Take(const std::string& name) const;
  // The screen as it looks when no other window is open.
  void Take(const std::string& name, const engine::SceneNode& window) const;

 private:
  std::string folder_;
};
