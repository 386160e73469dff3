#pragma once

#include <map>
#include <mutex>
#include <string>

// How the stand-in behaves: values by name that whoever started it can change at any time. An empty one is unset.
class Settings {
 public:
  static std::string Text(const std::string& name, const std::string& missing = {}) {
    const std::lock_guard lock(mutex_);
    const auto found = values_.find(name);
    return found == values_.end() || found->second.empty() ? missing : found->second;
  }
  static int Number(const std::string& name, int missing = 0) {
    const std::string text = Text(name);
    return text.empty() ? missing : std::stoi(text);
  }
  static void Set(const std::string& name, const std::string& value) {
    const std::lock_guard lock(mutex_);
    values_[name] = value;
  }

 private:
  static inline std::mutex mutex_;
  static inline std::map<std::string, std::string> values_;
};
