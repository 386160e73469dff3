/*
 * Filters the framework's messages by type and writes those that pass to the engine's output,
 * through one logger that is made on first use.
 */
#include "framework/FrameworkLog.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Output.h"

namespace F {

constexpr auto EnumTable(LogType) {
  return std::to_array<engine::EnumEntry<LogType>>({{LogType::Log, "Log"},
                                                    {LogType::Warning, "Warning"},
                                                    {LogType::Error, "Error"},
                                                    {LogType::Exception, "Exception"}});
}

class DebugLogHandler : public ILogHandler {
 public:
  void Log(LogType logType, std::string_view message) override {
    engine::Output::Write(engine::OutputKind::Info, G::Format("{0} : {1}", engine::EnumName(logType), message));
  }
};

bool Logger::IsLogTypeAllowed(LogType logType) const {
  // The filter is the highest value let through: at Warning (2), Log (1) passes and Error (4)
  // doesn't. Exception ignores it but still needs `logEnabled`.
  return logEnabled && (logType == LogType::Exception || logType <= filterLogType);
}

void Logger::Log(LogType logType, G::Cell message) const {
  if (IsLogTypeAllowed(logType)) logHandler->Log(logType, message.None() ? "Null" : message.Text());
}

const Logger& DebugLog::Get() {
  // Declared before the logger, which keeps its address; statics are destroyed in reverse, so the
  // handler outlives it.
  static DebugLogHandler handler;
  static const Logger logger(handler);
  return logger;
}

}  // namespace F
