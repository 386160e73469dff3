#pragma once

#include <string>

namespace engine {
class SceneNode;
}

// A folder of pictures of the screen, and a page that shows them all.
class Album {
 public:
  explicit Album(std::string folder);  // raises when it can't be written to
  ~Album();
  Album(const Album&) = delete;

  void Take(const std::string& name) const;
  // The screen as it looks when no other window is open, with the bar of currencies that belongs to it.
  void Take(const std::string& name, const engine::SceneNode& window) const;

 private:
  void WriteIndex() const;

  std::string folder_;
};
