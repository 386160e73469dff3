#pragma once

#include <string>

// The road from the first scene into the game, walked as a player would, with a line printed for each station.
struct Walk {
  std::string packed;      // the folder that the client starts from
  std::string persistent;  // where it keeps its files
  std::string account;
  int answerPace = 0;  // milliseconds of a frame while a server is waited for

  // Whether every station was reached and no fault was caught.
  bool Run() const;
  // Ends the walk early but orderly. May be called by a signal handler.
  static void Stop();
};
