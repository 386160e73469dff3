#pragma once

#include "standin/Road.h"

class StandIn;

// What a new role does in the stand-in's world, from the main screen on.
class VillageRoad {
 public:
  VillageRoad(TestPlayer& player, Road& road, StandIn& standIn) : player_(player), road_(road), standIn_(standIn) {}

  std::vector<Station> Stations();
  // Has the server cut the line, and waits until the client has noticed.
  bool CutLine();
  // Has the server end the session; OK on its box leads to the login.
  bool Dismiss();
  // Has the server make a veteran of the role, and enters as one.
  bool Promote();
  // Taps on each line of the dialog that is open, to its end.
  bool ReadDialog();

 private:
  bool SeeStrangerWalk();
  bool TalkToElder(int quest);
  bool Do(int quest);
  bool LogOut();

  TestPlayer& player_;
  Road& road_;
  StandIn& standIn_;
};
