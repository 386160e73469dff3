/*
 * Runs the server as a child process and talks to it over two pipes, one line out and one line
 * back. Its first line completes the host that the constructor writes into version.txt; after
 * that, orders and settings go through Ask, so they have been answered when the call returns.
 * Closing the pipes in the destructor is what tells the server to end.
 */
#include "standin/StandIn.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <stdexcept>

#include "engine/Engine.h"

StandIn::StandIn(const std::filesystem::path& packed, std::filesystem::path target, const std::string& channelKey,
                 const std::string& saveFile)
    : packed_(std::filesystem::absolute(packed)), target_(target) {
  // Closed in all other processes: an end held elsewhere would keep the server alive.
  int in[2], out[2];
  if (pipe2(in, O_CLOEXEC) != 0 || pipe2(out, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  // The duplicates lose the close-on-exec flag, so these two ends survive in the server while the
  // originals close there.
  posix_spawn_file_actions_adddup2(&files, in[0], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&files, out[1], STDOUT_FILENO);
  // What it complains of would stand in the middle of the client's own lines.
  const char* log = std::getenv("STANDIN_LOG");
  if (log) posix_spawn_file_actions_addopen(&files, STDERR_FILENO, log, O_WRONLY | O_CREAT | O_APPEND, 0644);
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "standin";
  // Without a file the null ends the argument list early, and the server gets no argument.
  char* const save = saveFile.empty() ? nullptr : const_cast<char*>(saveFile.c_str());
  char* const arguments[] = {const_cast<char*>(program.c_str()), save, nullptr};
  const int failed = posix_spawn(&process_, program.c_str(), &files, nullptr, arguments, environ);
  posix_spawn_file_actions_destroy(&files);
  // The server's ends must be closed here: while this process held the writing end of `out`,
  // ReadLine would wait forever on a dead server instead of meeting the end of the file.
  close(in[0]);
  close(out[1]);
  to_ = fdopen(in[1], "w");
  from_ = fdopen(out[0], "r");
  if (failed) throw std::runtime_error("can't start " + program);

  const std::string host = "127.0.0.1:" + ReadLine();
  std::filesystem::create_directories(target);
  std::filesystem::copy(packed, target,
                        std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
  // Written after the copy, which would otherwise overwrite it with a version.txt from the packed
  // folder.
  std::ofstream(target / "version.txt") << "chan,1.0.0,2009001," << channelKey << ",0," << host << ",http://" << host
                                        << "/{0}_server_info/serverInfo.json,test,1";
}

StandIn::~StandIn() {
  // Both pipes close before the wait; a server still waiting for orders would otherwise keep
  // waitpid from returning.
  std::fclose(to_);
  std::fclose(from_);
  waitpid(process_, nullptr, 0);
}

void StandIn::Set(const std::string& name, const std::string& value) { Order(name + " " + value); }

void StandIn::Order(const std::string& order) {
  if (const std::string answer = Ask(order); answer != "ok") throw std::runtime_error(order + ": " + answer);
}

void StandIn::SkipTo(const std::string& time) {
  Set("time", time);
  Order("skip");
}

void StandIn::SkipTo(int activity) {
  Set("activity", std::to_string(activity));
  Order("skip");
}

std::string StandIn::Ask(const std::string& question) {
  std::fprintf(to_, "%s\n", question.c_str());
  // Unflushed, the question could stay in the buffer while both sides wait for each other.
  std::fflush(to_);
  return ReadLine();
}

void StandIn::FollowClock() {
  Set("zone", std::to_string(engine::Clock::Zone(engine::Clock::UtcNow())));
  // The engine keeps this function and calls it later, so the StandIn must still be alive then.
  engine::Engine::Current().CatchUpWith([this, last = engine::Clock::RealTime()]() mutable {
    const float now = engine::Clock::RealTime();
    // Sends just the time since the last call and moves the mark on: from 10.0 to 10.5 it passes
    // 0.5.
    Set("pass", std::to_string(now - std::exchange(last, now)));
  });
}

void StandIn::ServeContent() {
  std::filesystem::remove_all(target_ / "bundles");
  // Emptied, not removed; the file has to exist, or this throws.
  std::filesystem::resize_file(target_ / "index.txt", 0);
  Set("content", packed_);
}

std::string StandIn::ReadLine() {
  std::string line;
  for (int c = std::fgetc(from_); c != '\n'; c = std::fgetc(from_)) {
    if (c == EOF) throw std::runtime_error("the stand-in server has ended");
    line += static_cast<char>(c);
  }
  return line;
}
