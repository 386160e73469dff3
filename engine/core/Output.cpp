/*
 * Passes lines to listeners and keeps a list of caught errors. One process-wide state behind one
 * lock serves all threads. An exception goes from Catch to Report, which stores it and then sends
 * it through Write like any other line.
 */
#include "engine/core/Output.h"

#include <cstdio>
#include <exception>
#include <mutex>
#include <stdexcept>

namespace engine {
namespace {

struct OutputState {
  static constexpr std::size_t kMostCaught = 1000;  // what fails in every frame must not fill the memory
  // Recursive, because Report calls Write with the lock held and a listener may itself call
  // Output.
  std::recursive_mutex lock;
  std::vector<std::pair<int, Output::Listener>> listeners;
  std::vector<OutputLine> caught;
  int nextId = 1;
};

OutputState& State() {
  static OutputState state;
  return state;
}

}  // namespace

void Output::Write(OutputKind kind, std::string text, std::string_view source) {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  const OutputLine line{kind, std::move(text), std::string(source)};
  const auto listeners = state.listeners;  // a listener may add or remove others
  // Walks the copy, so a listener removed during this loop still gets this line.
  for (const auto& [id, listener] : listeners) listener(line);
}

int Output::Listen(Listener listener) {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  state.listeners.emplace_back(state.nextId, std::move(listener));
  return state.nextId++;
}

void Output::Unlisten(int id) {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  std::erase_if(state.listeners, [id](const auto& entry) { return entry.first == id; });
}

std::vector<OutputLine> Output::Caught() {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  return state.caught;
}

void Output::Forget() {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  state.caught.clear();
}

void Output::Catch(std::string_view source) noexcept {
  try {
    try {
      // Throws the current exception again to learn its type. out_of_range must stand before
      // std::exception, its base, which would otherwise take it and lose Kind::Index.
      throw;
    } catch (const Fault& fault) {
      Report(source, fault);
    } catch (const std::out_of_range& error) {
      Report(source, Fault(Fault::Kind::Index, error.what()));
    } catch (const std::exception& error) {
      Report(source, Fault(error.what()));
    } catch (...) {
      Report(source, Fault("unknown error"));
    }
  } catch (...) {
    // A listener failed or memory ran out while reporting: there is nobody left to tell.
  }
}

void Output::Report(std::string_view source, const Fault& fault) {
  auto& state = State();
  const std::lock_guard hold(state.lock);
  // Past the limit a fault is no longer stored, but listeners still hear of it.
  if (state.caught.size() < OutputState::kMostCaught) {
    state.caught.push_back({OutputKind::Error, fault.what(), std::string(source), fault.kind()});
  }
  Write(OutputKind::Error, fault.what(), source);
}

}  // namespace engine
