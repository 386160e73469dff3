/*
 * Runs the engine: sets up the shared services, advances them frame by frame and clears them at
 * the end. One engine exists at a time, reached through Current. Run and RunUntil call Step
 * repeatedly, and Step takes the services through a frame in a fixed order. Code with state of its
 * own registers a clearing act with AtReset, which the destructor runs.
 */
#include "engine/Engine.h"

#include <ranges>
#include <thread>

#include "engine/Classes.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Layout.h"
#include "engine/core/Output.h"
#include "engine/core/Pool.h"
#include "engine/core/Random.h"
#include "engine/core/Stopwatch.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/device/TcpSocket.h"
#include "engine/device/Web.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Calls.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/Graves.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

static Engine* currentEngine = nullptr;
static std::vector<std::function<void()>> resetActs;

void AtReset(std::function<void()> clear) { resetActs.push_back(std::move(clear)); }

Engine::Engine(EngineOptions options) : options_(std::move(options)) {
  // Thrown before anything is changed, so the engine already running stays the current one.
  if (currentEngine) throw Fault("an engine is running already");
  currentEngine = this;
  RegisterEngineClasses();
  Output::Forget();
  Clock::Begin(options_.clock);
  Screen::SetResolution(options_.screen.width, options_.screen.height);
}

Engine::~Engine() {
  Pool::Clear();
  World::Clear();
  Graves::Clear();
  Routines::Clear();
  Tween::Clear();
  Calls::Clear();
  FrameHooks::Clear();
  TemplateFile::Clear();
  Input::Clear();
  EventSystem::Clear();
  Layout::Clear();
  while (!resetActs.empty()) {
    // The list is moved out and emptied before its acts run, since an act may call AtReset again.
    // With A and B registered, B runs, then A; if A adds C, the outer loop takes another round for
    // it.
    const auto acts = std::move(resetActs);
    resetActs.clear();
    // What came last goes first: it may need the others.
    for (const auto& act : std::views::reverse(acts)) Guard("reset", act);
  }
  // Reset last, so that the clearing steps above can still call Current.
  currentEngine = nullptr;
}

Engine& Engine::Current() {
  if (!currentEngine) RaiseNone("engine");
  return *currentEngine;
}

// The order matters: layout follows the frame, animation and late hooks, so what they moved is
// laid out before Draw, and burial waits until the hooks and routines of the frame are done.
void Engine::Step(float dt) {
  const Stopwatch watch;
  Clock::NextFrame(dt);
  if (server_) CatchUp();
  for (const auto& act : Pool::TakeHanded()) Guard("request", act);
  Input::NextFrame();
  World::SwapIn();
  FrameHooks::Start();
  EventSystem::Step();
  while (Clock::FixedStepDue()) FrameHooks::FixedFrame();
  FrameHooks::Frame();
  Routines::Step();
  Tween::Step();
  Calls::Step();
  FrameHooks::Animate();
  FrameHooks::LateFrame();
  Layout::Step();
  FrameHooks::Draw();
  Routines::StepEndOfFrame();
  Graves::Bury();
  Wait(watch, dt);
}

void Engine::CatchUpWith(std::function<void()> server) {
  server_ = std::move(server);
  TcpSocket::TellInFrames(true);
  // Undoes the switch when this engine ends, or the next one would start with it on.
  AtReset([] { TcpSocket::TellInFrames(false); });
}

void Engine::CatchUp() const {
  // Sockets are handled before and after the server's turn, so traffic from either side of it is
  // dealt with in the same frame.
  TcpSocket::CatchUp();
  server_();
  TcpSocket::CatchUp();
  Web::CatchUp();
  Pool::CatchUp();
}

void Engine::Wait(const Stopwatch& watch, float dt) const {
  // On the real clock a frame lasts at least dt: with dt 0.02 and 0.005 s of work, the thread
  // sleeps 0.015 s. Other clocks use pace_, in milliseconds.
  const double least = options_.clock == Clock::Real ? dt : pace_ / 1000.0;
  const double left = least - watch.Seconds();
  if (left > 0) std::this_thread::sleep_for(std::chrono::duration<double>(left));
}

void Engine::Run(float seconds) {
  RunUntil([] { return false; }, seconds);
}

bool Engine::RunUntil(const std::function<bool()>& test, float seconds) {
  // The small margin absorbs float rounding, which could otherwise cost one frame too many.
  const float end = Clock::RealTime() + seconds - 1e-4f;
  // The test comes first, so a condition that already holds returns true without a step; false
  // means time ran out or the engine was quit.
  while (!test()) {
    if (ended_ || Clock::RealTime() >= end) return false;
    // The lower bound of 1 avoids dividing by zero when no positive frame rate is set.
    Step(1.0f / static_cast<float>(std::max(Clock::TargetFrameRate(), 1)));
  }
  return true;
}

template <class Act>
void Engine::Tell(const char* hook, Act&& act) {
  for (const auto& component : World::FindAll<Component>()) {
    // Checked right before each call, because an earlier component's hook may have ended this one.
    if (component->IsLive()) FrameHooks::Run(*component, hook, [&] { act(*component); });
  }
}

void Engine::Away(float seconds) {
  Tell("Paused", [](Component& component) { component.Paused(true); });
  Clock::PassAway(seconds);
  Tell("Paused", [](Component& component) { component.Paused(false); });
}

void Engine::Quit() {
  if (ended_) return;
  // Set before the hooks run, so a Quitting hook that calls Quit returns at once instead of
  // starting over.
  ended_ = true;
  Tell("Quitting", [](Component& component) { component.Quitting(); });
}

}  // namespace engine
