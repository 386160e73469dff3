#pragma once

#include <csignal>
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {
class Engine;
class TextInput;
enum class TouchPhase;
}  // namespace engine

// What a player does with the client, for the walk of ./run and for tests of whole roads.
class TestPlayer {
 public:
  explicit TestPlayer(engine::Engine& client) : client_(client) {}

  using Test = std::function<bool()>;
  static constexpr float kPatience = 60;  // seconds of the client's clock

  // The clock runs as fast as it can.
  bool Wait(const Test& reached, float seconds = kPatience);
  // The stand-in answers in order, so its echo comes after all other answers.
  bool HearEcho();
  // From now on, in every wait: a real server lives by the real clock.
  void KeepRealTime() { realTime_ = true; }
  // Asked before every frame: while it holds, all waits fail.
  void InterruptWhen(Test interrupted) { interrupted_ = std::move(interrupted); }
  // All waits fail from now on. May be called by a signal handler.
  static void Stop() { stopped_ = 1; }

  static bool Sees(std::string_view window);
  // The windows of the login are open and the loading screen has gone.
  static bool SeesLogin();
  // The screen that picks a role, or the one that makes one, is ready for a press.
  static bool SeesRoles();
  // The hero stands in a scene under the bound main screen, the line is up, and nothing is waited for.
  static bool SeesGame();
  // The text of the message box; empty when there is none.
  static std::string Message();

  // Enters the chosen server, by the account form unless a channel signs in.
  bool SignIn(const std::string& account, const std::string& password);
  // Presses a button as soon as the window lets it be pressed, and clears the way to it.
  bool Press(std::string_view window, std::string_view button);
  // Presses OK on the message box and closes the notices, where they are shown.
  static void ClearWay();
  static void Type(engine::TextInput& input, std::string_view text);
  // Touches the screen where that point of the scene is seen.
  void Tap(engine::Vector3 point);
  void Tap(engine::Vector2 at);
  // Holds the stick until the test holds, each frame in the direction that `push` gives: up leads into the picture.
  bool Steer(const std::function<engine::Vector2()>& push, const Test& until, float seconds = kPatience);
  // With the stick, in a straight line.
  bool WalkTo(engine::Vector3 goal, float near);

 private:
  void Touch(engine::TouchPhase phase, engine::Vector2 at);  // and a frame passes

  static inline volatile std::sig_atomic_t stopped_ = 0;
  static inline int echoes_ = 0;
  engine::Engine& client_;
  bool realTime_ = false, hearsEchoes_ = false;
  Test interrupted_;
};
