#pragma once

#include <string>
#include <string_view>

namespace engine {
class Engine;
}

// What a player does with the client, for the walk of ./run and for tests of whole roads.
class Player {
 public:
  explicit Player(engine::Engine& client) : client_(client) {}

  // The windows of the login are open and the loading screen has gone.
  static bool SeesLogin();
  // Enters the chosen server, by the account form unless a channel signs in.
  bool SignIn(const std::string& account, const std::string& password);
  // Presses a button as soon as the window lets it be pressed.
  bool Press(std::string_view window, std::string_view button);
  void Type(std::string_view window, std::string_view input, const std::string& text);
  // The text of the message box; empty when there is none.
  static std::string Message();

  // Answers in place of the publisher's host, whose player is always signed in.
  static void HostChannel(const std::string& token = "t1");

 private:
  engine::Engine& client_;
};
