#pragma once

#include <string>

// The road from the first scene into the game, walked as a player would, with a line printed for each station.
struct Walk {
  std::string packed;      // the folder that the client starts from
  std::string persistent;  // where it keeps its files
  std::string account;
  int answerPace = 0;       // milliseconds of a frame while a server is waited for
  bool ownContent = false;  // the project's, which may lack nothing
  bool patch = false;       // the content is compared with its server's first

  // Whether every station was reached, no fault was caught and the project's content lacked nothing.
  bool Run() const;
  // Ends the walk early but orderly. May be called by a signal handler.
  static void Stop();
};
