#pragma once

#include <cstdio>
#include <filesystem>
#include <string>

// Starts the server that stands in for the real ones, and lays out a packed folder that leads to it.
class StandIn {
 public:
  // With a file, roles are kept there from one time to the next.
  StandIn(const std::filesystem::path& packed, std::filesystem::path target, const std::string& channelKey = "YUL",
          const std::string& saveFile = {});
  ~StandIn();
  StandIn(const StandIn&) = delete;

  // See standin/server/ for the names. Holds when it returns.
  void Set(const std::string& name, const std::string& value);
  // "cut" the line, "dismiss" the player, let the stranger "stroll". Done when it returns.
  void Order(const std::string& order);
  // Lets time pass until that time of day, or until an activity next opens.
  void SkipTo(const std::string& time);
  void SkipTo(int activity);
  // The "place" of the role as "x z".
  std::string Ask(const std::string& question);
  // From now on its clock is the client's, by which it answers as soon on a busy machine as on an idle one.
  void FollowClock();
  // Takes all bundles out of the packed folder and serves them instead.
  void ServeContent();

 private:
  std::string ReadLine();

  std::filesystem::path packed_, target_;
  int process_ = 0;
  std::FILE *to_ = nullptr, *from_ = nullptr;
};
