#pragma once

#include <memory>

namespace engine {

class Engine;

// A window on the desktop: shows the screen, and its mouse is the finger.
class PlayWindow {
 public:
  explicit PlayWindow(const char* title);  // raises when there is no display
  ~PlayWindow();
  PlayWindow(const PlayWindow&) = delete;

  // Until the player closes it or the client quits.
  void Run(Engine& engine);

 private:
  struct Work;
  std::unique_ptr<Work> work_;
};

}  // namespace engine
