#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Clock.h"

namespace engine {

class Stopwatch;

struct EngineOptions {
  struct {
    int width = 1280, height = 720;
  } screen;
  std::string packed = "build/packed";    // read only: what is shipped with the client
  std::string persistent = "build/data";  // what the client stores
  std::string content = "content";        // built-in resources and scenes
  Clock::Kind clock = Clock::Virtual;
  bool invent = false;  // make up pictures, sounds and models that are missing
};

// The frame loop. One at a time; its end destroys all nodes and clears the statics.
class Engine {
 public:
  explicit Engine(EngineOptions options);
  ~Engine();
  Engine(const Engine&) = delete;

  static Engine& Current();
  const EngineOptions& options() const { return options_; }

  void Step(float dt = 1.0f / 30);
  // Seconds that no time scale changes; with the real clock they really pass.
  void Run(float seconds);
  bool RunUntil(const std::function<bool()>& test, float seconds);
  // The application is paused: real time passes without a frame.
  void Away(float seconds);
  // The least real time of a frame, while a real server must answer.
  void Pace(int milliseconds) { pace_ = milliseconds; }
  // Each frame first waits for sockets, pages and threads, and for what the act asks of a server: so the same happens
  // however busy the machine is.
  void CatchUpWith(std::function<void()> server);

  bool Ended() const { return ended_; }
  void Quit();

 private:
  void Wait(const Stopwatch& watch, float dt) const;
  void CatchUp() const;
  template <class Act>
  void Tell(const char* hook, Act&& act);

  EngineOptions options_;
  std::function<void()> server_;
  int pace_ = 0;
  bool ended_ = false;
};

// Runs once when the engine ends. To be asked for again by whoever begins anew.
void AtReset(std::function<void()> clear);

// A static that each engine finds as new: made on first use, gone when the engine ends.
template <class T>
class EngineStatic {
 public:
  T& operator*() {
    if (!value_) {
      value_ = std::make_unique<T>();
      AtReset([this] { value_.reset(); });
    }
    return *value_;
  }
  T* operator->() { return &**this; }

 private:
  std::unique_ptr<T> value_;
};

}  // namespace engine
