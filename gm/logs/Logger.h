#pragma once

#include <atomic>

#include "engine/core/Output.h"
#include "engine/scene/Component.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

// Writes the engine's log to a file and shows its latest lines on the screen. The file is deleted at an orderly end, so
// one that is left tells of a crash.
class Logger : public Component {
 public:
  // A line for the console alone.
  static void Log(const auto&... values) { AddLine(text::Join({Format("{0}", values)...}, ", ")); }

 protected:
  void Created() override;
  void Started() override;
  void Frame() override;
  void DebugGui() override;
  void Quitting() override;
  void Destroyed() override;

 private:
  static constexpr std::size_t kMostLines = 21;
  struct Lines;

  static void AddLine(std::string line);
  void HandleLog(const OutputLine& line);  // on any thread
  void Append(std::string_view batch) const;
  static void showLog();

  std::string outpath;
  std::atomic<bool> openLog = false;
  int listener_ = 0;
};

}  // namespace G
