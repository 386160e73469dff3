#pragma once

#include <functional>
#include <string>

#include "engine/scene/Clock.h"

namespace engine {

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
  // Seconds of game time; with the real clock also of real time.
  void Run(float seconds);
  bool RunUntil(const std::function<bool()>& test, float seconds);
  // The application is paused: real time passes without a frame.
  void Away(float seconds);
  // The least real time of a frame, while a real server must answer.
  void Pace(int milliseconds) { pace_ = milliseconds; }

  bool Ended() const { return ended_; }
  void Quit();

 private:
  void Wait(double started, float dt) const;
  template <class Act>
  void Tell(const char* hook, Act&& act);

  EngineOptions options_;
  int pace_ = 0;
  bool ended_ = false;
};

// Runs once when the engine ends: for statics that hold what it owned. To be asked for again when they are filled anew.
void AtReset(std::function<void()> clear);

}  // namespace engine
