#pragma once

#include <string>

#include "standin/Road.h"

class Album;
class StandIn;

// The road from the first scene into the game, walked as a player would, with a line printed for each station.
struct Walk {
  std::string packed;      // the folder that the client starts from
  std::string persistent;  // where it keeps its files
  Road::Login login;
  bool patch = false;            // the content is compared with its server's first
  int stay = 0;                  // seconds of real time in the scene at the end
  std::string window;            // the tour is only for this one
  const Album* album = nullptr;  // gets a picture of every station, and of every window on the tour
  // With it the road goes on through the stand-in's world, and the content is the project's. Without it the servers
  // are real ones.
  StandIn* standIn = nullptr;

  // Whether every station was reached. With the stand-in no fault may be caught either, and the content lack nothing.
  bool Run() const;
  // By hand, in a window, from the first scene on.
  void Play() const;
};
