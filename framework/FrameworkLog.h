#pragma once

#include "util/Format.h"

// The framework's own diagnostics, which don't depend on the debug switch of the build.
namespace F {

enum class LogType { Log = 1, Warning = 2, Error = 4, Exception = 8 };

class ILogHandler {
 public:
  virtual ~ILogHandler() = default;
  virtual void Log(LogType logType, std::string_view message) = 0;
};

class Logger {
 public:
  explicit Logger(ILogHandler& handler) : logHandler(&handler) {}

  bool IsLogTypeAllowed(LogType logType) const;
  void Log(LogType logType, G::Cell message) const;
  template <class... Args>
  void LogFormat(LogType logType, G::Cell format, const Args&... args) const {
    if (IsLogTypeAllowed(logType)) logHandler->Log(logType, G::Format(format, args...));
  }

  bool logEnabled = true;
  LogType filterLogType = LogType::Log;
  ILogHandler* logHandler;
};

class DebugLog {
 public:
  static void Log(G::Cell message) { Get().Log(LogType::Log, message); }
  template <class... Args>
  static void LogFormat(G::Cell format, const Args&... args) {
    Get().LogFormat(LogType::Log, format, args...);
  }

 private:
  static const Logger& Get();
};

// Every line goes out as a plain one, whatever the operation is called.
class FrameworkLog {
 public:
  static void LogError(G::Cell message) { DebugLog::Log(message); }
  static void LogWarning(G::Cell message) { DebugLog::Log(message); }
  template <class... Args>
  static void LogFormat(G::Cell format, const Args&... args) {
    DebugLog::LogFormat(format, args...);
  }
  template <class... Args>
  static void LogErrorFormat(G::Cell format, const Args&... args) {
    DebugLog::LogFormat(format, args...);
  }
};

// Thrown where the framework's own state is broken.
class FrameworkException : public Fault {
 public:
  explicit FrameworkException(std::string message, std::exception_ptr inner = {})
      : Fault(std::move(message)), inner(std::move(inner)) {}

  const std::exception_ptr inner;
};

}  // namespace F
