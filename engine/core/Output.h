#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fault.h"

namespace engine {

enum class OutputKind { Error, Warning, Info };

struct OutputLine {
  OutputKind kind;
  std::string text;
  std::string source;
  Fault::Kind fault = Fault::Kind::Other;  // of a caught line
};

// Debug lines from any thread, and the errors that the engine's borders caught.
class Output {
 public:
  using Listener = std::function<void(const OutputLine&)>;

  static void Write(OutputKind kind, std::string text, std::string_view source = {});
  static int Listen(Listener listener);
  static void Unlisten(int id);

  // Errors caught since the last call of Forget.
  static std::vector<OutputLine> Caught();
  static void Forget();
  // To be called inside a catch block: files the current exception under its source.
  static void Catch(std::string_view source) noexcept;
  // Files a fault that was not thrown, because its finder goes on.
  static void Report(std::string_view source, const Fault& fault);
};

// A border: what act throws goes to the log with its source, and the caller goes on. False when it threw.
template <class Act>
bool Guard(std::string_view source, Act&& act) noexcept {
  try {
    act();
    return true;
  } catch (...) {
    Output::Catch(source);
    return false;
  }
}

}  // namespace engine
