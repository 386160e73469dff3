/*
 * Gathers the engine's output from whatever thread wrote it and passes it on in two ways. One lock
 * guards both shared buffers: a bounded queue of lines that the GUI pass draws, and a text that
 * each frame moves to the file. The listener touches neither disk nor screen; that is left to the
 * component's own callbacks.
 */
#include "gm/logs/Logger.h"

#include <filesystem>
#include <fstream>

#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Gui.h"
#include "engine/device/Screen.h"
#include "util/Singleton.h"

namespace G {

// Shared by all consoles.
struct Logger::Lines : Singleton<Lines> {
  std::mutex lock;
  std::deque<std::string> mLines;  // oldest first
  std::string mWriteTxt;           // waiting for the file
};

void Logger::Created() {
  outpath = Files::Inside(App::Persistent(), "OpenCloseLog.txt");
  Append("");
  Lines::Instance();  // made here, on the main thread
  // Comes last, since the handler can run on another thread at once.
  listener_ = Output::Listen([this](const OutputLine& line) { HandleLog(line); });
}

void Logger::Started() { Output::Write(OutputKind::Info, outpath); }
void Logger::Quitting() { Output::Write(OutputKind::Info, "Quit"); }

void Logger::Destroyed() {
  // Comes first, so that the line about the removal doesn't come back to this handler.
  Output::Unlisten(listener_);
  std::error_code ignored;
  if (std::filesystem::remove(outpath, ignored)) Output::Write(OutputKind::Info, "删除文件");
}

void Logger::HandleLog(const OutputLine& line) {
  if (line.kind == OutputKind::Error) {
    openLog = true;
    AddLine("Error:" + line.text);
  } else if (line.kind == OutputKind::Info) {
    AddLine("Log:" + line.text);
  }
  // Other kinds reach only the file. AddLine has released the lock by now; it isn't recursive, so
  // holding it across that call would deadlock.
  Lines& lines = Lines::Instance();
  const std::lock_guard hold(lines.lock);
  lines.mWriteTxt += line.text + '\n' + line.source + '\n';
}

void Logger::AddLine(std::string line) {
  Lines& lines = Lines::Instance();
  const std::lock_guard hold(lines.lock);
  if (lines.mLines.size() == kMostLines) lines.mLines.pop_front();
  lines.mLines.push_back(std::move(line));
}

void Logger::Frame() {
  Lines& lines = Lines::Instance();
  std::unique_lock hold(lines.lock);
  // Taking the text under the lock and writing it afterwards keeps a slow disk from holding up
  // threads that log.
  const std::string batch = std::exchange(lines.mWriteTxt, {});
  hold.unlock();
  if (!batch.empty()) Append(batch);
}

// A failure costs the batch and isn't logged: that line would be the next to fail.
void Logger::Append(std::string_view batch) const {
  std::ofstream(outpath, std::ios::binary | std::ios::app).write(batch.data(), std::ssize(batch));
}

void Logger::DebugGui() {
  const float width = Screen::Size().x;
  if (Gui::Button({width / 2, 10, width / 10, width / 20}, "Open/Close")) openLog = !openLog;
  if (openLog) showLog();
}

void Logger::showLog() {
  constexpr int kFontSize = 26;
  Rect area{0, 0, Screen::Size().x, kFontSize};
  Lines& lines = Lines::Instance();
  const std::lock_guard hold(lines.lock);
  for (const std::string& line : lines.mLines) {
    const bool error = line.find("Error") != line.npos;
    if (!error && line.find("Log") == line.npos) continue;
    Gui::Label(area, Format(error ? "<color=red>{0}</color>" : "<color=yellow>{0}</color>", line), kFontSize);
    // 21 lines of height 26 take up 546 at most.
    area.y += area.height;
  }
}

}  // namespace G
