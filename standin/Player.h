#pragma once

#include <set>
#include <string>
#include <string_view>

namespace engine {
class Engine;
class TextInput;
}  // namespace engine

// What a player does with the client, for the walk of ./run and for tests of whole roads.
class Player {
 public:
  explicit Player(engine::Engine& client) : client_(client) {}

  // The windows of the login are open and the loading screen has gone.
  static bool SeesLogin();
  // The screen that picks a role, or the one that makes one, is ready for a press.
  static bool SeesRoles();
  // Enters the chosen server, by the account form unless a channel signs in.
  bool SignIn(const std::string& account, const std::string& password);
  // Presses a button as soon as the window lets it be pressed.
  bool Press(std::string_view window, std::string_view button);
  static void Type(engine::TextInput& input, std::string_view text);
  // The text of the message box; empty when there is none.
  static std::string Message();

  // Answers in place of the publisher's host, whose player is always signed in.
  static void HostChannel(const std::string& token = "t1");

 private:
  engine::Engine& client_;
};
