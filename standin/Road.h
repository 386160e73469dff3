#pragma once

#include <vector>

#include "standin/TestPlayer.h"

// A stretch of a road. It begins where the one before has ended.
struct Station {
  const char* name;
  TestPlayer::Test reach;
};

// The way from the first scene to the main screen, as any server leads it.
class Road {
 public:
  struct Login {
    std::string account, password;
    std::string role;  // by its name; else the first, and a new one when there is none
  };

  Road(TestPlayer& player, Login login) : player_(player), login_(std::move(login)) {}

  // Up to the main scene. Asks no server.
  std::vector<Station> Boot();
  std::vector<Station> ToLogin(bool patch);
  // From the login screen. Each ends at once when the server refuses.
  std::vector<Station> IntoGame();

  // After the line was lost: until the client is back in the scene by itself, or has been signed in again.
  bool Return();
  // Walks to and fro, signs in again when a lost line has led to the login, and ends when the server refuses.
  bool Stay(const TestPlayer::Test& over);

 private:
  bool AwaitServerList();
  bool Refused();  // presses OK on any other box
  bool AwaitAdmission(const TestPlayer::Test& reached);
  bool AwaitEntry(const TestPlayer::Test& reached);  // ends, too, when the player is sent back to the login
  bool PickRole();
  bool EnterWithRole();
  bool SignInAgain();

  TestPlayer& player_;
  Login login_;
  int frameWithoutBox_ = 0;
};
